import { Meteor } from '~/server/meteor';
import { color } from '~/theme';

type PresenceStatus = 'on_site' | 'remote' | 'off' | 'undisclosed';
type VisitorStatus = 'notShown' | 'checkedIn' | 'upcoming' | 'checkedOut';

interface Presence {
  status?: PresenceStatus;
  /** Milliseconds since the epoch after which the status no longer holds. */
  clearStatusTimestamp?: number;
  isVisibleToEveryone?: boolean;
  isVisible?: boolean;
  affectedEntities?: { users?: string[] };
}

export const statusTypesItems: Record<PresenceStatus, { labelId: string; iconName: string }> = {
  on_site: { labelId: 'STATUS_on_site', iconName: 'tickGreen' },
  remote: { labelId: 'STATUS_remote', iconName: 'tickYellow' },
  off: { labelId: 'STATUS_off', iconName: 'closeCircleRed' },
  undisclosed: { labelId: 'STATUS_UNDISCLOSED', iconName: 'unknownGrey' },
};

/** Where somebody works, as far as the user may know it. */
export const getUserPresenceStatusFromEntity = (entity?: Presence | null, alwaysVisible = false): PresenceStatus => {
  if (entity?.clearStatusTimestamp && entity.clearStatusTimestamp < Date.now()) return 'undisclosed';
  const isMeant = entity?.isVisible && entity.affectedEntities?.users?.includes(Meteor.userId ?? '');
  const isVisible = entity?.isVisibleToEveryone || isMeant || alwaysVisible;
  return (isVisible && entity?.status) || 'undisclosed';
};

const statusColors: Record<PresenceStatus, string> = {
  off: color.status.red,
  on_site: color.status.green,
  remote: color.status.yellow,
  undisclosed: color.status.unknown,
};
export const getUserStatusColor = (status: PresenceStatus) => statusColors[status] ?? statusColors.undisclosed;

const guestColors: Record<VisitorStatus, { background: string; dot: string }> = {
  notShown: { background: color.lightRed, dot: color.status.red },
  checkedIn: { background: color.lightGreen, dot: color.status.green },
  upcoming: { background: color.lightYellow, dot: color.status.yellow },
  checkedOut: { background: color.lightGray, dot: color.status.gray },
};
export const getGuestStatusColor = (status: VisitorStatus) => guestColors[status] ?? guestColors.upcoming;
