import { setDefaultZone } from '~/core/dates';
import { getDateText, getPastError, getStartingDate } from './datePickerRules';

const noon = new Date('2024-05-08T10:07:40Z');
const at = (text: string) => new Date(`2024-05-08T${text}Z`);
afterEach(() => setDefaultZone());

test.each([
  [{ mode: 'date' }, 'Europe/Paris', 'Wed, May 8, 2024'],
  [{ mode: 'datetime' }, 'Europe/Paris', 'Wed, May 8, 2024'],
  [{ mode: 'datetime', displayHours: true }, 'America/New_York', 'Wed, May 8, 2024, 6:07 AM'],
  [{ mode: 'time', displayHours: true }, 'Pacific/Auckland', '10:07 PM'],
  [{ mode: 'date' }, 'Pacific/Kiritimati', 'Thu, May 9, 2024'],
] as const)('with %j in %s it reads "%s", whatever zone is the default', (rules, timezone, text) => {
  setDefaultZone('Asia/Tokyo');
  expect(getDateText(noon, { ...rules, timezone })).toBe(text);
});

test.each([
  ['2024-05-08T10:07:01Z', undefined], // the present minute
  ['2024-05-08T10:06:59Z', 'This time is in the past'],
  ['2024-05-07T14:00:00Z', 'This time is in the past'],
  ['2024-05-07T10:07:40Z', 'This date is in the past'],
  ['2024-05-09T00:00:00Z', undefined],
])('%s is told as %p', (date, error) => {
  expect(getPastError(new Date(date), noon.getTime())).toBe(error);
});

test.each([
  ['two minutes from now', {}, at('10:09:40')],
  ['on the next step', { minuteInterval: 15 }, at('10:15:00')],
  ['not before the earliest date', { minimumDate: at('12:00:00') }, at('12:00:00')],
  ['not after the latest one', { maximumDate: new Date('2008-01-01') }, new Date('2008-01-01')],
] as const)('a picker without a date begins %s', (_, bounds, start) => {
  expect(getStartingDate(bounds, noon.getTime())).toEqual(start);
});
