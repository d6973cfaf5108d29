/*
 * Checks the rules for buildings as plain functions, without rendering a screen. Tables of cases
 * cover the list of buildings, the label for joining and the address lines; two longer tests
 * follow a residence and a form. The form test sends stored values through `getFormValues` and
 * back through `readFormValues`, so the two have to stay each other's inverse.
 */
import type { CondoDocument, ResidentDocument } from '~/server/meteor/documents';
import {
  filterCondo,
  findResidence,
  getFormValues,
  getJoinedLabel,
  getSubBuilding,
  readFormValues,
} from './condoRules';

/**
 * Both forms of a part occur here, an object and a bare id, beside a building with an empty list.
 */
const condos: CondoDocument[] = [
  { _id: 'mill', name: 'The Mill', buildings: [{ buildingId: 'east' }, 'west'] },
  { _id: 'lock', name: 'Lock House', buildings: [] },
];

// An entry without a part ends in a space, as its `buildingId` falls back to ''. Naming 'mill'
// gives one entry, though it has two parts.
test.each([
  [undefined, ['mill east', 'mill west', 'lock ']],
  ['lock', ['lock ']],
  ['mill', ['mill ']],
])('for the building %p the list holds %j', (forCondo, expected) => {
  const entries = filterCondo(condos, forCondo);
  expect(entries.map(({ condoId, buildingId = '' }) => `${condoId} ${buildingId}`)).toEqual(expected);
});

test('who waits to be let in is known to the building too, unless they are there', () => {
  // 'mill' stands in both lists, and its role 'tenant' shows that `condos` is searched first.
  const resident: ResidentDocument = {
    _id: 'record',
    userId: 'ada',
    condos: [{ condoId: 'mill', roleId: 'tenant' }],
    pendings: [{ condoId: 'mill' }, { condoId: 'lock', roleId: 'guest' }],
  };
  const roles = ['mill', 'lock', 'yard'].map((condoId) => findResidence(resident, condoId)?.roleId);
  expect(roles).toEqual(['tenant', 'guest', undefined]);
});

// Months count from 0 in `Date`, so 4 is May. A date outranks `pending`, which outranks
// `noPassword`.
test.each([
  [{ pending: true, noPassword: true }, new Date(2026, 4, 3, 9, 5), '05/03/2026 at 9:05 AM'],
  [{ pending: true, noPassword: true }, undefined, '(Needs to be validated)'],
  [{ noPassword: true }, undefined, '(Waiting for password)'],
  [{}, undefined, ''],
])('%j who joined at %p', (user, joined, expected) => {
  expect(getJoinedLabel(user, joined)).toBe(expected);
});

test.each([
  [undefined, []],
  [
    { name: 'Boathouse', info: { address: '2 Towpath', code: 'M1', city: 'Leeds' } },
    ['Boathouse', '2 Towpath, M1 Leeds'],
  ],
  [{ name: '2 Towpath', info: { address: '2 Towpath' } }, ['2 Towpath']],
])('the part %j reads %j', (part, expected) => {
  expect(getSubBuilding(part).filter(Boolean)).toEqual(expected);
});

test('what was never told stays untold, what was emptied is empty, and the rest goes back as it came', () => {
  // `floor` was told and is emptied, so it becomes ''; `office` was null and stays null.
  const known = { porte: '12', etage: '3', office: null, company: 'Looms' };
  const values = { ...getFormValues(known), floor: '', studies: 'Musique' };
  const untold = { school: null, diploma: null, department: null, wifi: null, jobTitle: null, office: null };
  expect(readFormValues(values, known)).toEqual({
    ...untold,
    door: '12',
    floor: '',
    company: 'Looms',
    studies: 'Musique',
  });
  expect(Object.values(readFormValues(getFormValues())).every((value) => value === null)).toBe(true);
});
