import { useState } from 'react';
import { LoadFailure } from '~/components/LoadFailure';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvSpinner } from '~/components/PvSpinner';
import { getCondoNow, useCondo } from '~/core/buildings';
import { toISOShortDate } from '~/core/dates';
import { useLoadable } from '~/core/hooks';
import type { ScreenProps } from '~/navigation/types';
import { t } from '~/translations';
import { getMinutesBetween } from '../availability/openHours';
import { Reservation } from '../store/Reservation';
import { useResa } from '../store/useResa';
import { ResourceTimeSlots } from './ResourceTimeSlots';

interface ResourceTimeSlotsContainerProps extends Pick<ScreenProps, 'push'> {
  resourceId: string;
  /** The first day that is shown. */
  date?: Date;
  /** The slots come from elsewhere. */
  skipFetch?: boolean;
  /** A row of slots within another screen. */
  stripe?: boolean;
  isloading?: boolean;
}

/** The slots of a resource, day by day. A free one leads to the booking form. */
const ResourceTimeSlotsContainer = (props: ResourceTimeSlotsContainerProps) => {
  const { resourceId, date, skipFetch, stripe, isloading, push } = props;
  const { id: condoId } = useCondo();
  const first = date ?? Reservation.helpers.getNextQuarterDate(getCondoNow(condoId));
  const opening = `${condoId} ${date?.getTime()}`;
  const [choice, setChoice] = useState({ opening, day: first });
  const shownDate = choice.opening === opening ? choice.day : first;
  const day = toISOShortDate(shownDate);

  const resource = useResa(condoId, 'resources', (resources) => resources?.find(({ _id }) => _id === resourceId));
  const load = useLoadable(
    async () => !skipFetch && condoId && Reservation.data.resources.getResourceById(condoId, resourceId, { day }),
    [condoId, resourceId, day, skipFetch],
  );
  const isLoading = load.isLoading || isloading;

  if (load.hasFailed && !stripe) return <LoadFailure onRetry={load.retry} />;
  if (!resource) {
    if (stripe) return null;
    return isLoading ? <PvSpinner visible /> : <PvEmptyData title={t('NO_BREAK_RESULT')} />;
  }
  return (
    <ResourceTimeSlots
      resource={resource}
      date={shownDate}
      isLoading={isLoading && !resource.slotsByDay?.some((entry) => entry.day === day)}
      stripe={stripe}
      refreshResourceSlots={(chosen) => setChoice({ opening, day: chosen })}
      onBook={({ start, end }) =>
        push({
          screen: 'reservations.form',
          // Without a duration, the form would propose the whole day for a desk.
          passProps: { resourceId, startDate: start, endDate: end, duration: getMinutesBetween(start, end) },
        })
      }
    />
  );
};
export default ResourceTimeSlotsContainer;
