import { type EmergencyContactRecord, toClientId, toServerId } from '~/screens/CompaniesDirectory';
import {
  findContactFaults,
  findContacts,
  getContactRecord,
  readContact,
  setWeek,
  startPlace,
  toEditorWeek,
} from './contactRules';

const contact = (firstName: string, lastName: string, more: Partial<EmergencyContactRecord> = {}) =>
  ({ _id: lastName, firstName, lastName, condos: [], ...more }) as EmergencyContactRecord;

const contacts = [
  contact('Zoé', 'Roux', { inChargeOf: 'Electricité' }),
  contact('Anne', 'Martin', { companyName: 'ELEC S.A' }),
  contact('anne', 'Bernard', { inChargeOf: 'Lifts', 'inChargeOf-fr': 'Ascenseurs' }),
];

test.each([
  ['', ['Bernard', 'Martin', 'Roux']],
  ['élec', ['Martin', 'Roux']],
  ['S.A', ['Martin']],
  ['e*', []],
  ['ascenseurs', []],
  ['ZOE R', ['Roux']],
])('a search for "%s" finds %p, in the order of their names', (searchText, found) => {
  expect(findContacts(contacts, searchText).map(({ lastName }) => lastName)).toEqual(found);
});

test('only long ids have a dash on the device', () => {
  const ids = ['a'.repeat(17), 'b'.repeat(24)];
  expect(ids.map(toClientId)).toEqual([ids[0], `-${ids[1]}`]);
  expect(ids.map(toClientId).map(toServerId)).toEqual(ids);
});

test('the form says what is missing or wrong, and keeps what it doesn’t ask for', () => {
  const empty = readContact(undefined, '+34');
  expect(Object.keys(findContactFaults(empty)).sort()).toEqual(
    [
      'firstName',
      'lastName',
      'inChargeOf',
      ...['de', 'es', 'fr', 'it', 'pt'].map((code) => `inChargeOf-${code}`),
    ].sort(),
  );
  expect(findContactFaults({ ...empty, email: 'ada@nowhere' })).toMatchObject({ email: 'BAD_EMAIL' });

  const stored = contact('Ada', 'Byron', { email: 'ada@byron.test', phoneCode: '44', phone: '7911123456' });
  const record = getContactRecord(readContact(stored, '+34'), [{ ...startPlace([], 'yard'), alwaysOpen: true }]);
  // A first landline would be typed under the building's code.
  expect(record).toMatchObject({ phoneCode: '44', phone: '7911123456', landLineCode: '34', landLine: '' });
  expect(record).toMatchObject({ companyName: null, condos: [{ id: 'yard', alwaysOpen: true }] });
  expect(JSON.stringify(record)).not.toContain('civility');
});

test('hours go through the editor twice and come back as they are stored', () => {
  const place = startPlace([{ id: 'house', allDay: false, schedule: [] }], 'house');
  expect(place.id).toBeUndefined();
  expect(place.schedule.map(({ dow, open }) => `${dow}${open ? '' : ' closed'}`)).toEqual([
    '1',
    '2',
    '3',
    '4',
    '5',
    '6 closed',
    '0 closed',
  ]);
  const edited = setWeek(place, true, toEditorWeek(place));
  expect(setWeek(edited, true, toEditorWeek(edited))).toEqual({ ...place, allDay: true });
});
