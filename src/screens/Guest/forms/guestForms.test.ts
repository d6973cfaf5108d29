import { createDovraDate } from '~/core/dates';
import type {
  GuestFieldSettingsFragment,
  NewGuestFragment,
  NewVisitFragment,
  VisitFieldSettingsFragment,
} from '~/graphql';
import { findGuestFaults, type GuestValues, isGuestChanged, readGuest, startGuest } from './guestValues';
import { findVisitFaults, isVisitChanged, moveVisit, startVisit } from './visitValues';

const at = (day: string, time: string) => jest.setSystemTime(createDovraDate(day, time).toDate());
beforeAll(() => void jest.useFakeTimers());
afterAll(() => void jest.useRealTimers());

const host = { _id: 'ida', profile: { firstname: 'Ida', lastname: 'Berg' } };
const stored = {
  ...{ _id: 'visit', startDate: '2026-03-31', startTime: '09:15', endTime: '11:00' },
  ...{ invitedBy: 'ida', host, reason: null, recurrence: null, parking: null },
} as unknown as NewVisitFragment;

test.each([
  ['10:07', ['2026-03-31', '10:15', '10:30']],
  ['10:15', ['2026-03-31', '10:15', '10:30']],
  ['23:25', ['2026-03-31', '23:30', '23:45']],
  ['23:35', ['2026-04-01', '00:00', '00:15']],
  ['23:50', ['2026-04-01', '00:00', '00:15']],
])('at %s, a new visit begins with %p', (time, [day, arrivalTime, departureTime]) => {
  at('2026-03-31', time);
  expect(startVisit(host)).toMatchObject({ day, arrivalTime, departureTime, invitedBy: [host], recurrence: null });
});

const afternoon = { day: '2026-03-31', arrivalTime: '14:30', departureTime: '17:00' };
test.each([
  [{ day: '2026-04-02' }, ['2026-04-02', '14:30', '14:45']],
  [{ day: '2026-03-31' }, ['2026-03-31', '14:30', '17:00']], // as a picker says that was only looked at
  [{ arrivalTime: '16:45' }, ['2026-03-31', '16:45', '17:00']],
  [{ arrivalTime: '17:00' }, ['2026-03-31', '17:00', '17:15']],
  [{ departureTime: '15:00' }, ['2026-03-31', '14:30', '15:00']],
])('a visit from 14:30 to 17:00, changed by %p, is at %p', (change, [day, arrivalTime, departureTime]) => {
  expect(moveVisit(afternoon, change)).toEqual({ day, arrivalTime, departureTime });
});

test('a visit that is changed must differ, and can only come', () => {
  at('2026-03-31', '09:15');
  const values = startVisit(host, stored);
  const find = (change: object) => Object.keys(findVisitFaults({ ...values, ...change }, undefined, stored));
  expect(find({})).toEqual(['root']);
  expect(find({ reason: 'Interview' })).toEqual([]);
  expect(find({ arrivalTime: '09:00' })).toEqual(['arrivalTime']);
  expect(find({ departureTime: '09:15' })).toEqual(['departureTime']);
  expect(find({ invitedBy: [] })).toEqual(['invitedBy']);

  const uneven = { ...stored, startTime: '09:10', endTime: '10:50' };
  expect(startVisit(host, uneven)).toMatchObject({ arrivalTime: '09:15', departureTime: '11:00' });
  expect(isVisitChanged(startVisit(host, uneven), uneven)).toBe(true);
});

test('a plate is only needed by who parks where plates are asked for', () => {
  at('2026-03-31', '08:00');
  const field = { isEnabled: true, isMandatory: true };
  const settings = { parking: field, licensePlate: field, lunch: field };
  const find = (parking: boolean, licensePlate: string, more = {}) =>
    Object.keys(
      findVisitFaults({ ...startVisit(host), parking, licensePlate }, {
        ...settings,
        ...more,
      } as VisitFieldSettingsFragment),
    );
  expect(find(true, '')).toEqual(['licensePlate']);
  expect(find(true, 'BL10 ANE')).toEqual([]);
  expect(find(false, '')).toEqual([]);
  expect(find(true, '', { parking: { isEnabled: false } })).toEqual([]);
});

const field = { isEnabled: true, isMandatory: false };
const settings = { guestType: field, email: field, phone: field, language: field } as GuestFieldSettingsFragment;
const mandatory = { isEnabled: true, isMandatory: true };
const ada: GuestValues = { ...readGuest(), firstname: 'Ada', lastname: 'Okafor' };
const number = { code: '+44', number: '7911 123456', isRight: true };

test.each<[object, object, string[]]>([
  [{}, {}, []],
  [{ firstname: '  ' }, {}, ['firstname']],
  [{ email: 'ada@' }, {}, ['email']],
  [{}, { email: mandatory }, ['email']],
  [{ guestType: null }, {}, ['guestType']],
  [{ phone: { ...number, isRight: false } }, {}, ['phone']],
  [{}, { phone: mandatory }, ['phone']],
  [{ phone: number }, { phone: mandatory }, []],
  [{}, { language: mandatory }, ['language']],
])('a guest with %p, where %p is asked for, lacks %p', (change, asked, wrong) => {
  expect(Object.keys(findGuestFaults({ ...ada, ...change }, { ...settings, ...asked }))).toEqual(wrong);
});

test('a saved guest differs once something else would be sent', () => {
  const guest = {
    ...{ _id: 'ada', firstname: 'Ada', lastname: 'Okafor', email: null, avatar: { fileId: 'photo' } },
    phone: { countryCode: '44', dialNumber: '7911123456' },
  } as unknown as NewGuestFragment;
  const saved = readGuest(guest);
  const differs = (change: Partial<GuestValues>) =>
    isGuestChanged({ ...startGuest(settings, guest), ...change }, saved);
  expect(differs({})).toBe(false);
  expect(differs({ phone: number })).toBe(false);
  expect(differs({ phone: { ...number, code: '+33' } })).toBe(true);
  expect(differs({ photo: null })).toBe(true);
  expect(differs({ photo: { path: 'blob:1', uri: 'blob:1', mime: 'image/png' } })).toBe(true);
  const asked = { ...settings, language: { ...mandatory, defaultValue: 'en' } } as GuestFieldSettingsFragment;
  expect(startGuest(asked, guest).language).toBe('en');
  expect(startGuest(asked, { ...guest, language: 'fr-FR' }).language).toBe('fr');
});
