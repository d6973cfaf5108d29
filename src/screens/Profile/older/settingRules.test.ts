/*
 * Checks how an occupant's stored choices are read for building B1, from no record at all to
 * single choices.
 */
import { readChoices } from './settingRules';

const choices = (messagerie: boolean, trombi: boolean, customEmailReengagment: boolean) => ({
  messagerie,
  trombi,
  customEmailReengagment,
});

// A missing list refuses everything, while a list without the building allows everything. Once
// preferences exist, the directory is on unless refused, but the other two need their own yes.
test.each([
  ['no record of the user', undefined, choices(false, false, false)],
  ['a record without this building', [{ condoId: 'B2' }], choices(true, true, true)],
  ['nothing chosen', [{ condoId: 'B1' }], choices(false, false, false)],
  ['only the messenger chosen', [{ condoId: 'B1', preferences: { messagerie: true } }], choices(true, true, false)],
  ['out of the directory', [{ condoId: 'B1', preferences: { trombi: false } }], choices(false, false, false)],
])('%s', (_, residents, expected) => {
  expect(readChoices(residents, 'B1')).toEqual(expected);
});
