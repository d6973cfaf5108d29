import { createDovraDate } from '~/core/dates';
import type { VmFieldsFragment } from '~/graphql';
import { cfDefaultValues, readFields, validateFields } from './fieldValues';
import {
  defaultVisitTimeValues,
  findVisitFaults,
  isValidRecurrence,
  readVisit,
  visitTimeValidator,
} from './visitValues';

const at = (day: string, time: string) => jest.setSystemTime(createDovraDate(day, time).toDate());
beforeAll(() => void jest.useFakeTimers());
afterAll(() => void jest.useRealTimers());

test.each([
  ['21:44', undefined, ['2026-03-31', '21:45', '23:45']],
  ['21:45', undefined, ['2026-04-01', '09:00', '11:00']],
  ['23:50', undefined, ['2026-04-01', '09:00', '11:00']],
  ['08:15', '2026-03-31', ['2026-03-31', '08:30', '10:30']],
  ['08:15', '2026-03-01', ['2026-03-31', '08:30', '10:30']],
  ['23:50', '2026-04-02', ['2026-04-02', '09:00', '11:00']],
])('at %s, a visit for the chosen day %s begins with %p', (time, chosen, [day, arrivalTime, departureTime]) => {
  at('2026-03-31', time);
  expect(defaultVisitTimeValues(undefined, chosen)).toEqual({ day, arrivalTime, departureTime });
});

test.each([
  ['2026-03-30', '09:00', '10:00', ['day', 'arrivalTime']],
  ['2026-03-31', '12:00', '13:00', ['arrivalTime']],
  ['2026-03-31', '12:15', '12:15', ['departureTime']],
  ['2026-03-31', '12:15', '12:30', []],
])('at noon, a visit on %s from %s to %s is wrong in %p', (day, arrivalTime, departureTime, wrong) => {
  at('2026-03-31', '12:00');
  expect(Object.keys(visitTimeValidator({ day, arrivalTime, departureTime }))).toEqual(wrong);
});

const field = (_id: string, fieldType: string, isMandatory = false, more: Partial<VmFieldsFragment> = {}) =>
  ({ _id, fieldType, isMandatory, isEnabled: true, ...more }) as VmFieldsFragment;

test.each([
  ['text', true, '  ', false],
  ['text', false, '', true],
  ['select', true, undefined, false],
  ['select', true, null, false],
  ['email', false, '', false],
  ['email', false, ' ada@example.org ', true],
  ['phone', false, '33~', true],
  ['phone', false, undefined, true],
  ['phone', false, '33~x', false],
  ['phone', true, '33~', false],
  ['phone', true, '33~612345678', true],
])('a field of type %s, mandatory: %s, with %p is right: %s', (type, isMandatory, value, isRight) => {
  const faults = validateFields(
    [{ fieldId: 'other' }, { fieldId: 'own', value }],
    [field('other', 'text'), field('own', type, isMandatory)],
  );
  expect(faults).toEqual(isRight ? {} : { 'fields.1.value': '' });
});

test('fields begin with what is stored, and are sent as the server keeps them', () => {
  const fields = [
    field('lift', 'boolean', true),
    field('language', 'language'),
    field('phone', 'phone'),
    field('driver', 'phone'),
    field('paper', 'select', true, { defaultValue: 'Passport' }),
    field('gate', 'select', false, { defaultValue: 'North' }),
  ];
  const values = cfDefaultValues(fields, 'GB', [
    { fieldId: 'lift', value: 'yes' },
    { fieldId: 'phone', value: '0612345678' },
    { fieldId: 'gate', value: '' },
  ]);
  expect(values.map(({ value }) => value)).toEqual(['yes', 'en', undefined, undefined, 'Passport', '']);
  const spaced = cfDefaultValues([field('phone', 'phone')], 'FR', [{ fieldId: 'phone', value: '+33~6 12 34 56 78' }]);
  expect(readFields(spaced)).toEqual([{ fieldId: 'phone', value: '33~612345678' }]);
  const [lift, language, phone, driver, paper] = values;
  const typed = [
    { ...lift, _checked: false },
    language,
    { ...phone, value: '44~' },
    { ...driver, value: '44~' },
    paper,
  ];
  expect(readFields(typed as typeof values).map(({ value }) => value)).toEqual(['no', 'en', '', '44~', 'Passport']);
});

test('a host needs a whole name, and a repetition must be one that can be sent, from the visit’s day on', () => {
  at('2026-03-31', '12:00');
  const recurrence = {
    startDate: '2026-04-01',
    endDate: '2026-05-01',
    frequency: 'WEEKLY',
    interval: 1,
    byweekday: [3],
    byPosInMonth: [],
    byMonthDay: [],
  };
  const visit = {
    ...{ day: '2026-04-01', arrivalTime: '09:00', departureTime: '11:00', possibleHostData: [], fields: [] },
    invitedByData: [{ _id: 'ida', profile: { firstname: 'Ida', lastname: 'Berg' } }],
    recurrence,
  };
  expect(findVisitFaults(visit, [])).toEqual({});
  const nameless = [{ _id: 'ida', profile: { firstname: 'Ida' } }];
  const faults = { invitedByData: nameless, recurrence: { ...recurrence, frequency: 'UNKNOWN' } };
  expect(findVisitFaults({ ...visit, ...faults }, [])).toEqual({ invitedByData: '', recurrence: '' });
  const isRight = (change: object) => isValidRecurrence({ ...recurrence, ...change });
  expect([{ interval: 0 }, { interval: 11 }, { byPosInMonth: [-2] }, { byPosInMonth: [0] }].map(isRight)).toEqual([
    false,
    false,
    false,
    true,
  ]);
  const day = '2026-03-31';
  expect(readVisit({ ...visit, day })).toMatchObject({ day, recurrence: { ...recurrence, startDate: day } });
});
