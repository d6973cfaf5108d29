import { getDetailOptions } from './detailFilter';
import type { Incident, IncidentIntervention } from './incident';
import { canSolveIncident, getIncidentFiles, getRating, getZoneInfo } from './incidentRules';

const now = Date.UTC(2026, 4, 6, 12);
const after = (hours: number) => new Date(now + hours * 60 * 60 * 1000);
const describe = (members: Partial<Incident>): Incident => ({ _id: 'A', ...members });

test.each<[IncidentIntervention, boolean]>([
  [{ active: true, date: after(0.01) }, false],
  [{ active: true, date: after(-0.01) }, true],
  [{ active: true, date: after(-23), undefinedHour: true }, false],
  [{ active: true, date: after(-25), undefinedHour: true }, true],
  [{ active: false, date: after(5) }, true],
])('with %j it can be solved: %s', (intervention, canSolve) => {
  for (const interventions of [[intervention], { 0: intervention }]) {
    expect(canSolveIncident(describe({ state: { intervention: interventions } }), now)).toBe(canSolve);
  }
});

test.each([
  [{ location: 'Yard', floor: { _id: 'f', name: '2' } }, '? - Yard'],
  [{ floor: { _id: 'f', name: '2' } }, '? - Floor 2 - Door B12'],
])('an incident is where %j says', (info, text) => {
  expect(getZoneInfo(describe({ info }), 'B12')).toBe(text);
});

test('a rating without stars does not count', () => {
  const rate = (...values: number[]) =>
    getRating(describe({ eval: values.map((value) => ({ userId: `${value}`, value, comment: null })) }));
  expect([rate(4, 0, 2), rate(0), rate()]).toEqual([3, 0, 0]);
});

test('the files of an incident are those of its messages, save what single people got', () => {
  const file = (_id: string) => ({ _id, name: _id });
  const history = [
    { title: 4, share: { all: { attachments: [file('a')] }, custom: [{ attachments: [file('b')] }] } },
    { title: 2, share: { declarer: { attachments: [file('c')] } } },
  ];
  expect(getIncidentFiles(describe({ history })).map(({ _id }) => _id)).toEqual(['a', 'c']);
});

test('details of one kind are one option', () => {
  const details = ['water', 'light', 'water'].map((defaultDetail, place) => ({ _id: `${place}`, defaultDetail }));
  const options = getDetailOptions(details, (detail) => detail.defaultDetail ?? '');
  expect(options.map(({ detailIds }) => detailIds)).toEqual([['0', '2'], ['1']]);
});
