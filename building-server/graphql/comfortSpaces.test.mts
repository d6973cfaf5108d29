/*
 * Exercises the comfort space fields against one building that is opened before the first test and
 * closed after the last. `ask` calls the answer of a root field directly, with a manager as the
 * caller, and `devicesOf` and `find` use it to look up measurements by the label of their space.
 * The tests share that building, so what one of them sets stays for those that follow.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { comfortSpaceId } from '../building/comfortSpaces.mts';
import { idOf } from '../building/ids.mts';
import { users } from '../building/people.mts';
import { openLocalBuilding } from '../localBuilding.mts';
import { answers } from './answers.mts';

/**
 * Filled by the `before` hook, so `ask` works inside a test but not while the tests are being
 * declared. The refusal cases below hold labels and types for `find`, not ids of measurements.
 */
let local: Awaited<ReturnType<typeof openLocalBuilding>>;
before(async () => {
  local = await openLocalBuilding();
});
after(() => local.close());

const [home, showcase] = ['Brightlane House', 'Showcase House'].map(idOf) as [string, string];

/**
 * `args` is spread last and can replace the building. A field without an answer gives undefined
 * instead of an error, so a misspelt name inside `assert.throws` makes that test fail.
 */
const ask = <Data,>(field: string, args: object, condoId = home) => {
  const { building } = local;
  const user = building.get(users, idOf('manager@brightlane.test'));
  assert.ok(user);
  return answers[field]?.({ condoId, ...args } as never, { building, user }) as Data;
};

interface Device {
  ontologyType: string;
  measurements: { id: string; type: string; value: string | null }[];
}
const devicesOf = (label: string) =>
  ask<Device[]>('getScSpaceMeasuredDevices', { spaceId: comfortSpaceId(label, home) });
const find = (label: string, type: string) => {
  const found = devicesOf(label)
    .flatMap(({ measurements }) => measurements)
    .find((one) => one.type === type);
  assert.ok(found);
  return found;
};

test('text, part and floor narrow the spaces together', () => {
  const [part] = ask<{ _id: string }[]>('getScSubBuildings', {});
  const floors = ask<{ _id: string }[]>('getScFloors', { subBuildingId: part?._id });
  assert.ok(floors.length < ask<object[]>('getScFloors', {}).length);
  const count = (searchBy: object) => ask<{ count: number }>('scSpaceList', { searchBy }).count;
  const all = { text: 'ROOM', subBuildingId: part?._id, floorId: floors[0]?._id };
  // If a space had to match just one of the conditions, the last count would be at least 21; as it
  // must match all three, it is 2.
  assert.deepEqual(
    [{}, { subBuildingId: all.subBuildingId }, { floorId: all.floorId }, { text: all.text }, all].map(count),
    [28, 21, 7, 4, 2],
  );
});

test('a building without such spaces refuses to list them', () => {
  assert.throws(() => ask('scSpaceList', { searchBy: {} }, idOf('Canal Yard')));
});

test('each of two lamps is set by itself', () => {
  const ids = devicesOf('Lighthouse').flatMap(({ measurements }) => measurements.map(({ id }) => id));
  assert.equal(new Set(ids).size, ids.length);
  const { id: measurementId } = find('Lighthouse', 'lighting_command');
  ask('setScLightMode', { measurementId, mode: 'off' });
  const lamps = devicesOf('Lighthouse').filter(({ ontologyType }) => ontologyType === 'lighting');
  assert.deepEqual(
    lamps.map(({ measurements }) => measurements[0]?.value),
    ['0', '0'],
  );
  ask('setScLightMode', { measurementId, mode: 'on' });
  assert.equal(find('Lighthouse', 'lighting_command').value, '1');
});

test.suite('refused is', () => {
  const cases: [name: string, space: string, type: string, field: string, value: object, condoId?: string][] = [
    ['another kind of measurement', 'Barge', 'fan_command', 'setScLightMode', { mode: 'on' }],
    ['a temperature out of range', 'Barge', 'ac_temp_setpoint', 'setScAcOffset', { acOffset: 27 }],
    ['a code where values are taken', 'Barge', 'fan_command', 'setScFanMode', { stibilMode: 'AC_S1' }],
    ['a value where codes are taken', 'Quiet room', 'fan_command', 'setScFanMode', { mode: 'on' }],
    ['nothing', 'Barge', 'blind_position_setpoint', 'setScBlindOffset', {}],
    ["another building's measurement", 'Barge', 'fan_command', 'setScFanMode', { mode: 'on' }, showcase],
  ];
  for (const [name, space, type, field, value, condoId] of cases) {
    test(name, () => {
      // Read outside `assert.throws`, so a wrong label fails the test instead of passing as a
      // refusal. Where a case names no building, the default of `ask` applies; in the last case
      // the lookup stays at home and just the write names the other building.
      const { id: measurementId, value: former } = find(space, type);
      assert.throws(() => ask(field, { measurementId, ...value }, condoId));
      assert.equal(find(space, type).value, former);
    });
  }
});
