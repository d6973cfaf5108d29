import { renderEventDate } from './eventDate';

const event = (startDate: string, startHour: string, endDate?: string, endHour?: string) => ({
  startDate,
  startHour,
  endDate,
  endHour,
});

test.each([
  [event('03/06/2026', '09:00', '03/06/2026', '10:30'), '06/03/2026 from 9:00 AM to 10:30 AM'],
  [event('03/06/2026', '09:00', '', '10:30'), '06/03/2026 from 9:00 AM to 10:30 AM'],
  [event('03/06/2026', '09:00', '', '-1'), '06/03/2026 at 9:00 AM'],
  [event('03/06/2026', '-1', '03/06/2026', '-1'), '06/03/2026 '],
  [event('03/06/2026', '-1', '05/06/2026', '-1'), '06/03/2026 to 06/05/2026 '],
  [event('03/06/2026', '09:00', '05/06/2026', '18:00'), '06/03/2026 from 9:00 AM to 06/05/2026 at 6:00 PM'],
  [event('soon', '09:00'), ''],
  [undefined, ''],
])('%j takes place %j', (dates, text) => {
  expect(renderEventDate(dates)).toBe(text);
});
