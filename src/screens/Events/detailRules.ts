import { type EventDate, generateFormatDate } from '~/core/dates';
import { capitalize, decapitalize } from '~/core/texts';
import { t } from '~/translations';
import type { BuildingEvent, OpenedEvent } from './buildingEvent';

interface Situation {
  isAuthor: boolean;
  isAuthorManager: boolean;
  isManager: boolean;
  /** With all buildings selected nothing can be pinned. */
  hasSelectedCondo: boolean;
  canWrite: boolean;
  canEdit: boolean;
  canDelete: boolean;
}

/** What is offered for an event. An author who may no longer write isn't offered to change or delete it. */
export const getEventActions = ({ isAuthor, isAuthorManager, canWrite, ...rights }: Situation) => ({
  canEdit: canWrite && (isAuthor || (isAuthorManager && rights.canEdit)),
  canPin: canWrite && rights.isManager && rights.hasSelectedCondo,
  canDelete: isAuthor ? canWrite : rights.canDelete,
});

/** Events go by the clock that one looks at, wherever that is. */
export const toMoment = ({ year, month, day, hour, allday }: EventDate) => {
  const [hours = 0, minutes = 0] = allday || !hour || hour === '-1' ? [] : hour.split(':').map(Number);
  return new Date(year, month - 1, day, hours, minutes);
};

export const hasStarted = ({ start }: Pick<OpenedEvent, 'start'>, now = Date.now()) =>
  start !== undefined && toMoment(start).getTime() <= now;

/** In a calendar an event has an end, and one that takes all day lasts until the midnight after its last day. */
export const getCalendarTimes = ({ start, end }: Pick<BuildingEvent, 'start' | 'end'>) => {
  const [from, last] = [toMoment(start), end ?? start];
  if (start.allday) return { start: from, end: new Date(last.year, last.month - 1, last.day + 1) };
  return { start: from, end: end ? toMoment(end) : new Date(from.getTime() + 1) };
};

/** How often the event takes place, and until when; nothing for a single one. */
export const describeRecurrence = ({ recurringFrequency: frequency, recurringEnd: end }: OpenedEvent) => {
  if (!frequency || !end) return '';
  const rhythm = decapitalize(t(`RECURRING_${frequency.toUpperCase()}`));
  return `(${rhythm} ${t('UNTIL2')} ${generateFormatDate(end, t('DATE_FORMAT_DETAIL_TXT_FULL'))})`;
};

type Answers = Pick<OpenedEvent, 'peopleGoing' | 'peopleMaybeGoing' | 'peopleNotGoing' | 'peopleGoingCount'>;

/** Also of those who aren't coming. */
export const countAnswers = ({ peopleGoingCount, peopleMaybeGoing = [], peopleNotGoing = [] }: Answers) =>
  peopleGoingCount || peopleMaybeGoing.length + peopleNotGoing.length;

export const getPeopleGoingText = (isUserGoing: boolean, count: number) => {
  if (!isUserGoing) return `${count} ${t('PEOPLE_ARE_GOING', { count })}`;
  if (count < 1) return '';
  return count === 1 ? t('YOU_ARE_GOING') : capitalize(t('YOU_AND_PEOPLE_ARE_GOING', { count: count - 1 }));
};
