import type { CondoDocument } from '~/server/meteor/documents';
import { getCondoNames, getContactLines } from './personRules';

test('people are reached by what is known of them, and what they typed opens nothing else', () => {
  const profile = { tel: '612345678', telCode: '33', tel2: '0612-34 56?x=1', statusToOccupant: 'At the desk' };
  const lines = getContactLines({ emails: [{ address: 'ada@mill.test?bcc=all@mill.test' }], profile });
  expect(lines.map(({ text, address }) => [text, address])).toEqual([
    ['ada@mill.test?bcc=all@mill.test', 'mailto:ada@mill.test%3Fbcc%3Dall@mill.test'],
    ['+33 6 12 34 56 78', 'tel:+33612345678'],
    ['0612-34 56?x=1', 'tel:0612-3456%3Fx%3D1'],
    ['At the desk', undefined],
  ]);
  expect(getContactLines({})).toEqual([]);
});

test('buildings have their number before the name, and unknown ones none', () => {
  const condos = {
    mill: { _id: 'mill', name: 'The Mill', info: { id: 7 } },
    yard: { _id: 'yard', name: 'The Yard', info: { id: -1 } },
    dock: { _id: 'dock', name: 'The Dock' },
  } satisfies Record<string, CondoDocument>;
  expect(getCondoNames(['yard', 'gone', 'dock', 'mill'], condos)).toEqual(['The Yard', '7 - The Mill']);
});
