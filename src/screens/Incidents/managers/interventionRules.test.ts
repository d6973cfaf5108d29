import { emptyIntervention, type InterventionDraft, isInterventionReady, renderTime } from './interventionRules';

const now = Date.parse('2026-06-10T20:30:00Z');
/** Where it is half past five in the morning of the eleventh. */
const timezone = 'Asia/Tokyo';

const keeper: InterventionDraft = { ...emptyIntervention, selectBuildingSupervisor: true };
const at = (date: string, undefinedHour = false) => ({
  ...keeper,
  hasDate: true,
  interventionDate: new Date(date),
  undefinedHour,
});

test.each<[string, InterventionDraft, boolean]>([
  ['nobody', emptyIntervention, false],
  ['the keeper, whenever it suits', keeper, true],
  ['somebody without a name', { ...emptyIntervention, selectOtherIntervenant: true }, false],
  ['somebody with a name', { ...emptyIntervention, selectOtherIntervenant: true, nameIntervenant: 'A' }, true],
  ['a date that is still to be chosen', { ...keeper, hasDate: true }, false],
  ['a minute ago', at('2026-06-10T20:29:00Z'), false],
  ['in a minute', at('2026-06-10T20:31:00Z'), true],
  ['today, without an hour', at('2026-06-10T15:30:00Z', true), true],
  ['yesterday, without an hour', at('2026-06-10T14:30:00Z', true), false],
])('an intervention by or on %s', (_, draft, isReady) => {
  expect(isInterventionReady(draft, now, timezone)).toBe(isReady);
});

test("an intervention is named by its building's clocks", () => {
  const date = new Date('2026-06-10T20:30:00Z');
  expect(renderTime(date, true, timezone)).toBe('Thu, 11 Jun 2026, 5:30 AM');
  expect(renderTime(date, false, timezone)).toBe('Thu, 11 Jun 2026');
});
