import { Alerts } from '~/components/alerts';
import { CondoTz } from '~/core/buildings';
import { addToCalendar, getCalendarPlace } from '~/core/calendar';
import { createDovraDate } from '~/core/dates';
import { getOccurrenceDays } from '~/core/recurrence';
import { t } from '~/translations';
import type { VisitOccurrence } from '../visitOccurrences';
import { getVisitorFullName } from '../visitorManagementHelpers';

/** The day of the visit and those that follow. */
const getSeries = ({ date, visit }: VisitOccurrence) => {
  const { rruleString, endDate } = visit?.recurrence ?? {};
  const rule = /^RRULE:(.*)$/m.exec(rruleString ?? '')?.[1];
  if (!rruleString || !rule) return undefined;
  const parts = rule.split(';').filter((part) => !/^(UNTIL|COUNT)=/.test(part));
  return {
    rule: parts.join(';'),
    timeZone: CondoTz.instance.getTZ(),
    starts: getOccurrenceDays(rruleString, date, endDate ?? date).map((day) =>
      createDovraDate(day, visit?.startTime).toDate(),
    ),
  };
};

const getCalendarEvent = (occurrence: VisitOccurrence) => {
  const { date, visit, visitor } = occurrence;
  return {
    title: t('VM__ADD_CALENDAR_TITLE', { name: getVisitorFullName(visitor) }),
    start: createDovraDate(date, visit?.startTime).toDate(),
    end: createDovraDate(date, visit?.endTime).toDate(),
    location: getCalendarPlace(visit?.condoId ?? ''),
    series: getSeries(occurrence),
  };
};

/** Asks first, and tells how it went. */
export const addVisitToCalendar = (visit: VisitOccurrence) =>
  Alerts.confirm(t('CONFIRM'), t('EVENT_BOOKING_CONFIRMATION'), () =>
    addToCalendar(getCalendarEvent(visit), 'VM__ADD_CALENDAR_SUCCESS'),
  );
