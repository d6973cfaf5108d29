import { PvImage } from '~/components/PvImage';
import type { Condo } from '~/core/buildings';
import type {
  RequestCenterCategoryFragment,
  RequestCenterPriorityFragment,
  RequestCenterStatusFragment,
} from '~/graphql';
import { wx } from '~/theme';
import { byLabel } from '../places';
import { getCategoryIconName, getPossibleStatusMutations, getRequestTicketPriorityIcon } from '../ticketRules';
import { translateLabel } from '../ticketTexts';
import { PvStatusSquare } from './PvStatusSquare';

type CondoInfo = Condo['info'];

type Statuses = readonly RequestCenterStatusFragment[] | null | undefined;

export const getStatusOptions = (statuses: Statuses) =>
  (statuses ?? []).map(({ value, color, labels }) => {
    const label = translateLabel(labels);
    return { label, value: value ?? 0, iconComponent: <PvStatusSquare status={{ color: color ?? '', label }} /> };
  });

/** Those to which a ticket can go on from its status. */
export const getNextStatusOptions = (statuses: Statuses, current?: number | null) => {
  const options = getStatusOptions(statuses);
  if (!current) return options;
  const next: readonly number[] = getPossibleStatusMutations(current);
  return options.filter(({ value }) => next.includes(value));
};

export const getCategoryOptions = (categories: readonly RequestCenterCategoryFragment[], info: CondoInfo) =>
  categories
    .map(({ _id, labels, family }) => ({
      label: translateLabel(labels, info),
      value: _id,
      iconComponent: <PvImage name={getCategoryIconName(family)} size={wx(24)} />,
    }))
    .sort(byLabel);

/** The most urgent first. */
export const getPriorityOptions = (priorities: readonly RequestCenterPriorityFragment[] | null, info: CondoInfo) =>
  [...(priorities ?? [])]
    .sort((one, other) => (other.value ?? 0) - (one.value ?? 0))
    .map((priority) => ({
      label: translateLabel(priority.labels, info),
      value: priority._id,
      iconComponent: <PvImage name={getRequestTicketPriorityIcon(priority)} size={wx(24)} />,
    }));
