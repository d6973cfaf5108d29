/*
 * Drives the guest invitation form in a browser and checks the result both in the list on the page
 * and in what the building has stored. The tests share one building, opened before them and closed
 * at the end, so each invites a guest with a different surname to keep its visits apart. The
 * helpers fill fields and wait for headings or rows, because the page changes some time after a
 * press. Two tests invite through the three-step form, one of them with answers getting lost, and
 * the last uses the two-step form.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { dayAfter } from '../building-server/building/days.mts';
import { idOf } from '../building-server/building/ids.mts';
import { addPhoto, type Building, menu, openBuilding, openService, openSignedIn, pressLast } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const home = idOf('Brightlane House');
const occupant = 'occupant@brightlane.test';
/**
 * The Swedish locale writes a day as year-month-day, the form that dayAfter and the split calls
 * work with. The time zone is fixed so that "today" doesn't depend on the machine running the
 * test.
 */
const tomorrow = dayAfter(new Date().toLocaleDateString('sv', { timeZone: 'Europe/London' }), 1);
/**
 * Turns year-month-day into day/month/year, the way the list shows it.
 */
const write = (day: string) => day.split('-').reverse().join('/');

const press = (page: Page, name: string | RegExp) => pressLast(page.getByRole('button', { name }));
/**
 * The field is a button whose name starts with its label, and pressing it brings up the textbox.
 * Escape closes that again, so the next press reaches the form. The label goes into a pattern
 * unescaped and so must hold no special characters.
 */
const setField = async (page: Page, name: string, value: string) => {
  await press(page, new RegExp(`^${name}`));
  await page.getByRole('textbox', { name, exact: true }).fill(value);
  await page.keyboard.press('Escape');
};
const awaitStep = (page: Page, step: number) =>
  page.getByRole('heading', { name: `Add a guest - ${step}/3`, exact: true }).waitFor();

/** Begins the invitation of somebody new, above a list that only shows their visits. */
const beginInvitation = async (firstname: string, lastname: string) => {
  const page = await openService(building, occupant, 'Guests');
  // Searching for the surname first, and waiting for "No results", shows that this guest has no
  // visits yet. Rows read later under the same search then come from this test.
  await page.getByTestId('search-bar-id').first().fill(lastname);
  await page.getByText('No results').first().waitFor();
  await press(page, 'Add a guest');
  await press(page, 'New guest');
  await awaitStep(page, 1);
  await page.getByLabel('First name').fill(firstname);
  await page.getByLabel('Last name').fill(lastname);
  await page.getByLabel('Email').last().fill(`${firstname}@guests.test`);
  return page;
};

/** The days and hours that the list shows for a guest. */
const readRows = async (page: Page, name: string, count: number) => {
  const rows = page.getByRole('button', { name: new RegExp(`^${name}`) });
  // Waits until there are at least count rows. Surplus rows are returned as well, so a comparison
  // with the expected list still fails on them.
  await rows.nth(count - 1).waitFor();
  return (await rows.allInnerTexts()).map((text) => text.split('\n').slice(1, 3));
};

interface StoredVisit {
  guest: { lastname: string; avatar: { name: string } | null };
  documents: { name: string }[];
  reason: string | null;
}
/** What the building has kept. */
const findVisits = async (lastname: string) => {
  const { ask } = await building.actAs(occupant);
  // The query works by month, so this looks at the month of tomorrow. Later days of a weekly visit
  // may fall in the next month and be absent here.
  const [year, month] = tomorrow.split('-').map(Number);
  const { list } = await ask<{ list: { items: StoredVisit[] } }>(
    `query ($in: ID!, $year: Int!, $month: Int!) { list: getListOfVisits(condoId: $in, year: $year, month: $month) {
      items { guest { lastname avatar { name } } documents { name } reason } } }`,
    { in: home, year, month },
  );
  // The month also holds visits of other guests, so the surname picks out those of one test.
  return list.items.filter(({ guest }) => guest.lastname === lastname);
};

test('somebody new is invited every week, with photo and documents; one of the days gets other hours', async () => {
  const page = await beginInvitation('Zara', 'Quill');
  await addPhoto(page, 'zara.png', 'Photo');
  await press(page, 'Next');

  await awaitStep(page, 2);
  await setField(page, 'Date', tomorrow);
  await setField(page, 'Arrival time', '09:30');
  await setField(page, 'Departure time', '11:00');
  await press(page, /^Recurring visit/);
  await page.getByRole('radio', { name: 'Weekly' }).click();
  // The end date counts as a visit day: 21 days after the first one, a weekly visit falls on days
  // 0, 7, 14 and 21, which makes the four rows expected below.
  await setField(page, 'End date', dayAfter(tomorrow, 21));
  await press(page, 'Confirm');
  await page.getByRole('switch', { name: 'Parking' }).click();
  await page.getByRole('button', { name: 'Next', disabled: true }).waitFor(); // the plate is missing
  await page.getByLabel('Number plate').fill('BL26 ZQL');
  await press(page, 'Next');

  await awaitStep(page, 3);
  assert.equal(await page.getByRole('switch', { name: 'House rules' }).isDisabled(), true, 'the rules may be left out');
  await page.getByRole('switch', { name: 'How to find us' }).click();
  await addPhoto(page, 'plan.png', 'Other documents');
  await press(page, 'Invite the guest');
  await page.getByText('Visit created').waitFor();

  // The four expected days are worked out from tomorrow again and written as the list writes them.
  const days = [0, 7, 14, 21].map((later) => write(dayAfter(tomorrow, later)));
  assert.deepEqual(
    await readRows(page, 'Zara Quill', 4),
    days.map((day) => [day, '09:30 - 11:00']),
  );
  const [visit] = await findVisits('Quill');
  assert.ok(visit?.guest.avatar, 'the photo is missing');
  // Sorted, so that the order in which the documents were stored doesn't matter.
  assert.deepEqual(visit.documents.map(({ name }) => name).sort(), [
    'House rules.pdf',
    'How to find us.pdf',
    'plan.png',
  ]);

  // The day is part of the pattern because four rows share this name; days[1] is the visit one
  // week after the first.
  await press(page, new RegExp(`^Zara Quill.*${days[1]}`));
  await press(page, 'Edit visit');
  await press(page, 'Edit this visit only');
  // The old departure, 11:00, lies before the new arrival, and the visit is expected to end at
  // 14:15 instead, a quarter of an hour after it begins.
  await setField(page, 'Arrival time', '14:00');
  await press(page, 'Save');
  await page.getByText('Visit updated').waitFor();
  await page.getByText('14:00 - 14:15').last().waitFor();
  await press(page, 'Back');
  // The list had four rows before the edit too, so the count that readRows waits for proves
  // nothing here. Waiting for the new hours makes sure that the changed list is read.
  await page.getByRole('button', { name: /^Zara Quill.*14:00/ }).waitFor();
  assert.deepEqual(
    await readRows(page, 'Zara Quill', 4),
    days.map((day, place) => [day, place === 1 ? '14:00 - 14:15' : '09:30 - 11:00']),
  );
  assert.deepEqual(building.faults, []);
});

/** The building does what it is asked, but its answers to these operations get lost, until the function given is called. */
const loseAnswers = async (page: Page, operations: RegExp) => {
  // A session of the Chrome DevTools Protocol, so this needs a Chromium browser.
  const network = await page.context().newCDPSession(page);
  // Each matching request is held until it is failed or continued, so the others must be let
  // through explicitly or the page would wait for them without end.
  network.on('Fetch.requestPaused', ({ requestId, request }) => {
    const answered = operations.test(request.postData ?? '')
      ? network.send('Fetch.failRequest', { requestId, errorReason: 'ConnectionReset' })
      : network.send('Fetch.continueRequest', { requestId });
    answered.catch(() => undefined); // the page may be closed by then
  });
  // Pausing at the response stage is what makes this a lost answer: the building has already
  // handled the request when it is failed. At the request stage it wouldn't have received it.
  await network.send('Fetch.enable', { patterns: [{ urlPattern: '*graphql*', requestStage: 'Response' }] });
  return () => network.detach();
};

test('a lost answer is looked for, and told while it can’t be; nothing typed is lost, and nothing is made twice', async () => {
  const page = await beginInvitation('Otto', 'Vane');
  // The guest is created, but the page isn't told. Reaching step 2 all the same shows that the
  // form gets over the missing answer.
  const answerGuests = await loseAnswers(page, /mutation createGuestNew/);
  await press(page, 'Next');
  await awaitStep(page, 2);
  await answerGuests();
  await setField(page, 'Date', tomorrow);
  await press(page, 'Show more');
  await page.getByLabel('Reason for the visit').fill('Piano tuning');
  await press(page, 'Next');
  await awaitStep(page, 3);

  // The list query is cut off as well as the creation, so the page can't find out whether the
  // visit was made and has to say so.
  const answerVisits = await loseAnswers(page, /mutation createVisitNew|query getListOfVisits/i);
  await press(page, 'Invite the guest');
  await page.getByText('it may have been sent').last().waitFor();
  // Asked apart from the page, whose answers are still being lost: the visit exists already, so
  // sending the form again must not add a second one.
  assert.equal((await findVisits('Vane')).length, 1);
  await answerVisits();
  await press(page, 'Previous');
  await awaitStep(page, 2);
  assert.equal(await page.getByLabel('Reason for the visit').inputValue(), 'Piano tuning');
  await press(page, 'Next');
  await awaitStep(page, 3);
  // The double click sends two quick presses, on top of the earlier attempt. The checks below
  // still expect a single row and a single stored visit.
  await page.getByRole('button', { name: 'Invite the guest' }).dblclick();
  await page.getByText('Visit created').waitFor();

  assert.equal((await readRows(page, 'Otto Vane', 1)).length, 1);
  const visits = await findVisits('Vane');
  assert.deepEqual(
    visits.map(({ reason }) => reason),
    ['Piano tuning'],
  );
  await page.getByRole('tab', { name: 'Saved guests' }).click();
  await page.getByText('Otto@guests.test').waitFor();
  // The cut connections leave network errors among the faults; those with ERR_ are left out, and
  // anything else fails the test.
  assert.deepEqual(
    building.faults.filter((fault) => !/ERR_/.test(fault)),
    [],
  );
});

test('an address in use is told; where another system receives the guests, a manager invites for a colleague in two steps', async () => {
  const page = await openSignedIn(building, 'manager@brightlane.test');
  await menu(page).click();
  await press(page, 'Brightlane House');
  await page.getByText('Showcase House').last().click();
  await press(page, 'Guests');
  await press(page, 'Add a guest');
  await press(page, 'New guest');
  // The form has two steps in this building, so awaitStep, which looks for "/3", can't be used.
  await page.getByRole('heading', { name: 'Add a guest - 1/2', exact: true }).waitFor();
  await page.getByLabel('First name').fill('Lene');
  await page.getByLabel('Last name').fill('Abel');
  await page.getByLabel('Email').last().fill('Ida.Berg@visitors.test');
  await press(page, 'Next');
  await page.getByText('A guest with this email already exists').waitFor();
  // The refusal must leave the form as it was: the first name is still there, and just the email
  // has to be replaced.
  assert.equal(await page.getByLabel('First name').inputValue(), 'Lene');
  await page.getByLabel('Email').last().fill('lene@guests.test');
  await press(page, 'Next');

  await page.getByRole('heading', { name: 'Add a guest - 2/2', exact: true }).waitFor();
  await press(page, /^Invited by/);
  await page.getByRole('heading', { name: 'Select', exact: true }).waitFor();
  await page.getByText('Naomi Fischer', { exact: true }).last().click();
  await press(page, 'Done');
  // The s flag lets the dot match line breaks, in case the label and the chosen name stand on
  // separate lines.
  await page.getByRole('button', { name: /^Invited by.*Naomi Fischer/s }).waitFor();
  await press(page, 'Save');
  await page.getByText('Visit created').waitFor();
  await page.getByRole('button', { name: /^Lene Abel.*Invited by: Naomi Fischer/s }).waitFor();
  assert.deepEqual(
    building.faults.filter((fault) => !/ERR_/.test(fault)),
    [],
  );
});
