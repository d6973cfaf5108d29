/*
 * Plays through signing up and living in a building, with devices that talk to a local building
 * over its port. Each test opens its own building, so the accounts and preferences that it changes
 * don't reach the other. Within a test the order matters, since later steps rely on what earlier
 * ones stored.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { proveHumanity } from '../../building/captcha.mts';
import { idOf } from '../../building/ids.mts';
import { openLocalBuilding } from '../../localBuilding.mts';
import { connectDevice } from '../testDevice.mts';

/**
 * Ids are worked out from the buildings' names, so the tests needn't know them.
 */
const lyon = idOf('Quai Lumière');
const leeds = idOf('Weaver Court');

test('newcomers wait for a manager, or know the code; proofs, codes and addresses are checked', async (context) => {
  const local = await openLocalBuilding();
  // Registered as soon as the building is open, so that it is closed even if a later assertion
  // fails.
  context.after(() => local.close());
  const device = await connectDevice(local.port);
  context.after(() => device.disconnect());
  const newcomer = {
    firstname: 'Ada',
    lastname: 'Voss',
    email: 'ada@brightlane.test',
    password: 'Looms4ever',
    lang: 'en',
  };
  const proof = proveHumanity();
  // Each attempt starts from the same newcomer and changes only what it is about. Unless another
  // proof is given, all of them show the same one.
  const signUp = (given: object, shown = proof) => device.call('create-new-user', { ...newcomer, ...given }, shown);

  await assert.rejects(signUp({ buildingId: lyon }, 'a robot'));
  // The capital letter matters: the address has to count as taken however it is written.
  await assert.rejects(signUp({ buildingId: lyon, email: 'Occupant@brightlane.test' }), {
    reason: 'Email already exists.',
  });
  await assert.rejects(signUp({ signupCode: 'NOPE' }), { reason: 'unknown_signup_code' });
  // The proof still works here although earlier attempts showed it, so a refused sign-up mustn't
  // use it up. Without a code the account is made but can't sign in yet.
  assert.deepEqual(await signUp({ buildingId: lyon }), { canLogin: false, validateEmail: true });
  // The text is the message shown if the call goes through, not the error that is expected.
  await assert.rejects(signUp({ email: 'bob@brightlane.test' }), 'a proof makes one account');
  // Needs a fresh proof, as the first has made its account. The code stands in for a building id.
  assert.deepEqual(await signUp({ email: 'eve@brightlane.test', signupCode: 'WEAVER9' }, proveHumanity()), {
    canLogin: true,
    validateEmail: false,
  });

  const { id } = await device.signIn('eve@brightlane.test', 'Looms4ever');
  // No building was named at sign-up, so this one can only come from the code.
  assert.deepEqual(device.held('users').find((user) => user.id === id)?.condos, [leeds]);
});

test('a building lists what its occupants tell, finds those who want it, and shows papers to whom they concern', async (context) => {
  const local = await openLocalBuilding();
  context.after(() => local.close());
  const [occupant, manager] = await Promise.all([connectDevice(local.port), connectDevice(local.port)]);
  context.after(() => Promise.all([occupant.disconnect(), manager.disconnect()]));
  const [{ id }, { id: managerId }] = [
    await occupant.signIn('traveller@brightlane.test'),
    await manager.signIn('manager@brightlane.test'),
  ];

  // Has to come before the manager subscribes: with messagerie off in this building, the
  // messenger's list must leave the occupant out.
  await occupant.call('changeMyResidentPreferences', lyon, { messagerie: false });
  const list = { condoId: lyon, pageNumber: 0, id: 1, filterCriteria: { type: 'messenger', name: 'Marchetti' } };
  await manager.subscribe('condo-users', list);
  assert.equal(manager.held('bd-users').length, 0);

  const info = { company: null, door: '12', floor: '3', office: 'Left of the lift' };
  await manager.call('saveOccupantBuildingInfo', lyon, info, id);
  // The same call the other way round: an occupant may not write a manager's details.
  await assert.rejects(occupant.call('saveOccupantBuildingInfo', lyon, info, managerId));
  await occupant.subscribe('old-data');
  const [resident] = occupant.held('residents') as unknown as { condos: { condoId: string; userInfo: object }[] }[];
  const { userInfo } = resident?.condos.find(({ condoId }) => condoId === lyon) ?? {};
  // Door and floor come back as porte and etage, and the null company is kept as null.
  assert.deepEqual(userInfo, { company: null, porte: '12', etage: '3', office: 'Left of the lift' });

  // The manager looks up the link, then the occupant it concerns opens it. Further down, the same
  // link is refused to a neighbour, so knowing it isn't enough.
  const [paper] = await manager.call<{ fileLink: string }[]>('get-ged-user-documents', lyon, id);
  assert.ok(await occupant.call('get-ged-document-data', lyon, id, paper?.fileLink));
  const neighbour = await connectDevice(local.port);
  context.after(() => neighbour.disconnect());
  await neighbour.signIn('coordinator@brightlane.test');
  await assert.rejects(neighbour.call('get-ged-document-data', lyon, id, paper?.fileLink));

  // All rights in London, hardly any in Manchester.
  const assistant = await connectDevice(local.port);
  context.after(() => assistant.disconnect());
  await assistant.signIn('assistant@brightlane.test');
  // This call and the next differ only in the building, so success and refusal hang on that alone.
  await assistant.call('saveOccupantBuildingInfo', idOf('Brightlane House'), info, id);
  await assert.rejects(assistant.call('saveOccupantBuildingInfo', idOf('Canal Yard'), info, id));
});
