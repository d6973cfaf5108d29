import { beginManager, findManagerFaults, getManagerRecord, getManagerRoles } from './newManager';

const ada = {
  ...beginManager({ countryIso: 'GB' }),
  firstname: 'Ada',
  lastname: 'Byron',
  email: 'ada@example.org',
  status: 'Caretaker',
};
const typed = (number: string, isRight: boolean) => ({ code: '+44', number, isRight });

test.each([
  [{}, []],
  [{ firstname: '' }, ['firstname']],
  [{ lastname: '' }, ['lastname']],
  [{ status: '' }, ['status']],
  [{ email: 'ada@example' }, ['email']],
  [{ mobile: typed('7700', false), landline: typed('20', false) }, ['mobile', 'landline']],
  [{ language: '' }, ['language']],
])('with %j the form waits for %j', (change, faults) => {
  expect(Object.keys(findManagerFaults({ ...ada, ...change }))).toEqual(faults);
});

test('a manager is sent with a role for each building, in their order', () => {
  const places = [
    { id: 'north', role: 'caretaker' },
    { id: 'south', role: 'owner' },
  ];
  const manager = { ...ada, mobile: typed('7700 900123', true), startsAt: 5000 };
  const record = {
    civilite: null,
    firstname: 'Ada',
    lastname: 'Byron',
    email: 'ada@example.org',
    phone: '7700 900123',
    phoneCode: '44',
    landline: null,
    phoneCodeLandline: '44',
    language: 'en',
    statusToOccupant: 'Caretaker',
    deferredRegistration: false,
    deferredRegistrationDate: 0,
    condos: ['north', 'south'],
    roles: ['caretaker', 'owner'],
    entity: 'estates',
  };
  expect(getManagerRecord(manager, places, 'estates')).toEqual(record);
  expect(getManagerRecord({ ...manager, isDeferred: true }, places, 'estates')).toEqual({
    ...record,
    deferredRegistration: true,
    deferredRegistrationDate: 5000,
  });
});

test('the roles of a building go by their French names', () => {
  const roles = [
    { _id: 'r1', name: { fr: 'Accueil', en: 'Reception' }, condoIds: ['north'] },
    { _id: 'r2', name: { en: 'Caretaker' }, condoIds: ['north', 'south'] },
    { _id: 'r3', name: { fr: 'Gestionnaire' }, condoIds: ['south'] },
  ] as unknown as Parameters<typeof getManagerRoles>[0];
  expect(getManagerRoles(roles, 'north').map(({ label }) => label)).toEqual(['Accueil', 'Caretaker']);
});
