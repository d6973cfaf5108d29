import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page, Request } from 'playwright-core';
import { addPhoto, type Building, goBack, openBuilding, openService } from './harness.mts';
import { writeTicket } from './writeTicket.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const [occupant, student, manager] = ['occupant', 'student', 'manager'].map((name) => `${name}@brightlane.test`);

const field = (page: Page, name: string) => page.getByRole('button', { name: new RegExp(`^${name}( \\*)?(?!:)\\b`) });
const choose = async (page: Page, name: string, value: string, role: 'radio' | 'checkbox' = 'radio') => {
  await field(page, name).last().click();
  const option = page.getByRole(role, { name: value });
  await option.click();
  await option.waitFor({ state: 'detached' });
};
const shows = (page: Page, name: string, value: string) => field(page, name).filter({ hasText: value }).waitFor();
const submit = (page: Page) => page.getByRole('button', { name: 'Submit' });
const ticket = (page: Page, title: string) =>
  page.getByTestId('scroll-view-request-center').getByRole('button', { name: title });

const openList = (email = '') => openService(building, email, email === manager ? 'Request Center' : 'My Requests');
const begin = async (page: Page, category: string) => {
  await page.getByRole('button', { name: 'New request' }).click();
  await choose(page, 'Category', category);
};
const openDetails = async (page: Page, title: string) => {
  await ticket(page, title).click();
  await page.getByRole('tab', { name: 'Details' }).click();
  await field(page, 'Category').waitFor();
};

test('a request says what its category demands before it can be sent, and brings its photo along', async () => {
  const page = await openList(occupant);
  await begin(page, 'Heating');
  await page.getByLabel('Title').fill('Cold feet');
  await choose(page, 'Sub-building', 'East wing');
  await choose(page, 'Floor', '1 - First floor');
  assert.ok(await submit(page).isDisabled());
  await choose(page, 'Sub-category', 'Too cold');
  await addPhoto(page, 'radiator.png');
  await submit(page).click();

  await openDetails(page, 'Cold feet');
  await shows(page, 'Sub-category', 'Too cold');
  await shows(page, 'Floor', '1 - First floor');
  assert.ok(await field(page, 'Category').isDisabled());
  await page.getByRole('tab', { name: 'Overview' }).click();
  await page.getByRole('button', { name: 'radiator.png' }).waitFor();
  await page.getByText('This attachment will be automatically deleted 30 days after').waitFor();
  assert.deepEqual(building.faults, []);
});

test('where the building has no parts the place is typed; students answer for a visit, and aren’t asked how urgent it is', async () => {
  const page = await openList(student);
  await begin(page, 'Plumbing');
  await page.getByLabel('Title').fill('The tap drips');
  assert.equal(await field(page, 'Priority').count(), 0);
  await shows(page, 'Intervention consent', 'No');
  await field(page, 'Intervention consent').click();
  await page.getByText('the technician may come in while you are away').waitFor();
  await page.getByRole('radio', { name: 'Yes' }).click();
  assert.ok(await submit(page).isDisabled());
  await page.getByLabel('Location').fill('Shared kitchen');
  await submit(page).click();

  await openDetails(page, 'The tap drips');
  await shows(page, 'Intervention consent', 'Yes');
  assert.equal(await page.getByLabel('Location').inputValue(), 'Shared kitchen');
  assert.deepEqual(building.faults, []);
});

test('a request is in the list, though its author went back there before it was sent', async () => {
  const page = await openList(occupant);
  await begin(page, 'Lighting');
  await page.getByLabel('Title').fill('Late light');
  const isAbout = (request: Request, operation: string) => Boolean(request.postData()?.includes(operation));
  const { promise: hasLeft, resolve: leave } = Promise.withResolvers<void>();
  await page.route(/graphql/, async (route) => {
    if (isAbout(route.request(), 'CreateRequestTicket')) await hasLeft;
    await route.continue();
  });
  const sending = page.waitForRequest((request) => isAbout(request, 'CreateRequestTicket'));
  await submit(page).click();
  await sending;
  const reading = page.waitForResponse((response) => isAbout(response.request(), 'GetRequestCenterTicketList'));
  await goBack(page);
  await (await reading).finished();
  leave();
  await ticket(page, 'Late light').waitFor();
});

test('managers hand a request on, and another category asks for the floor that it demands', async () => {
  await writeTicket(building, `${occupant}`, { title: 'It hums', category: 'Network' });
  const page = await openList(manager);
  await openDetails(page, 'It hums');
  await choose(page, 'Status', 'Pending');
  await shows(page, 'Status', 'Pending');
  await choose(page, 'Assigned to', 'Marion Keller', 'checkbox');
  await shows(page, 'Assigned to', 'Marion');
  await field(page, 'Watchers').click();
  await page.getByRole('checkbox', { name: 'All users' }).click();
  await page.getByRole('button', { name: 'Apply' }).click();
  await shows(page, 'Watchers', 'All users');

  await choose(page, 'Category', 'Heating');
  const confirm = page.getByRole('button', { name: 'Confirm' });
  await choose(page, 'Sub-category', 'Too warm');
  await choose(page, 'Sub-building', 'East wing');
  assert.ok(await confirm.isDisabled());
  await choose(page, 'Floor', '1 - First floor');
  await confirm.click();
  await shows(page, 'Category', 'Heating');
  await shows(page, 'Sub-category', 'Too warm');
  await choose(page, 'Category', 'Lighting');
  await shows(page, 'Category', 'Lighting');
  await field(page, 'Sub-category').waitFor({ state: 'detached' });
  await shows(page, 'Floor', '1 - First floor');

  await page.getByRole('tab', { name: 'Overview' }).click();
  for (const change of ['"New" to "Pending"', 'assigned this request to Marion Keller', '"Network" to "Heating"']) {
    await page.getByText(change).waitFor();
  }
  assert.deepEqual(building.faults, []);
});

test('with the server gone a request stays as it was typed, and a field shows what its ticket has', async () => {
  const [author, desk] = await Promise.all([openList(occupant), openList(manager)]);
  await begin(author, 'Network');
  await author.getByLabel('Title').fill('No network');
  await openDetails(desk, 'Coffee on the carpet');
  await field(desk, 'Priority').click();
  await building.stop();
  await desk.getByRole('radio', { name: 'Very high' }).click();
  await desk.getByText(/^There was no confirmation/).waitFor();
  await shows(desk, 'Priority', 'Normal');
  await submit(author).click();
  await author.getByRole('alertdialog', { name: 'Not sent' }).getByRole('button').click();
  assert.equal(await author.getByLabel('Title').inputValue(), 'No network');

  await building.start();
  await submit(author).click();
  await ticket(author, 'No network').waitFor();
  await choose(desk, 'Priority', 'Very high');
  await shows(desk, 'Priority', 'Very high');
});
