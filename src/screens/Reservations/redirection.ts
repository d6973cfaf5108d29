import type { RedirectionTarget } from '~/navigation/types';

const resourceTypes: Record<string, string> = {
  newBooking_workstation: 'workstation',
  newBooking_meetingRoom: 'meeting',
};

/** Where a notification, link or shortcut of the module leads. */
export const findReservationTarget = async (
  key: string,
  extraKey: string | undefined,
  { reservation, ...data }: Record<string, unknown>,
): Promise<RedirectionTarget> => {
  if (key === 'reservation-confirm') {
    return { valid: true, screenOverride: 'confirmUbigreen', props: { token: data.postId } };
  }
  const notifiedId =
    key === 'reservation' ? (reservation as { _id?: string } | undefined)?._id || data.postId : undefined;
  const props = notifiedId ? { ...data, reservationId: notifiedId } : data;
  const type = extraKey && resourceTypes[extraKey];
  if (type) {
    const filterCriteria = { criteriaType: 'later', types: [type] };
    return { valid: true, screenOverride: 'newBooking', props: { ...props, filterCriteria } };
  }
  const getScreen = () => {
    if (extraKey === 'floorMapKiosk') return 'floorMap';
    if (extraKey === 'details' && !props.reservationId) return 'index';
    if (key === 'reservation-map') return 'floorMap';
    return notifiedId ? 'details' : undefined;
  };
  return { valid: true, screenOverride: getScreen(), props };
};
