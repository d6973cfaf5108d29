import { Loaded } from '~/components/Loaded';
import { PvEmptyData } from '~/components/PvEmptyData';
import { getCondoNow, useCondo } from '~/core/buildings';
import { getNextQuarterDate, moveClock } from '~/core/dates';
import { useLoadable } from '~/core/hooks';
import { getTextForLang } from '~/core/texts';
import type { ScreenProps } from '~/navigation/types';
import { t } from '~/translations';
import type { ResourceFilterCriteria } from '../resourceCriteria';
import type { Resource } from '../resourceTypes';
import { Reservation } from '../store/Reservation';
import { useResa } from '../store/useResa';
import { ResourceDetailsScreen } from './ResourceDetailsScreen';
import { DEFAULT_DURATION } from './resourceOffer';

interface ResourceDetailProps extends Pick<ScreenProps, 'push' | 'setNavTitle' | 'setButtons'> {
  resourceId: string;
  /** Of the search that led here. */
  filters?: ResourceFilterCriteria;
  /** False for who may look at it only. */
  canBook?: boolean;
}

const getStatus = (resource: Resource, { startDate, endDate, wholeDay, halfDaySlot }: ResourceFilterCriteria) => {
  const start = startDate ?? getNextQuarterDate(getCondoNow(resource.condoId));
  const end = endDate ?? moveClock(start, resource.durationMin || DEFAULT_DURATION);
  return Reservation.helpers.getResourceStatus(resource, start, end, wholeDay, Boolean(halfDaySlot), halfDaySlot)
    .status;
};

/** What a resource offers, and whether it is free at the time of the search. */
const ResourceDetailScreenContainer = ({ resourceId, filters = {}, canBook, ...chrome }: ResourceDetailProps) => {
  const { id: condoId } = useCondo();
  const resource = useResa(condoId, 'resources', (resources) => resources?.find(({ _id }) => _id === resourceId));
  const creditsEuroValue = useResa(condoId, 'creditEuroValue', (record) => record?.creditsEuroValue);
  const typeOptions = useResa(condoId, 'resaFilterOptions', (options) => options?.typeOptions);
  const load = useLoadable(async () => {
    if (!condoId) return null;
    const { resources, creditEuroValue, resaFilterOptions } = Reservation.data;
    const day = filters.startDate ?? getCondoNow(condoId);
    const [known] = await Promise.all([
      resources.getResourceById(condoId, resourceId),
      creditEuroValue.getCreditsEurovalue(condoId),
      // Without them, the type has no name.
      resaFilterOptions.getResaFilterOptions(condoId).catch(() => undefined),
    ]);
    if (known) await resources.getResourceWithTakenSlots(condoId, resourceId, day, filters.endDate ?? day);
    return known ?? null;
  }, [condoId, resourceId]);

  const nothing = <PvEmptyData title={t('NO_BREAK_RESULT')} />;
  const book = () => {
    if (filters.startDate || filters.wholeDay) {
      const { startDate, endDate, duration, wholeDay, halfDaySlot } = filters;
      const chosen = { startDate, endDate, duration, wholeDay, halfDaySlot };
      return chrome.push({ screen: 'reservations.form', passProps: { resourceId, ...chosen } });
    }
    return chrome.push({
      screen: 'reservations.resourcesTimeSlot',
      title: resource?.name ?? undefined,
      passProps: { resourceId },
    });
  };

  return (
    <Loaded from={load} empty={nothing}>
      {() => {
        if (!condoId || !resource || !creditsEuroValue) return nothing;
        const type = typeOptions?.find(({ key }) => key === resource.type);
        return (
          <ResourceDetailsScreen
            {...chrome}
            resource={resource}
            status={getStatus(resource, filters)}
            typeName={getTextForLang({ ...type }, 'value-') || '-'}
            creditsEuroValue={creditsEuroValue}
            canBook={canBook !== false}
            onBook={book}
            onToggleFavorite={() =>
              void Reservation.data.resources.setResourceAsFavorite(condoId, resourceId, !resource.isFavorite)
            }
          />
        );
      }}
    </Loaded>
  );
};
export default ResourceDetailScreenContainer;
