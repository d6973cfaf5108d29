/*
 * Tries out signing in, resuming, resetting a password and accepting an invitation, over a real
 * connection to a local building. The building is opened once for all tests, while each test gets
 * a fresh device that starts signed out. Changes to people therefore last: the traveller keeps the
 * new password after the reset test.
 */
import assert from 'node:assert/strict';
import { after, afterEach, before, beforeEach, test } from 'node:test';
import { letters } from '../../building/letters.mts';
import { openLocalBuilding } from '../../localBuilding.mts';
import { connectDevice, type Device, type Login } from '../testDevice.mts';

let local: Awaited<ReturnType<typeof openLocalBuilding>>;
let device: Device;
before(async () => {
  local = await openLocalBuilding();
});
beforeEach(async () => {
  device = await connectDevice(local.port);
});
afterEach(() => device.disconnect());
after(() => local.close());

/**
 * The id of a letter serves as the token in its link. This takes the last in the list, so it has
 * to be read right after the letter was sent.
 */
const newestLetter = () => local.building.list(letters).at(-1)?._id ?? '';

test('a refused password login says why', async () => {
  const cases = [
    ['occupant@brightlane.test', 'wrong', 'Incorrect password'],
    ['nobody@brightlane.test', 'building', 'User not found'],
    ['invited@brightlane.test', 'building', 'Your account is not activated yet'],
  ] as const;
  for (const [email, password, reason] of cases) {
    await assert.rejects(device.signIn(email, password), { error: 403, reason });
  }
  // A request that fits none of the known shapes is a 400, unlike the 403 of a refused login.
  await assert.rejects(device.call('login', { password: 'building' }), { error: 400 });
});

test('a token is good after a restart of the building, until it is signed out', async () => {
  const { token } = await device.signIn('occupant@brightlane.test');
  // A second building opened beside the first stands for the restart. The token comes from the
  // first, so resuming works only if the session is kept somewhere both can read.
  const restarted = await openLocalBuilding();
  const sameDevice = await connectDevice(restarted.port);
  assert.equal((await sameDevice.call<Login>('login', { resume: token })).token, token);

  await sameDevice.call('logout');
  // The device held its own user's record while signed in, and signing out must take it away.
  assert.deepEqual(sameDevice.held('users'), []);
  await assert.rejects(sameDevice.call('login', { resume: token }), { error: 403 });
  await sameDevice.disconnect();
  await restarted.close();
});

test('a forgotten password is replaced through a link that works once', async () => {
  const email = 'traveller@brightlane.test';
  await assert.rejects(device.call('forgotPasswordSec', { email: 'nobody@brightlane.test' }), {
    error: 403,
    reason: 'User not found',
  });
  await device.call('forgotPasswordSec', { email });
  const link = newestLetter();
  assert.equal(await device.call('isResetTokenActive', link), true);
  await device.call('resetPasswordSec', link, 'Building!');
  // The link has to be spent by the first reset, which is checked twice: by asking, and by trying
  // another password with it.
  assert.equal(await device.call('isResetTokenActive', link), false);
  await assert.rejects(device.call('resetPasswordSec', link, 'Another!'), { error: 403 });
  // Without a second argument signIn uses the usual test password, which worked before the reset
  // and must now fail.
  await assert.rejects(device.signIn(email), { reason: 'Incorrect password' });
  await device.signIn(email, 'Building!');
});

test('an invited person chooses a password and signs in with it', async () => {
  // The invitation is already there when the building opens, so it is found by its kind and not as
  // the newest letter.
  const invitation = local.building.list(letters).find(({ kind }) => kind === 'invitation')?._id ?? '';
  const { userId } = await device.call<{ userId: string }>('validToken', invitation);
  const chosen = { userId, pwd: 'Building1!', token: invitation };
  // The answer holds the address and password to sign in with, so the test uses these instead of
  // its own copy.
  const { email, pwd } = await device.call<{ email: string; pwd: string }>('setPasswordForOccupant', chosen);
  await device.signIn(email, pwd);
  // A used invitation gives undefined and no error, unlike a used reset link.
  assert.equal(await device.call('validToken', invitation), undefined);
});
