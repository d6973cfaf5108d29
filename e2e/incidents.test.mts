/*
 * Follows an incident from its report to its rating on two open pages, the board where it is
 * processed and the page of the person who reported it. The manager's decisions are sent as direct
 * calls, and after them the tests wait for the pages to change without being reloaded. Further
 * tests search and filter the board, open an incident with an account that may only watch, and
 * arrive through a notification. All of them use the one building that the hooks open and close.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import {
  awaitNotifications,
  type Building,
  menu,
  openBuilding,
  openLink,
  openService,
  pageAddress,
} from './harness.mts';
import { reportIncident, yard } from './reportIncident.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const [occupant, manager, portfolio] = ['traveller', 'manager', 'portfolio'].map((name) => `${name}@brightlane.test`);

/**
 * What a group gets when it is told nothing.
 */
const quiet = { state: false, comment: '', files: [] };
/**
 * Builds the part of a decision that says who is told what. The groups given are spread last and
 * so replace the quiet ones: tell({ declarer: 'Dry again' }) sets state to true with that comment
 * for declarer and leaves intern and all quiet, while tell({}) tells nobody.
 */
const tell = (told: Record<string, string>) => ({
  share: {
    intern: quiet,
    declarer: quiet,
    all: quiet,
    custom: [],
    ...Object.fromEntries(Object.entries(told).map(([group, comment]) => [group, { state: true, comment, files: [] }])),
  },
});

const openBoard = async () => {
  const page = await openService(building, `${portfolio}`, 'Incidents');
  // An incident known to be there shows that the list has loaded, so tests can act on the page at
  // once.
  await page.getByText('Tap drips in the kitchen').waitFor();
  return page;
};

test('an incident appears on the open board, its reporter follows each step and rates, and the manager sees it', async () => {
  // Opened before the incident is reported, so that its card has to arrive on a page that is
  // already showing.
  const board = await openBoard();
  const reporter = await building.actAs(`${occupant}`);
  const { call: decide } = await building.actAs(`${manager}`);
  const id = await reportIncident(reporter, 'It rains in');
  await board.getByRole('button', { name: /It rains in/ }).click();
  await board.getByRole('button', { name: 'Validate' }).waitFor();

  const page = await openLink(building, `${occupant}`, `incidents/detail/${id}?condoId=${yard}`);
  await page.getByRole('heading', { name: 'Incident details' }).waitFor();
  await page.getByText('Only visible to you and the manager').waitFor();
  await page.getByText('Pending').waitFor();

  // The two comments go to different groups. Further down, the reporter must find the first in the
  // history and not the second, which only the board shows.
  await decide('validIncident', id, tell({ declarer: 'We are on it', intern: 'Call the roofer' }), -1);
  await page.getByText('Ongoing').last().waitFor();
  await board.getByRole('heading', { name: 'Incidents to process' }).last().waitFor();
  // A minute ahead, so that the visit still lies in the future while both pages are checked.
  const date = new Date(Date.now() + 60_000);
  const visit = { keeper_intervention: true, intern_intervention: false, extern_intervention: true };
  await decide(
    'intervIncident',
    id,
    { ...tell({ declarer: 'Somebody comes' }), ...visit, extern_details: 'Mr Slate', date, undefinedHour: false },
    -1,
  );
  await board.getByRole('button', { name: 'Cancel an intervention' }).waitFor();
  // The cancel button is awaited first, because it shows that the board knows of the visit; only
  // then does the state of 'Solved' mean anything.
  assert.ok(await board.getByRole('button', { name: 'Solved' }).isDisabled(), 'somebody is still expected');

  await page.getByText('History').click();
  // The line follows from the visit above: keeper_intervention gives 'Caretaker', extern_details
  // gives the quoted name, and intern_intervention is false and adds nobody.
  await page.getByText("Technician : Caretaker, 'Mr Slate'").waitFor();
  // Only the shape is checked, since the date depends on when the test runs.
  await page.getByText(/^Scheduled on \d\d\/\d\d\/\d{4} at \d\d:\d\d$/).waitFor();
  await page.getByText('We are on it').waitFor();
  await decide('cancelIntervIncident', id, { ...tell({}), date, undefinedHour: false }, -1);
  await page.getByText(/^The intervention scheduled for .* was cancelled$/).waitFor();
  // Counted after the cancellation has appeared, so the history is drawn and the missing comment
  // is really withheld.
  assert.equal(await page.getByText('Call the roofer').count(), 0);
  await board.getByText('History').click();
  await board.getByText('Call the roofer').waitFor();
  await board.getByRole('button', { name: 'Back', exact: true }).click();

  // Leaves the history, because the question for a rating comes on the incident itself.
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await decide('solvedIncident', id, tell({ declarer: 'Dry again' }));
  await page.getByRole('radio', { name: /4/ }).click();
  await page.getByLabel('Your comment (optional)').fill('Quick work');
  await page.getByRole('button', { name: 'Submit' }).click();
  // The rating is sent only after this confirmation.
  await page.getByRole('alertdialog').getByRole('button', { name: 'Yes' }).click();
  await page.getByText('Your rating for this intervention').waitFor();
  await page.getByText('Quick work', { exact: true }).waitFor();
  // Pressing this on the board brings up the comment that the reporter has just left.
  await board.getByText('(1)').click();
  await board.getByText('Quick work').waitFor();
});

test('search and filter find what they say, also with all buildings selected', async () => {
  const page = await openBoard();
  // The wheel turns whatever lies beneath the mouse, so the pointer has to be over the list first.
  await page.getByText('Tap drips in the kitchen').hover();
  const last = page.getByText('Leaves block the drain');
  // Scrolls in steps with a short pause, which gives a long list time to draw the rows that come
  // into view. isVisible() doesn't wait and is simply false for a row that isn't there yet.
  while (!(await last.isVisible())) {
    await page.mouse.wheel(0, 500);
    await page.waitForTimeout(100);
  }
  const search = page.getByTestId('search-bar-id');
  // Capitals and the circumflex must make no difference: this still finds 'Radiator knocks at
  // night'.
  await search.fill('RADIÂTOR');
  // The other row has to go first. The radiator was in the list before the search too, so finding
  // it alone would prove nothing.
  await page.getByText('Tap drips in the kitchen').waitFor({ state: 'detached' });
  await page.getByText('Radiator knocks at night').waitFor();
  await search.fill('');
  await page.getByText('Tap drips in the kitchen').waitFor();

  const choose = async (kind: string) => {
    await page.getByRole('button', { name: 'Filter by' }).click();
    await page.getByRole('radio', { name: kind }).click();
    // The sheet must have left before the list beneath it is used again.
    await page.getByRole('heading', { name: 'Filter by' }).waitFor({ state: 'detached' });
  };
  await choose('Heating and air');
  await page.getByText('Tap drips in the kitchen').waitFor({ state: 'detached' });
  await page.getByText('Radiator knocks at night').waitFor();

  await menu(page).click();
  await page.getByRole('button', { name: 'Canal Yard', exact: true }).click();
  await page.getByText('All Buildings').last().click();
  await page.getByRole('tab', { name: 'Overview' }).click();
  await page.getByTestId('incidents-to-validate').click();
  await choose('Water');
  await page.getByText('Radiator knocks at night').waitFor({ state: 'detached' });
  // Both buildings have an incident with this title, so the card is told apart by the building in
  // front of it. The s flag lets the dot cross the line breaks within a card.
  const weaver = page.getByRole('button', { name: /5 - Weaver Court.*Tap drips in the kitchen/s });
  await page.getByRole('button', { name: /2 - Canal Yard.*Tap drips in the kitchen/s }).waitFor();
  await weaver.click();
  await page.getByText('Weaver Court', { exact: true }).waitFor();
  await page.getByRole('button', { name: 'Validate', exact: true }).click();
  await page.getByRole('button', { name: 'Kitchens' }).click();
  // The button showing the present category opens the choice; after this press, the button itself
  // must read 'Car park'.
  await page.getByRole('button', { name: 'Car park' }).click();
  await page.getByRole('button', { name: 'Car park' }).waitFor();
  // The earlier 'Validate' may still be in the document beneath this step, hence the last one.
  await page.getByRole('button', { name: 'Validate', exact: true }).last().click();
  await page
    .getByText(/^Car park - /)
    .last()
    .waitFor();
});

test('who may only look on can decide nothing', async () => {
  const page = await openService(building, 'assistant@brightlane.test', 'Forum');
  await page.goto(`${pageAddress}incidents/toValidate?condoId=${yard}`);
  const buttons = page.getByRole('button', { name: /^(Validate|Reject|Add a note|Solved|Reopen)$/ });
  // The titles stand in the order of the columns, since each round ends by moving on to the next
  // one. The first two incidents offer no decision, and the third only 'Reopen'.
  for (const [title, offered] of [
    ['Tap drips in the kitchen', []],
    ['The lift stops between two floors', []],
    ['Radiator stays cold', ['Reopen']],
  ] as const) {
    await page.getByText(title).click();
    // Reading the buttons doesn't wait, and an empty list is expected twice, so the incident has
    // to be on the screen first.
    await page.getByText('Reported by').waitFor();
    assert.deepEqual(await buttons.allInnerTexts(), offered);
    await page.getByRole('button', { name: 'Back', exact: true }).click();
    await page.getByRole('button', { name: 'Next' }).click();
    await page.waitForTimeout(600); // the column has come
  }
});

test('an incident opens from its notification, and one that is not there says so', async () => {
  const id = await reportIncident(await building.actAs(`${occupant}`), 'Wet socks');
  // The page listens before the manager rejects the incident, so the notification reaches it while
  // it is open.
  const page = await awaitNotifications(building, `${occupant}`);
  const { call } = await building.actAs(`${manager}`);
  await call('cancelIncident', id, tell({ declarer: 'Take an umbrella' }));
  await page.getByRole('button', { name: /Incident rejected/ }).click();
  await page.getByText('Rejected').waitFor();

  // No incident has this id; the screen has to say so instead of staying empty.
  await page.goto(`${pageAddress}incidents/detail/gone?condoId=${yard}`);
  await page.getByRole('heading', { name: 'Not found' }).waitFor();
});
