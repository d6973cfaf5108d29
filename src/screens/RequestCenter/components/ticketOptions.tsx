import { PvImage } from '~/components/PvImage';
import type { Condo } from '~/core/buildings';
import type {
  RequestCenterCategoryFragment,
  RequestCenterPriorityFragment,
  RequestCenterStatusFragment,
} from '~/graphql';
import { wx } from '~/theme';
import { byLabel } from '../places';
import { getCategoryIconName, getRequestTicketPriorityIcon } from '../ticketRules';
import { translateLabel } from '../ticketTexts';
import { PvStatusSquare } from './PvStatusSquare';

type CondoInfo = Condo['info'];

export const getStatusOptions = (statuses: readonly RequestCenterStatusFragment[] | null) =>
  (statuses ?? []).map(({ value, color, labels }) => {
    const label = translateLabel(labels);
    return { label, value: value ?? 0, iconComponent: <PvStatusSquare status={{ color: color ?? '', label }} /> };
  });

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
