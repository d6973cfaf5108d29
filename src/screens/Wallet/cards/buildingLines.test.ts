/*
 * Checks the lines under which a card is billed to a building.
 */
import { getBuildingLines } from './buildingLines';

// "-1" and a missing number both leave the bare name; a name equal to the address gives "-".
test.each([
  ['Brightlane House', '12', '12 Brightlane House'],
  ['Brightlane House', '-1', 'Brightlane House'],
  ['Brightlane House', undefined, 'Brightlane House'],
  ['7 Orchard Row', '12', '-'],
])('"%s" with the number %p is billed as "%s"', (name, id, line) => {
  const info = { id, address: '7 Orchard Row', code: 'SE1', city: 'London' };
  expect(getBuildingLines({ name, info })).toEqual([line, '7 Orchard Row,', 'SE1 London']);
});
