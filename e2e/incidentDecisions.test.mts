import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { idOf } from '../building-server/building/ids.mts';
import { incidentDetailId } from '../building-server/building/incidents/incidentOffers.mts';
import { addPhoto, type Building, openBuilding, openLink, pressLast } from './harness.mts';
import { reportIncident, yard } from './reportIncident.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

interface Place {
  name: string;
  externalId: string;
}

const manager = 'manager@brightlane.test';

/** What somebody reads of an incident; nothing where they know nothing of it. */
const readAs = async (email: string, incidentId: string) => {
  const { call } = await building.actAs(email);
  const entries = await call<{ messages: { comment: string; attachments: unknown[] }[] }[]>(
    'get-incident-history',
    incidentId,
  ).catch(() => []);
  return entries.flatMap(({ messages }) => messages);
};
const getComments = async (email: string, incidentId: string) =>
  (await readAs(email, incidentId)).map(({ comment }) => comment);

const openIncident = async (email: string, incidentId: string, condoId = yard) => {
  const page = await openLink(building, email, `incidents/detail/${incidentId}?condoId=${condoId}`);
  await page.getByText('Summary').waitFor();
  return page;
};

const press = (page: Page, name: string) => pressLast(page.getByRole('button', { name, exact: true }));
const tick = (page: Page, name: string) => page.getByRole('checkbox', { name, exact: true }).click();
const write = async (page: Page, group: string, message: string) => {
  await press(page, `Write a message: ${group}`);
  await page.getByPlaceholder('Write a message').fill(message);
  await press(page, 'Send');
  await press(page, 'Done');
  await page.getByPlaceholder('Write a message').waitFor({ state: 'detached' });
};
/** Opens what a button of the incident leads to. */
const begin = async (page: Page, name: string, title = name) => {
  await press(page, name);
  await page.getByRole('heading', { name: title, exact: true }).waitFor();
};
const waitingValidate = (page: Page) => page.getByRole('button', { name: 'Validate', exact: true, disabled: true });
/** Sends it, which leads back to the incident. */
const validate = async (page: Page, title: string) => {
  await press(page, 'Validate');
  await page.getByRole('heading', { name: title, exact: true }).waitFor({ state: 'detached' });
};
const addPerson = async (page: Page, name: string) => {
  await tick(page, 'Other');
  await page.getByText(name).click();
  await press(page, 'Done');
  await page.getByRole('button', { name: 'Add a recipient' }).waitFor();
};

test('a manager takes an incident from its report to its repair, and opens it again', async () => {
  const id = await reportIncident(await building.actAs('traveller@brightlane.test'), 'Dripping pipe');
  const page = await openIncident(manager, id);
  await begin(page, 'Validate', 'Validated incident');
  await press(page, 'Corridors and stairs');
  await press(page, 'Kitchens');
  await addPhoto(page, 'pipe.png');
  await write(page, 'Internal only', 'Not the same plumber again');
  await write(page, 'Reporter', 'We are on it');
  await press(page, 'Write a message: Reporter');
  await page.getByPlaceholder('Write a message').fill('until noon');
  await addPhoto(page, 'tap.png'); // Done takes both along
  await press(page, 'Done');
  await validate(page, 'Validated incident');
  await page.getByText('Kitchens - Hall').last().waitFor();
  const told = await readAs('traveller@brightlane.test', id);
  assert.deepEqual(
    told.map(({ comment, attachments }) => [comment, attachments.length]),
    [
      ['We are on it until noon', 2],
      ['It drips', 0],
    ],
  );

  await begin(page, 'Add an intervention');
  await tick(page, 'Other technician');
  await page.getByLabel("Add technician's name").fill('Mr Brook');
  await page.getByRole('switch', { name: /Intervention date/ }).click();
  await page.getByText('Tap to select date').click();
  const date = page.locator('input[type=datetime-local]');
  await date.fill('2020-05-04T10:00');
  await page.getByRole('alert').waitFor();
  await waitingValidate(page).waitFor(); // that is over
  await date.fill(`${new Date().getFullYear() + 1}-05-04T10:00`);
  await validate(page, 'Add an intervention');
  await page.getByRole('button', { name: 'Solved', disabled: true }).waitFor(); // somebody is still expected

  await begin(page, 'Cancel an intervention');
  await page.getByRole('checkbox', { name: /4 May \d{4}, 10:00/ }).click();
  await validate(page, 'Cancel an intervention');
  await page.getByRole('button', { name: 'Cancel an intervention' }).waitFor({ state: 'detached' });

  await begin(page, 'Solved', 'Resolved incident');
  await validate(page, 'Resolved incident');
  await begin(page, 'Reopen', 'Reopen an incident');
  await validate(page, 'Reopen an incident');
  await page.getByRole('button', { name: 'Add an intervention' }).waitFor();
});

test('a note, a quote and a refusal reach those whom they name, and nobody else', async () => {
  const reporter = await building.actAs('traveller@brightlane.test');
  const [id, refusedId] = [
    await reportIncident(reporter, 'Damp wall'),
    await reportIncident(reporter, 'Canal too wet'),
  ];
  const [named, other] = ['emma.hughes@brightlane.test', 'amir.haddad@brightlane.test'];
  const page = await openIncident(manager, id);
  await begin(page, 'Validate', 'Validated incident');
  await validate(page, 'Validated incident');

  await begin(page, 'Add a note');
  await addPerson(page, 'Emma Hughes');
  await write(page, 'Other', 'Please move your shelf');
  await validate(page, 'Add a note');
  await begin(page, 'Add a quote');
  await tick(page, 'Internal only');
  await waitingValidate(page).waitFor(); // it is for nobody
  await write(page, 'Reporter', 'It costs 200 pounds');
  await validate(page, 'Add a quote');
  assert.deepEqual(await getComments(named, id), ['Please move your shelf', 'It drips']);
  assert.deepEqual(await getComments(other, id), []);
  assert.ok((await getComments('traveller@brightlane.test', id)).includes('It costs 200 pounds'));

  const refusing = await openIncident(manager, refusedId);
  await begin(refusing, 'Reject', 'Rejected incident');
  await write(refusing, 'All users with role: Occupant', 'Canals are wet');
  await validate(refusing, 'Rejected incident');
  await refusing.getByRole('button', { name: 'Reopen' }).waitFor();
  assert.ok((await getComments(other, refusedId)).includes('Canals are wet'));
});

test('a decision that the server refuses stays as it was written', async () => {
  const id = await reportIncident(await building.actAs('traveller@brightlane.test'), 'Puddle');
  const page = await openIncident(manager, id);
  await begin(page, 'Validate', 'Validated incident');
  await page.getByLabel('Incident title').fill('Large puddle');
  const { call } = await building.actAs('portfolio@brightlane.test');
  // Somebody else was faster: the server refuses the step.
  const share = { intern: { state: true, comment: '', files: [] } };
  await call('cancelIncident', id, { share });
  await press(page, 'Validate');
  await page.getByText(/^This has changed/).waitFor();
  await press(page, 'OK');
  assert.equal(await page.getByLabel('Incident title').inputValue(), 'Large puddle');
  assert.ok(await page.getByRole('button', { name: 'Validate', exact: true }).last().isEnabled());
});

test('where a maintenance system knows the rooms, the manager chooses another one', async () => {
  const house = idOf('Showcase House');
  const reporter = await building.actAs('everything@brightlane.test');
  const { call } = reporter;
  const [wing] = await call<Record<string, string>[]>('get-incident-area', house);
  const area = wing?.['external-id'];
  const floors = await call<Place[]>('incidentInfo.getFloorByBuildingId', 'maintenance', house, area);
  const floor = floors[1];
  const rooms = await call<Place[]>('incidentInfo.getRoomByFloorId', 'maintenance', house, floor?.externalId, area);
  const [room, other] = rooms;
  assert.ok(floor && room && other);
  const info = {
    type: incidentDetailId('heating', house),
    zone: wing?._id,
    place: 'spacenum',
    floor,
    room,
    location: `${floor.name} - ${room.name}`,
    locationID: room.externalId,
  };
  const id = await reportIncident(reporter, 'Cold feet', info, house, true);

  const page = await openIncident(manager, id, house);
  await begin(page, 'Validate', 'Validated incident');
  await press(page, `Location ${room.name}`);
  await page.getByRole('radio', { name: other.name }).click();
  await page.getByRole('button', { name: `Location ${other.name}` }).waitFor();
  await validate(page, 'Validated incident');
  await page.getByText(`${floor.name} - ${other.name}`).last().waitFor();

  // The next step doesn't show the place, so nothing that is pressed there takes it away.
  const zone = wing?.['value-en'] ?? '';
  await begin(page, 'Solved', 'Resolved incident');
  await begin(page, zone, 'Zone');
  await press(page, zone);
  await page.getByRole('heading', { name: 'Zone', exact: true }).waitFor({ state: 'detached' });
  await validate(page, 'Resolved incident');
  await page.getByText(`${floor.name} - ${other.name}`).last().waitFor();
});

test('somebody’s own office stays where it is, though the maintenance system doesn’t list it', async () => {
  const house = idOf('Showcase House');
  const place = {
    place: 'office',
    floor: { name: 'Floor 1', externalId: 'own floor' },
    room: { name: 'Room 1.7', externalId: 'own room' },
    location: 'Floor 1 - Room 1.7',
  };
  const reporter = await building.actAs('everything@brightlane.test');
  const page = await openIncident(manager, await reportIncident(reporter, 'Cold desk', place, house, true), house);
  await begin(page, 'Validate', 'Validated incident');
  await page.getByText('Room 1.7', { exact: true }).waitFor();
  await validate(page, 'Validated incident');
  await page.getByText('Floor 1 - Room 1.7').last().waitFor();
});

test('an occupant writes to the managers about an incident, which begins a conversation', async () => {
  const traveller = 'traveller@brightlane.test';
  const id = await reportIncident(await building.actAs(traveller), 'Noisy pump');
  const page = await openLink(building, traveller, `incidents/detail/${id}?condoId=${yard}`);
  await press(page, 'Contact manager');
  await addPhoto(page, 'pump.png');
  await page.getByLabel('Your message').fill('It sings at night');
  await press(page, 'Validate');
  await page.getByText('It sings at night').waitFor();
  await page.getByPlaceholder('Write a message').waitFor();
});

test('who may only see an incident can reopen it, and the server refuses the rest', async () => {
  const id = await reportIncident(await building.actAs('traveller@brightlane.test'), 'Cold tap');
  const page = await openIncident('assistant@brightlane.test', id);
  await page.getByText('History').waitFor();
  assert.equal(await page.getByRole('button', { name: /^(Validate|Reject)$/ }).count(), 0);
  const { call } = await building.actAs('assistant@brightlane.test');
  const share = { intern: { state: true, comment: '', files: [] } };
  for (const method of ['validIncident', 'cancelIncident']) await assert.rejects(call(method, id, { share }, -1));

  await (await building.actAs(manager)).call('cancelIncident', id, { share });
  await begin(page, 'Reopen', 'Reopen an incident');
  await validate(page, 'Reopen an incident');
  await page.getByText('To process', { exact: true }).waitFor();
  assert.equal(await page.getByRole('button', { name: 'Add a note' }).count(), 0);
});

test('a manager who corrects what is broken can send the report as it stands', async () => {
  const page = await openLink(building, manager, `incidents/toValidate?condoId=${idOf('Showcase House')}`);
  await press(page, 'Report an incident');
  const choose = async (...names: string[]) => {
    for (const name of names) await page.getByRole('radio', { name }).click();
  };
  await choose('Incident', 'Light', 'Normal', 'East wing');
  await page.getByLabel('Short description').fill('Cold ramp');
  await page.getByLabel("Problem's details").fill('The snow stays');
  await tick(page, 'All users');
  await choose('Heating and air', 'Elsewhere', 'East wing');
  await page.getByRole('button', { name: 'Floor' }).click();
  await page.getByText('First floor', { exact: true }).click();
  await page.getByRole('checkbox', { name: 'All users', exact: true, checked: true }).waitFor();
  await press(page, 'Send the request');
  await page.getByText('East wing - First floor').waitFor();
});

test('a manager reports an incident for one role, and puts a colleague in charge', async () => {
  const page = await openLink(building, manager, `incidents/toValidate?condoId=${yard}`);
  await press(page, 'Report an incident');
  for (const choice of ['Incident', 'Light', 'Urgent', 'Car park'])
    await page.getByRole('radio', { name: choice }).click();
  await page.getByLabel('Location').fill('Ramp');
  await page.getByLabel('Short description').fill('Dark ramp');
  await page.getByLabel("Problem's details").fill('Nobody sees the kerb');
  await page.getByRole('button', { name: /^Assign to/ }).click();
  await page.getByRole('checkbox', { name: 'Grace Njoroge' }).click();
  await page.getByRole('button', { name: 'Assign to Grace Njoroge' }).waitFor();
  await tick(page, 'Internal only');
  await page.getByRole('button', { name: 'Send the request', disabled: true }).waitFor(); // it is for nobody
  await write(page, 'All users with role: Contractor', 'Bring a lamp');
  await press(page, 'Send the request');
  await page.getByText('Car park - Ramp').last().waitFor();
  await page.getByRole('button', { name: 'Assigned to Grace Njoroge' }).waitFor();
  await page.getByText('History').click();
  await page.getByText('Bring a lamp').waitFor();
});
