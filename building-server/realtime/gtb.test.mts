/*
 * Calls the methods of the gtb feature directly, without a server, as different people of one new
 * Building. Both tests use that building, so the first takes its preset away again and compares
 * the names with those from before. Refusals are thrown at once, which is why the checks use
 * throws instead of rejects.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { Building } from '../building/building.mts';
import { idOf } from '../building/ids.mts';
import { findByAddress } from '../building/people.mts';
import feature from './features/gtb.mts';

const building = new Building();
const showcase = idOf('Showcase House');
const elsewhere = idOf('Canal Yard');

const call = (name: string, method: string, ...args: unknown[]) => {
  const user = findByAddress(building, `${name}@brightlane.test`);
  assert.ok(user);
  // The methods get a device whose signIn and signOut do nothing.
  const caller = { building, user, device: { signIn() {}, signOut() {} } };
  // A misspelt method gives undefined instead of an error, because of the optional calls. Each
  // call has 'distech' as its first argument.
  return feature.methods?.[`gtb.${method}`]?.(caller, ['distech', ...args]);
};
const getNames = () =>
  (call('everything', 'getControllerConfigurations', showcase) as { _id: string }[]).map(({ _id }) => _id);

test('presets belong to a building, each under a name of its own', () => {
  const before = getNames();
  const preset = { _id: 'Monday meeting', globalLightIntensity: 40, settings: { hasLight: true } };
  call('everything', 'addControllerConfiguration', showcase, preset);
  // The earlier presets are taken from the answer itself, so this checks that exactly one was
  // added and that it comes last.
  assert.deepEqual(call('everything', 'getControllerConfigurations', showcase), [
    ...(call('everything', 'getControllerConfigurations', showcase) as object[]).slice(0, before.length),
    preset,
  ]);
  // A copy with the same _id is a conflict, 409, whereas a name of nothing but spaces is a bad
  // request, 400.
  assert.throws(() => call('everything', 'addControllerConfiguration', showcase, { ...preset }), { error: 409 });
  assert.throws(() => call('everything', 'addControllerConfiguration', showcase, { _id: ' ' }), { error: 400 });
  call('everything', 'removeControllerConfiguration', showcase, preset._id);
  assert.deepEqual(getNames(), before);
});

test('favourite controllers are kept once each, and nobody reaches another building’s', () => {
  // A is added twice but must come back once after B is removed.
  for (const id of ['A', 'B', 'A']) call('everything', 'addFavoriteDevice', showcase, id);
  call('everything', 'removeFavoriteDevice', showcase, 'B');
  assert.deepEqual(call('everything', 'getFavoriteDevices', showcase), ['A']);
  for (const method of ['getFavoriteDevices', 'getControllerConfigurations']) {
    // The occupant is refused in the very building where the other person is let in, and that
    // person is refused elsewhere.
    assert.throws(() => call('occupant', method, showcase), { message: 'Not allowed' });
    assert.throws(() => call('everything', method, elsewhere), { message: 'Not allowed' });
  }
});
