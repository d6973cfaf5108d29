/*
 * Checks what surrounds the attendance calendar: the list of colleagues with its filters, the
 * settings with their space and typical week, and the hybrid policy of each building. The tests
 * open the calendar on the same working day, in one shared building, and two of them first prepare
 * something through the server. Whatever is saved in the settings goes through the sheet of a
 * single day first and then through the screen's own save, which are two separate steps.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { workdayFrom } from '../building-server/building/days.mts';
import { idOf } from '../building-server/building/ids.mts';
import { type Building, menu, openBuilding, openLink, pressLast } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

/**
 * Worked out once for the whole run, so the day declared on the server and the day opened in the
 * page are the same.
 */
const day = workdayFrom(1);

/** On the next working day. */
const openAttendance = async (name: string) => {
  const page = await openLink(building, `${name}@brightlane.test`, `attendance?date=${day}`);
  await page.getByRole('button', { name: 'Edit my attendance' }).waitFor();
  return page;
};
const press = (page: Page, name: string) => pressLast(page.getByRole('button', { name, exact: true }));
/** The screen can't be left before the end; what is told of an earlier time may still stand there. */
const save = async (page: Page) => {
  await press(page, 'Save');
  await page.getByLabel('Loading').last().waitFor({ state: 'detached' });
  await page.getByText('Attendance settings successfully saved').waitFor();
};
const option = (page: Page, name: string) => page.getByRole('radio', { name, exact: true }).last();

test('colleagues are found by what they do on the day, by name and by their star', async () => {
  const colleague = await building.actAs('amir.haddad@brightlane.test');
  // A morning on site and an afternoon on holiday: this one colleague has to be found under both
  // statuses, and not under remote work.
  await colleague.ask(
    `mutation ($in: ID!, $day: String!) {
      setUserAttendance(condoId: $in, days: [$day], status: ["onSite", "holidays"]) { _id }
    }`,
    { in: idOf('Brightlane House'), day },
  );
  const page = await openAttendance('occupant');
  await page.getByRole('tab', { name: 'My colleagues' }).click();
  const found = page.getByText('Amir Haddad', { exact: true });
  await found.waitFor();
  const filterBy = async (status: string) => {
    await press(page, 'Filter by');
    await option(page, status).click();
  };
  await filterBy('Remote work');
  // The name has to leave first. Otherwise the waits in the loop would also pass on a list that
  // was never filtered.
  await found.waitFor({ state: 'detached' });
  for (const status of ['On holiday', 'On site']) {
    await filterBy(status);
    await found.waitFor();
  }
  // Part of a surname is enough, and neither case nor accent counts: "HÁDD" has to find Haddad
  // while others drop out.
  await page.getByPlaceholder('Search').fill('HÁDD');
  await page.getByText('Chidi Eze').waitFor({ state: 'detached' });
  await found.waitFor();
  // The occupant has starred nobody, so this filter has to leave an empty list.
  await press(page, 'Favourites only');
  await page.getByText('No results').waitFor();
  assert.deepEqual(building.faults, []);
});

test('where seats count by space, the one chosen in the settings decides; what is unsaved is asked about', async () => {
  const page = await openAttendance('everything');
  await press(page, 'Edit my attendance');
  // Without an assigned space there is nothing to declare here. The click near the top of the page
  // then leaves the editor.
  await page.getByText('Error: no assigned space').waitFor();
  await page.mouse.click(200, 40);

  await press(page, 'Attendance settings');
  // The first space is proposed to who has none, and can be saved as it is.
  await page.getByText('Canal side').waitFor();
  await save(page);
  await page.getByText('Canal side').click();
  await page.getByText('Courtyard side').click();
  await page
    .getByRole('radio', { name: /^Thursday/ })
    .last()
    .click();
  await page.getByRole('switch', { name: 'Half day' }).click();
  await page.getByRole('radiogroup', { name: 'Morning' }).getByRole('radio', { name: 'On site', exact: true }).click();
  // This keeps the half-day in the typical week, but the settings as a whole are still unsaved.
  // That is why Back asks first, and why `save` follows.
  await press(page, 'Save');
  await page.getByRole('radio', { name: 'Thursday, Morning: On site, Afternoon: Unreported' }).waitFor();
  await press(page, 'Back');
  await press(page, 'Keep editing');
  await save(page);
  await press(page, 'Back');

  await press(page, 'Edit my attendance');
  // The editor now names the space chosen in the settings. Any number of seats will do, since only
  // the space is checked.
  await page.getByText(/^Courtyard side - \d+ seats$/).waitFor();
  await page.mouse.click(200, 40);
  await press(page, 'Attendance settings');
  // Opened again, the settings have to show the half-day that was kept when the user chose to go
  // on editing.
  await page.getByRole('radio', { name: 'Thursday, Morning: On site, Afternoon: Unreported' }).waitFor();
  assert.deepEqual(building.faults, []);
});

test("each building goes by the rules of the user's company there", async () => {
  const { call } = await building.actAs('traveller@brightlane.test');
  await call('set-last-privacy-policy-read', idOf('Quai Lumière')); // else the news about it may cover the menu
  const page = await openAttendance('traveller');
  const openPolicy = () => page.getByRole('link', { name: 'Hybrid policy: Details' }).last().click();
  await openPolicy();
  await page.getByText('Remote work day(s) per week').waitFor();
  await page.getByText('Tue, Thu').waitFor();
  await press(page, 'Back');

  await menu(page).click();
  await press(page, 'Brightlane House');
  await page.getByText('Quai Lumière').last().click();
  await press(page, 'Attendance');
  await openPolicy();
  await page.getByText('Remote work day(s) per quarter').waitFor();
  // Checked after the other building's own rule has appeared, so it can't pass just because the
  // page stands between two policies.
  await page.getByText('Tue, Thu').waitFor({ state: 'detached' });
  assert.deepEqual(building.faults, []);
});
