/*
 * Drives the contact form in a real page, against one building that the hooks open before the
 * tests and close after them. Small helpers split the form into steps: radios are chosen in order,
 * texts are filled in, and sending includes accepting the reminder that follows. One more helper
 * chains these into a complete question and waits for the conversation that shows it. The tests
 * reach the form from different screens and check where it leads. The last one stops the server
 * halfway and has to start it again before it can go on.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import {
  addPhoto,
  type Building,
  goBack,
  openBuilding,
  openService,
  openSignedIn,
  pageAddress,
  pressLast,
} from './harness.mts';

/**
 * Assigned by the before hook, so it may be read only inside tests and helpers that run after it,
 * never while the module loads.
 */
let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

/**
 * The names are taken by position: the order on the left has to match the order of the list.
 */
const [everything, student, occupant] = ['everything', 'student', 'occupant'].map((name) => `${name}@brightlane.test`);

/**
 * Presses the answers one after another, because an answer can bring up the group that holds the
 * next one, as 'A room' does for 'East wing'. Each click waits for its radio to appear, so the
 * order of the names has to be the order in which the form asks.
 */
const choose = async (page: Page, ...names: string[]) => {
  for (const name of names) await page.getByRole('radio', { name, exact: true }).click();
};
/**
 * The location is optional because the form has a text field for it only with some places; with
 * others it is picked from a list or taken from the profile.
 */
const describe = async (page: Page, title: string, location?: string) => {
  if (location) await page.getByLabel('Location').fill(location);
  await page.getByLabel('Short description').fill(title);
  await page.getByLabel("Problem's details").fill('Since this morning');
};
/**
 * Looked up anew at each use, so the same helper can press the button and also count that there is
 * none.
 */
const sendButton = (page: Page) => page.getByRole('button', { name: 'Send the request' });
/** Sends the form, and lets the managers be reminded. */
const send = async (page: Page) => {
  await sendButton(page).click();
  // Pressing the button isn't enough: the form first asks about the reminder, and this click waits
  // for that dialog.
  await page.getByRole('alertdialog', { name: 'Automatic reminder' }).getByRole('button', { name: 'Accept' }).click();
};
const awaitScreen = (page: Page, name: string) => page.getByRole('heading', { name, exact: true }).waitFor();
const closeForm = (page: Page) => page.getByRole('heading', { name: 'Contact form' }).waitFor({ state: 'detached' });

/** Asks the managers something in the form that is open. */
const ask = async (page: Page, question: string) => {
  await choose(page, 'Question', 'Normal');
  await page.getByRole('button', { name: 'Detail' }).last().click();
  await page.getByText('Opening hours', { exact: true }).click();
  await page.getByLabel("Problem's details").fill(question);
  await send(page);
  // The form has to be gone first, so that the question is then looked for on the screen that
  // follows.
  await closeForm(page);
  await page.getByText(question).last().waitFor();
};

test('what the maintenance system repairs is reported with its floor and room', async () => {
  const page = await openService(building, `${everything}`, 'Incidents');
  await page.getByRole('button', { name: 'Report an incident' }).click();
  await choose(page, 'Incident', 'Heating and air', 'Normal', 'A room', 'East wing');
  await page.getByRole('button', { name: 'Floor' }).click();
  await page.getByText('First floor', { exact: true }).click();
  await page.getByRole('button', { name: 'Location' }).click();
  await page.getByText('Kitchen', { exact: true }).click();
  await describe(page, 'Cold radiator');
  // Another kind of damage asks for its own places, and keeps what was written.
  await choose(page, 'Water');
  // The new kind has dropped the place chosen before, so the form is incomplete and offers no
  // button at all, not even a disabled one.
  assert.equal(await sendButton(page).count(), 0);
  await choose(page, 'My office');
  // 'My office' needs no floor or room, so the rest of the form is back at once, with the title
  // written for the radiator.
  assert.equal(await page.getByLabel('Short description').inputValue(), 'Cold radiator');
  await choose(page, 'A room', 'East wing');
  // Floor and room are picked a second time because the earlier picks went with the change of
  // place.
  await page.getByRole('button', { name: 'Floor' }).click();
  await page.getByText('First floor', { exact: true }).click();
  await page.getByRole('button', { name: 'Location' }).click();
  await page.getByText('Kitchen', { exact: true }).click();
  await send(page);
  await awaitScreen(page, 'Incident details');
  // The two picks are shown joined: 'First floor' and 'Kitchen' become 'First floor - Kitchen'.
  await page.getByText('First floor - Kitchen').waitFor();
});

test('a student agrees to a visit, from a notification whose form the incident replaces', async () => {
  const page = await openSignedIn(building, `${student}`);
  // The home screen has to be there before the event is sent, since a DOM event isn't kept for
  // listeners that are added later.
  await page.getByTestId('incident-button').waitFor();
  await page.evaluate(() => {
    dispatchEvent(new CustomEvent('push', { detail: { data: { type: 'incident-contact' }, isOpened: true } }));
  });
  await choose(page, 'Incident', 'Water', 'Urgent', 'My room');
  await page.getByText('The location is taken from your profile').waitFor();
  // count() doesn't wait, so the text about the profile is awaited first; otherwise a form not yet
  // drawn would pass too.
  assert.equal(await page.getByLabel('Phone number').count(), 0, 'the profile has one');
  await describe(page, 'Wet carpet');
  await choose(page, 'No');
  await send(page);
  await awaitScreen(page, 'Incident details');
  await page.getByText('Private', { exact: true }).waitFor();
  // One step back leads to the list with its report button. If the form were still in the history,
  // it would show up here instead.
  await page.getByRole('button', { name: 'Back' }).click();
  await page.getByRole('button', { name: 'Report an incident' }).waitFor();
});

test('a request opens its conversation: from the home screen, a manager’s card, the recipients of a message', async () => {
  const page = await openSignedIn(building, `${student}`);
  await page.getByTestId('incident-button').click();
  await ask(page, 'When does the laundry close?');

  await page.getByRole('button', { name: 'Back' }).click();
  await page.getByText('Run along the water').first().click();
  await page.getByText('9 people are going').waitFor();
  await pressLast(page.getByRole('button', { name: 'Ingrid Falk' })); // not on the home screen beneath
  await page.getByRole('button', { name: 'Send a message' }).click();
  await ask(page, 'Where do we meet?');

  await page.getByRole('button', { name: 'Back' }).click();
  await page.getByRole('button', { name: 'Create a new conversation' }).click();
  await page.getByText('Abena Darko').waitFor();
  await page.getByText('Managers', { exact: true }).last().click();
  await page.getByRole('button', { name: 'Next' }).click();
  await ask(page, 'Is there a lift?');
  // The helper only waits for the form to go; the choice of recipients that led to it has to leave
  // the history as well.
  await page.getByRole('heading', { name: 'Recipients' }).waitFor({ state: 'detached' });
});

test('who may not see a screen can write to the managers from there', async () => {
  const page = await openSignedIn(building, `${occupant}`);
  // The tab shows that signing in is complete, so the address can be opened directly afterwards.
  await page.getByRole('tab', { name: 'Menu' }).waitFor();
  await page.goto(`${pageAddress}incidents`);
  await page.getByRole('button', { name: 'Contact the manager' }).click();
  // Awaited before the count below, which would also be 0 while the form is still loading.
  await page.getByRole('radio', { name: 'Question', exact: true }).waitFor();
  assert.equal(await page.getByRole('radio', { name: 'Incident', exact: true }).count(), 0);
  await ask(page, 'May I see the incidents?');
  // Checked here, before the next test takes the server away on purpose.
  assert.deepEqual(building.faults, []);
});

test('an incident with its photo outlives a server that is gone, and is there once', async () => {
  const page = await openService(building, `${everything}`, 'Incidents');
  await page.getByRole('button', { name: 'Report an incident' }).click();
  await choose(page, 'Incident', 'Light', 'Normal', 'Elsewhere', 'East wing');
  const phone = page.getByLabel('Phone number');
  await phone.fill('7400 123456');
  // Changing the place redraws the part of the form with the phone number, which must keep what
  // was typed.
  await choose(page, 'Shared area', 'East wing');
  // One character may stand between the groups, so both '7400 123456' and '7400 123 456' pass.
  assert.match(await phone.inputValue(), /^7400.?123.?456$/, 'not the one of the profile again');
  await describe(page, 'Dark staircase', 'Between the floors');
  await addPhoto(page, 'stairs.png');

  // Stopped only once the form is complete with its photo, so that nothing but the sending can
  // fail.
  await building.stop();
  await send(page);
  const alert = page.getByRole('alertdialog');
  const error = page.getByText('An error has occurred');
  // Either the dialog or the error text can come first; first() is needed because both may be
  // there at once, and a locator that finds two elements fails.
  await alert.or(error).first().waitFor();
  if (await alert.isVisible()) await alert.getByRole('button').click(); // names the file
  await error.waitFor();
  // Started only after the error has been seen, so the first attempt is over before the second can
  // succeed.
  await building.start();
  assert.equal(await page.getByLabel('Short description').inputValue(), 'Dark staircase');
  await page.getByRole('listitem', { name: 'stairs.png' }).waitFor();

  await send(page);
  await awaitScreen(page, 'Incident details');
  await closeForm(page);
  await page.getByText('Dark staircase').last().waitFor();
  await page.getByRole('button', { name: 'stairs.png' }).waitFor();
  await goBack(page);
  await page.getByText('Dark staircase').first().waitFor();
  // Exactly one row: the failed attempt must not have left an incident of its own. The wait above
  // makes sure that the list is drawn before it is counted.
  assert.equal(await page.getByText('Dark staircase').count(), 1);
});
