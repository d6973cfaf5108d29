/*
 * Drives the room control screens of a building in a browser: finding a space, setting its light,
 * temperature, fan and blinds, and keeping favourites. The tests share one building, opened before
 * the first of them and closed after the last. Each signs in on a page of its own through a link,
 * then works with the small locator helpers below. Where a test has to show that the server keeps
 * a setting, it reads it back as another user or after leaving the space.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { idOf } from '../building-server/building/ids.mts';
import { type Building, goBack, menu, openBuilding, openFromMenu, openLink } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const openSpaces = async (name: string) => {
  const page = await openLink(building, `${name}@brightlane.test`, 'schneiderBms');
  await page.getByRole('heading', { name: 'Schneider' }).waitFor();
  return page;
};

/**
 * Playwright heeds `exact` for strings alone; a regular expression matches as it is written, so
 * callers anchor it where the start matters.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const press = (page: Page, name: string | RegExp) => button(page, name).click();
const show = (page: Page, device: string) => page.getByRole('tab', { name: device, exact: true }).click();
const slider = (page: Page, name: string) => page.getByRole('slider', { name });
/**
 * Waits for the pressed state rather than reading it once, so it can follow a press directly and
 * fails by timeout.
 */
const isOn = (page: Page, name: string) => page.getByRole('button', { name, exact: true, pressed: true }).waitFor();
/**
 * The options have to be gone before the next press, or it could land on the list that is still
 * closing.
 */
const choose = async (page: Page, name: string) => {
  const option = page.getByRole('radio', { name, exact: true });
  await option.click();
  await option.waitFor({ state: 'detached' });
};

/** The next command of that name is for a measurement that there isn't. */
const misdirectOnce = async (page: Page, command: string) => {
  // Cleared before the changed request is sent, so a repeated command reaches its real
  // measurement.
  let isDue = true;
  await page.route(/graphql/, (route) => {
    const asked = route.request().postDataJSON() as { operationName: string; variables: object }[];
    // The body is a list of operations sent together. A batch without the command, or one that
    // comes after the first hit, goes on untouched.
    if (!isDue || !asked.some(({ operationName }) => operationName === command)) return route.fallback();
    isDue = false;
    // The whole batch gets the wrong measurement, not just the named command.
    const misdirected = asked.map((one) => ({ ...one, variables: { ...one.variables, measurementId: 'gone' } }));
    return route.continue({ postData: JSON.stringify(misdirected) });
  });
};

test('a space is found by its part, its floor and its name, or far down in the list', async () => {
  const page = await openSpaces('occupant');
  await press(page, 'Barge');
  await goBack(page);
  // The wheel turns whatever lies under the mouse, so the mouse has to be over the list first.
  await page.getByText('Barge').hover();
  const last = button(page, 'Storeroom');
  // `isVisible` answers at once and doesn't ask whether the row is within the viewport, so this
  // scrolls until the row is drawn at all.
  while (!(await last.isVisible())) {
    await page.mouse.wheel(0, 1000);
    await page.waitForTimeout(50);
  }
  assert.ok(await last.isDisabled());

  await press(page, 'Sub-building: All');
  await choose(page, 'East wing');
  await press(page, 'Floor: All');
  await choose(page, 'First floor, East wing');
  // Anchor has to stay and Barge to go, which shows that the list was narrowed and not merely
  // emptied.
  await button(page, 'Anchor').waitFor();
  await button(page, 'Barge').waitFor({ state: 'detached' });
  // Capitals and the diaeresis must not matter: this has to find Willow.
  await page.getByRole('searchbox').fill('WÏLL');
  await button(page, 'Anchor').waitFor({ state: 'detached' });
  await button(page, 'Willow').waitFor();

  await press(page, 'Reset the filter');
  await button(page, 'Barge').waitFor();
  assert.equal(await page.getByRole('searchbox').inputValue(), '');
  assert.deepEqual(building.faults, []);
});

test('what is set in a space is there for whoever opens it next, and a refusal is told', async () => {
  const page = await openSpaces('occupant');
  await press(page, 'Barge');
  await press(page, 'Off');
  await isOn(page, 'Off');
  await slider(page, 'Light').press('ArrowLeft');
  await page.getByText('50%', { exact: true }).first().waitFor();

  await show(page, 'Temperature');
  // Starting from 21, five presses lead to 26, the upper bound, where the button is disabled.
  // Waiting for each value keeps a press from overtaking the one before.
  for (const degrees of [22, 23, 24, 25, 26]) {
    await press(page, '+');
    await page.getByText(`${degrees}°C`).waitFor();
  }
  assert.ok(await button(page, '+').isDisabled());

  await show(page, 'Fan');
  // The first press is sent to a missing measurement and must be refused; the second goes through
  // unchanged.
  await misdirectOnce(page, 'setScFanMode');
  await press(page, 'Activate');
  await page.getByText(/no longer exists/).waitFor();
  await press(page, 'Activate');
  await isOn(page, 'Activate');

  await show(page, 'Blinds');
  const angle = button(page, 'Slats at 50%');
  await angle.click();
  // Listens before the key is pressed, since an answer that came sooner would be missed. It is
  // awaited before the other user looks, so the server has the offset by then.
  const isSet = page.waitForResponse((response) => /setScBlindOffset/.test(response.request().postData() ?? ''));
  await slider(page, 'Blinds').press('ArrowRight');
  await isOn(page, 'Slats at 50%');
  await isSet;

  // A second user on another page can know these values from the server alone.
  const other = await openSpaces('traveller');
  await press(other, 'Barge');
  await isOn(other, 'Off');
  await slider(other, 'Light').and(other.locator('[aria-valuenow="50"]')).waitFor();
  await show(other, 'Temperature');
  await other.getByText('26°C').waitFor();
  await show(other, 'Fan');
  await isOn(other, 'Activate');
  await show(other, 'Blinds');
  await isOn(other, 'Slats at 50%');
  await slider(other, 'Blinds').and(other.locator('[aria-valuenow="50"]')).waitFor();
});

test('a space that is set by codes marks the latest one', async () => {
  const page = await openSpaces('occupant');
  await press(page, 'Quiet room');
  await isOn(page, 'Off');
  await press(page, '+');
  await isOn(page, '+');
  await show(page, 'Blinds');
  await press(page, 'Open');
  await isOn(page, 'Open');
  // Leaving and opening the space again shows that the mark on the latest code outlasts the
  // screen.
  await goBack(page);
  await press(page, 'Quiet room');
  await isOn(page, '+');
  await show(page, 'Blinds');
  await isOn(page, 'Open');
});

test('the code of a room that can’t be booked opens what can be set there', async () => {
  const page = await openLink(building, 'occupant@brightlane.test', 'qr/SM09');
  await page.getByRole('heading', { name: 'Quiet room' }).waitFor();
  await show(page, 'Fan');
  await isOn(page, 'AUTO');
  await goBack(page);
  await button(page, 'Barge').waitFor();
});

test('spaces that come late for the former building never show', async () => {
  const page = await openSpaces('manager');
  // The first list must have arrived before the route is set, or it would be held back too.
  await button(page, 'Barge').waitFor();
  const answered = Promise.withResolvers<void>();
  await page.route(
    (url) => url.hostname.startsWith('graphql'),
    async (route) => {
      const body = route.request().postData() ?? '';
      // Holds back just the requests that ask for the spaces of the former building.
      if (!body.includes('scSpaceList') || !body.includes(idOf('Brightlane House'))) return route.fallback();
      await page.waitForTimeout(3000);
      await route.continue();
      answered.resolve();
    },
  );
  await press(page, 'Sub-building: All');
  await choose(page, 'East wing');
  await menu(page).click();
  await press(page, 'Brightlane House');
  await press(page, /Showcase House/);
  await press(page, 'Room control');
  await button(page, 'Estuary').waitFor();
  // This resolves when the delayed request has been sent on, not when its answer is in, hence the
  // pause after it. `count` doesn't wait, so a look taken too early would prove nothing.
  await answered.promise;
  await page.waitForTimeout(500);
  assert.equal(await button(page, 'Anchor').count(), 0);
});

test('a favourite of the demonstration counts at home, and stays one on its floor', async () => {
  const page = await openLink(building, 'everything@brightlane.test', 'menu');
  await openFromMenu(page, 'gtb');
  await press(page, 'Favourites 3 selected');
  await page.getByText('Meeting rooms').waitFor();
  await goBack(page);

  await press(page, /^All spaces/);
  const toFloor = async () => {
    const floor = page.getByRole('heading', { name: 'Ground floor', exact: true });
    // The floors are the same screen as theirs: a tap while it still opens doesn't count.
    while (!(await floor.isVisible())) {
      // A tap that fails within its second is ignored, and the loop looks for the heading again.
      const tap = button(page, /^Ground floor/).click({ timeout: 1000 });
      await tap.catch(() => undefined);
      await page.waitForTimeout(200);
    }
  };
  const star = async (name: string) => {
    await press(page, /^Offices/);
    await press(page, name);
    await press(page, 'Close');
  };
  await toFloor();
  await star('Add to favourites');
  await goBack(page);
  // The floor is left and entered anew, so the star that is found there was not just remembered by
  // the open screen.
  await toFloor();
  await press(page, /^Offices/);
  await button(page, 'Remove from favourites').waitFor();
  await slider(page, 'Light').press('ArrowRight');
  await page.getByText('81%').waitFor();
  await press(page, 'Close');
  await goBack(page);
  await goBack(page);
  // The three favourites from the start and the one starred on the ground floor.
  await button(page, 'Favourites 4 selected').waitFor();
});
