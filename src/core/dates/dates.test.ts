import {
  convertStringToDate,
  DateFormat,
  dayStringAddDay,
  dayStringAddMonth,
  dayStringToDate,
  displayHourFromString,
  getAllMonthDay,
  getLastDay,
  getLocalDate,
  getLocalDateWithFormat,
  getLocalHour,
  getPrevMonthKey,
  getTodayEndpoint,
  normalizeHour,
  parseDate,
  readDate,
  setDefaultZone,
} from './index';

afterEach(() => {
  jest.useRealTimers();
  setDefaultZone();
});

test.each([
  ['9h30', '9:30'],
  ['09:30', '9:30'],
  ['2:30 pm', '14:30'],
  ['12:15 PM', '12:15'],
  ['12:05 am', '0:05'],
  ['12:30 AM', '0:30'],
])('the hour %p is %p', (text, hour) => {
  expect(displayHourFromString(text)).toBe(hour);
});

test.each([
  ['10:00', [10, 0]],
  ['10:07', [10, 0]],
  ['10:08', [10, 15]],
  ['10:38', [10, 45]],
  ['10:46', [11, 0]],
])('%p goes to the quarter %p', (text, quarter) => {
  expect(normalizeHour(text)).toEqual(quarter);
});

test('days and months by their names', () => {
  expect(dayStringAddDay('2024-02-28', 2)).toBe('2024-03-01');
  expect(dayStringAddMonth('2024-12-10')).toBe('2025-01-10');
  expect(dayStringAddMonth('2024-01-31')).toBe('2024-02-31');
  expect(dayStringAddMonth('2024-01-10', -1)).toBe('2023-12-10');
  expect(getPrevMonthKey(2024, 1)).toBe('2023-12');
  expect(getLastDay(new Date(2024, 0, 31))).toBe('2024-02-15');
  expect(getAllMonthDay('2024-05-20', 'Saturday')).toEqual(['2024-05-04', '2024-05-11', '2024-05-18', '2024-05-25']);
  expect(getAllMonthDay('2024-05-20', 'wednesday')).toHaveLength(5);
  expect(() => dayStringToDate('2024-05')).toThrow('Invalid date');
});

test('today ends at midnight', () => {
  const { firstday, lastday } = getTodayEndpoint('2024-05-03T14:20');
  expect([firstday, lastday].map((day) => day.format('DD HH:mm'))).toEqual(['03 14:20', '04 00:00']);
});

test('a moment is shown in the default zone, whatever zone it carries', () => {
  const instant = '2024-05-03T10:00:00Z';
  expect(getLocalDate(readDate(instant, 'Asia/Tokyo'), DateFormat.HOUR)).toBe(getLocalDate(instant, DateFormat.HOUR));
  setDefaultZone('Asia/Tokyo');
  expect(getLocalDate(instant, DateFormat.HOUR)).toBe(getLocalHour('19:00'));
  expect(getLocalDate('19:00', DateFormat.HOUR)).toBe(getLocalHour('7 pm'));
});

test('what can not be shown is empty', () => {
  expect(getLocalDate(null, DateFormat.DATE)).toBe('');
  expect(['', 'nothing', '25:70'].map((text) => getLocalDate(text, DateFormat.HOUR))).toEqual(['', '', '']);
  expect(getLocalDate(new Date(), 99 as DateFormat)).toBe('');
  expect([getLocalHour('25:70'), getLocalHour('24:00')]).toEqual(['25:70', getLocalHour('0:00')]);
  expect(getLocalDateWithFormat('31/12/2024', DateFormat.DATE)).toBe('');
  expect(getLocalDateWithFormat('31/12/2024', DateFormat.DATE, 'DD/MM/YYYY')).toContain('2024');
  expect(parseDate(undefined)).toBeUndefined();
});

test('times past are told by how far away they are', () => {
  jest.useFakeTimers({ now: new Date('2024-05-20T12:00:00') });
  expect(parseDate('2024-05-20T10:00:00')).toBe('2 hours ago');
  expect(parseDate('2024-05-19T09:00:00')).toMatch(/^Yesterday at 0?9:00/);
  expect(parseDate('2024-05-15T09:00:00')).toMatch(/^Wednesday at 0?9:00/);
  expect(parseDate('2024-05-10T09:00:00')).toBe('May 10th ');
  expect(parseDate('2022-05-10T09:00:00')).toMatch(/2022/);
});

test('reads the moments of servers that write "at"', () => {
  jest.useFakeTimers({ now: new Date('2024-05-20T12:00:00') });
  expect(convertStringToDate('on 03/05 at 12:30 AM')?.toDate()).toEqual(new Date(2024, 4, 3, 0, 30));
  expect(convertStringToDate('on 03/05 at 02:30 PM')?.toDate()).toEqual(new Date(2024, 4, 3, 14, 30));
  expect(convertStringToDate('tomorrow')).toBeUndefined();
});
