import { t } from '~/translations';
import { describeAttendance } from './attendanceItems';

const entry = (_id: string, label: string, emojiCode: string, condoName?: string) => ({
  _id,
  label,
  emojiCode,
  condoName,
  status: 'onSite',
  enabled: true,
});
const statusList = [
  entry('onSite', 'ATTENDANCE__STATUS_ONSITE', 'U+1F3E2'),
  entry('remote', 'Home office', 'U+1F3E0'),
  entry('onSite - other', 'ATTENDANCE__STATUS_ONSITE', 'U+1F3ED', 'Canal Yard'),
];
const week = { condoId: 'here', workingDays: [1, 2, 3, 4, 5], statusList };
const sunday = { ...week, weekday: 0 };
const monday = { ...week, weekday: 1 };
const unreported = { text: t('ATTENDANCE__STATUS_UNDECLARED') };

test.each([
  [[{ value: '' }], sunday, [{ text: t('ATTENDANCE__STATUS_NO_WROKING_DAY'), isOff: true }]],
  [[{ value: '' }], monday, [unreported]],
  [[{ value: 'remote' }], sunday, [{ text: t('Home office'), emoji: '🏠' }]],
  [[{ value: 'gone' }], monday, [unreported]],
  [
    [{ value: 'onSite', condoId: 'other' }],
    monday,
    [{ text: `${t('ATTENDANCE__STATUS_ONSITE')} - Canal Yard`, emoji: '🏭' }],
  ],
  [[{ value: 'onSite', condoId: 'unknown' }], monday, [unreported]],
  [
    [{ value: 'onSite', condoId: 'here' }, { value: null }],
    sunday,
    [{ text: t('ATTENDANCE__STATUS_ONSITE'), emoji: '🏢' }, unreported],
  ],
  [[], monday, []],
])('a day with %j', (declarations, surroundings, items) => {
  expect(describeAttendance(declarations, surroundings)).toEqual(items);
});
