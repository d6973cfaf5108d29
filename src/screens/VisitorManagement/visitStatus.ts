import { type DateInput, getBuildingDay } from '~/core/dates';
import { getGuestStatusColor } from '~/core/people';
import type { VmVisitStatusFragment } from '~/graphql';
import { color } from '~/theme';
import { t } from '~/translations';

type DayStatus = Partial<Pick<VmVisitStatusFragment, 'status' | 'source'>> | null | undefined;

/** Choices can't hold nothing: so they say that nothing was noted about a visitor's day. */
export const noStatus = 'null';

export const filterOptionAll = { label: t('VM__STATUS_ALL'), value: 'all' };

const isPast = (day: DateInput) => getBuildingDay(day) < getBuildingDay();

const colors: Readonly<Record<string, { background: string; dot: string }>> = {
  expected: getGuestStatusColor('upcoming'),
  noShow: getGuestStatusColor('notShown'),
  checkedIn: getGuestStatusColor('checkedIn'),
  checkedOut: { background: color.lightGray, dot: color.status.gray },
};
export const getVisitStatusColor = (status: string) => colors[status] ?? getGuestStatusColor('upcoming');

/** How a visitor's day stands, in the building's time. */
export const getStatusData = (visitStatus: DayStatus, day: DateInput) => {
  const { status, source } = visitStatus ?? {};
  const shown = status || (isPast(day) ? 'noShow' : 'expected');
  const isOnSite = Boolean(source) && status === 'checkedIn';
  return {
    status: status || noStatus,
    statusString: t(isOnSite ? 'VM__ON_SITE' : `VM__STATUS_${shown.toUpperCase()}`),
    statusColor: getVisitStatusColor(shown),
  };
};

/** What can be noted on a day, or, without one, what a list can be filtered by. */
export const getFilterOptions = (day?: DateInput, asFilter = false, onSiteWording = false) => {
  const isOnSite = onSiteWording && !asFilter;
  const expected = { label: t('VM__STATUS_EXPECTED'), value: noStatus };
  const noShow = { label: t('VM__STATUS_NOSHOW'), value: noStatus };
  const noted = [
    { label: t(isOnSite ? 'VM__ON_SITE' : 'VM__STATUS_CHECKEDIN'), value: 'checkedIn' },
    { label: t('VM__STATUS_CHECKEDOUT'), value: 'checkedOut' },
  ];
  if (day) return isPast(day) ? [...noted, noShow] : [expected, ...noted];
  if (!asFilter) return [expected, ...noted, noShow];
  return onSiteWording ? [...noted, { label: t('VM__ON_SITE'), value: 'onSite' }] : noted;
};
