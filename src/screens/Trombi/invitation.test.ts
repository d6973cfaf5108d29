import { beginAccount } from '~/screens/ManagerList';
import { canBeginIn, getOccupantRecord, getPlaceChoices, isPlaceComplete, type OccupantPlace } from './invitation';

const subBuildings = [
  { _id: 'east', condoId: 'yard', name: 'East wing' },
  { _id: 'west', condoId: 'yard', name: 'West wing' },
  { _id: 'lock', condoId: 'canal', name: 'Lock house' },
];
const place = (id: string, building?: string): OccupantPlace => ({ id, building, role: '', company: '' });
const condoIds = ['canal', 'court', 'yard'];

test.each([
  ['the only one', place(''), [], condoIds, []],
  ['beside another', place('canal'), [place('yard', 'east')], ['canal', 'court'], ['lock']],
  ['in the same building', place('yard'), [place('yard', 'east')], condoIds, ['west']],
  ['in a full building', place('canal'), [place('canal', 'lock')], ['court', 'yard'], ['lock']],
  ['in one without parts', place('court'), [place('yard', 'east')], ['canal', 'court'], []],
])('a place %s is offered what the others leave', (_, own, others, buildings, parts) => {
  const choices = getPlaceChoices(own, [...others, own], condoIds, subBuildings);
  expect(choices.condoIds).toEqual(buildings);
  expect(choices.parts.map(({ _id }) => _id)).toEqual(parts);
});

test.each([
  ['yard', [place('canal', 'lock')], true],
  ['yard', [place('yard', 'east')], true],
  ['yard', [place('yard', 'east'), place('yard', 'west')], false],
  ['court', [place('court')], false],
])('a further place in %s beside %j: %s', (condoId, places, can) => {
  expect(canBeginIn(condoId, places, subBuildings)).toBe(can);
});

const whole = { id: 'yard', role: 'r1', company: '-', building: 'east' };
test.each([
  [{}, true],
  [{ id: '' }, false],
  [{ role: '' }, false],
  [{ company: '' }, false],
  [{ building: undefined }, false],
])('a place with %j is complete: %s', (change, expected) => {
  expect(isPlaceComplete({ ...whole, ...change }, { asksCompany: true, hasParts: true })).toBe(expected);
});
test('a place needs no company and no part where the building has none', () => {
  expect(isPlaceComplete({ id: 'court', role: 'r1', company: '' }, { asksCompany: false, hasParts: false })).toBe(true);
});

test('an occupant is sent with an entry for each building in every list that tells of them', () => {
  const account = {
    ...beginAccount({ countryIso: 'GB' }),
    civility: 'mme' as const,
    firstname: 'Ada',
    lastname: 'Byron',
    email: 'ada@example.org',
    landline: { code: '+44', number: '20 7946 0018', isRight: true },
    startsAt: 5000,
  };
  const places = [whole, { id: 'court', role: 'r2', company: '' }];
  const record = {
    civilite: 'mme',
    firstname: 'Ada',
    lastname: 'Byron',
    email: 'ada@example.org',
    phone: null,
    phoneCode: '33',
    landline: '20 7946 0018',
    phoneCodeLandline: '44',
    language: 'en',
    deferredRegistration: false,
    deferredRegistrationDate: null,
    condos: ['yard', 'court'],
    roles: ['r1', 'r2'],
    company: ['-', ''],
    building: ['east', ''],
    diploma: [null],
    door: [null],
    floor: [null],
    office: [null],
    school: [null],
    studies: [null],
  };
  expect(getOccupantRecord(account, places)).toEqual(record);
  const deferred = { deferredRegistration: true, deferredRegistrationDate: 5000 };
  expect(getOccupantRecord({ ...account, isDeferred: true }, places)).toEqual({ ...record, ...deferred });
});
