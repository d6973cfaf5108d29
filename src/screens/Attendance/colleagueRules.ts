import type { UserAttendanceFragment } from '~/graphql';
import { t } from '~/translations';
import type { DayStatus } from './attendanceTypes';

type Colleague = Pick<UserAttendanceFragment, 'attendance' | 'capacityConfigs'>;

interface Surroundings {
  condoId?: string | null;
  /** Nothing for a building that the device doesn't know. */
  getCondoName: (condoId: string) => string | null | undefined;
}

const getDeskName = ({ attendance }: Colleague) => {
  const { reservation } = attendance ?? {};
  return reservation?._id && reservation.isUndisclosed ? t('STATUS_UNDISCLOSED') : reservation?.name;
};

/** In which buildings somebody is, in which part of them and at which desk: "On site - Canal side | Desk 4". */
export const getPresenceText = (colleague: Colleague, { condoId, getCondoName }: Surroundings) => {
  const places = (colleague.attendance?.attendances ?? []).flatMap((declared) =>
    declared.value === 'onSite' && declared.condoId ? declared.condoId : [],
  );
  const onSite = t('ATTENDANCE__STATUS_ONSITE');
  const isHere = places.length === 1 && places[0] === condoId;
  const texts = places.map((place) => {
    const area = colleague.capacityConfigs?.find((config) => config.condoId === place)?.space?.label;
    const suffix = area ? ` - ${area}` : '';
    if (isHere) return onSite + suffix;
    const name = getCondoName(place);
    return name ? `${onSite} ${name}${suffix}` : `${onSite} ${t('ATTENDANCE__STATUS_ANOTHER_SITE')}`;
  });
  return [texts.join(', '), getDeskName(colleague)].filter(Boolean).join(' | ');
};

/** The day as its picture shows it, in which every building is the same. */
export const getColleagueStatus = ({ attendance }: Pick<Colleague, 'attendance'>): DayStatus => {
  const [first, second] = (attendance?.statusList ?? []).map((one) => (one.includes('onSite') ? 'onSite' : one));
  return second === undefined ? { fullday: first } : { morning: first, afternoon: second };
};
