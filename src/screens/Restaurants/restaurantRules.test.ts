import { Meteor } from '~/server/meteor';
import type { RestaurantRecord } from './restaurantRecords';
import { getOpeningHours, getPictureAddress, getQueue } from './restaurantRules';

beforeEach(() => {
  // A Thursday evening in New York, where the phone is; Friday in the building.
  jest.useFakeTimers({ now: new Date('2026-03-05T23:30:00Z') });
  const condos = { paris: { _id: 'paris', name: '', info: { timezone: 'Europe/Paris' } } };
  jest.spyOn(Meteor, 'rawCollection').mockImplementation((name) => (name === 'condos' ? condos : {}));
});
afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
});

const period = (openHour: string, closeHour: string) => ({ openHour, closeHour });
const hoursList = [[], [], [], [], [period('08:00:00', '09:00:00')], [], []];
const onFriday = (...periods: ReturnType<typeof period>[]) => hoursList.with(5, periods);

test.each<[string, Partial<RestaurantRecord>, string]>([
  ['moments', { openHour: new Date('2026-03-06T10:30:00Z'), closeHour: '2026-03-06T13:00:00Z' }, '11:30 AM - 2:00 PM'],
  ['times that name no zone', { openHour: '2026-03-06T11:30:00', closeHour: '14:15' }, '11:30 AM - 2:15 PM'],
  [
    'the texts of exalt',
    { typeRIE: 'exalt', openHour: '2026-03-06T11:30:00', closeHour: '2026-03-06T14:00:00' },
    '11:30 AM - 2:00 PM',
  ],
  ['only one of the two', { openHour: '2026-03-06T11:30:00', hoursList }, ''],
  ['what no clock shows', { openHour: 'soon', closeHour: '2026-03-06T11:30:00' }, ''],
  [
    'the periods of the day',
    { hoursList: onFriday(period('?', '10:00:00'), period('11:45:00', '14:30:00')) },
    '11:45 AM - 2:30 PM',
  ],
  ['a day without periods', { hoursList }, ''],
  ['nothing', {}, ''],
])('hours from %s are those on the building’s clock', (_, record, hours) => {
  expect(getOpeningHours({ typeRIE: 'sodexo', condoId: 'paris', ...record })).toBe(hours);
});

test('only an unknown queue fills its sign, and a queue of another kind counts as unknown', () => {
  const read = (value: string, typeRIE: RestaurantRecord['typeRIE'] = 'sodexo') => {
    const { text, isFilled } = getQueue({ typeRIE, queue: { value } as RestaurantRecord['queue'] }) ?? {};
    return [text, isFilled];
  };
  expect(['FLUID', 'UNKNOWN', 'CLOSED'].map((value) => read(value))).toEqual([
    ['NO LINE', false],
    ['NO INFO', true],
    ['NO INFO', false],
  ]);
  expect(read('FLUID', 'serenest')).toEqual([undefined, undefined]);
});

test('only exalt names its pictures, which a build can do without', () => {
  process.env.EXPO_PUBLIC_EXALT_PICTURES = 'https://pictures.test';
  expect(getPictureAddress({ typeRIE: 'exalt', image: 'hall.jpg' })).toMatch(
    /^https:\/\/pictures\.test\/width\/\d+\/n\/hall\.jpg$/,
  );
  expect(getPictureAddress({ typeRIE: 'sodexo', image: 'https://hall.jpg' })).toBe('https://hall.jpg');
  delete process.env.EXPO_PUBLIC_EXALT_PICTURES;
  expect(getPictureAddress({ typeRIE: 'exalt', image: 'hall.jpg' })).toBeFalsy();
});
