import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Locator, Page } from 'playwright-core';
import { type Building, menu, openBuilding, openSignedIn, pageAddress } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

/** The search for rooms, and beside it what a tester does to the phone and the rooms. */
const open = async (email: string, condo?: string) => {
  const page = await openSignedIn(building, email);
  await menu(page).click();
  if (condo) {
    await press(page, 'Brightlane House');
    await page.getByRole('button', { name: condo }).click();
  }
  await page.getByTestId('distech-sub-menu').click();
  await page.getByRole('heading', { name: 'Spaces near you' }).waitFor();
  const tester = await page.context().newPage();
  await tester.goto(`${pageAddress}readers`);
  /** Presses a button there, and waits until the application has heard of it. */
  const pressThere = async (button: Locator) => {
    const heard = await page.evaluateHandle(() => {
      const channel = new BroadcastChannel('dovra-testers');
      return { event: new Promise((resolve) => channel.addEventListener('message', resolve, { once: true })) };
    });
    await button.click();
    await heard.evaluate(({ event }) => event.then(() => undefined));
  };
  const act = (button: string) => pressThere(tester.getByRole('button', { name: button, exact: true }));
  const turn = (radio: 'bluetooth' | 'location', isOn: boolean) =>
    pressThere(tester.locator(`[data-action='${JSON.stringify({ kind: 'switch', radio, isOn })}']`));
  return { page, act, turn, news: tester.locator('#news li') };
};

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
const enter = async (page: Page, room: string) => {
  await page.getByRole('button', { name: room }).click();
  await page.getByRole('heading', { name: room, exact: true }).waitFor();
};
const slider = (page: Page, name: string, value: number) =>
  page.locator(`[role=slider][aria-label="${name}"][aria-valuenow="${value}"]`);

test('somebody finds a room, dims its light, and sees what others do', async () => {
  const { page, act, news } = await open('everything@brightlane.test');
  for (const room of ['Boardroom', 'Project room', 'Library']) await page.getByRole('button', { name: room }).waitFor();
  await enter(page, 'Boardroom');
  await slider(page, 'Light', 100).press('ArrowLeft');
  await news.filter({ hasText: 'Boardroom: lights 99 99 100' }).waitFor();

  await act('of the Boardroom');
  await slider(page, 'Light', 0).waitFor();
  await act('of the Boardroom');
  await press(page, 'Adjust lights individually');
  await page.getByRole('switch', { name: 'Wall lamps', checked: true }).click();
  await page.getByRole('switch', { name: 'Wall lamps', checked: false }).waitFor();
  await slider(page, 'Above the table', 100).waitFor();
  await news.filter({ hasText: 'Boardroom: lights 100 100 0' }).waitFor();
});

test('a lost link is told each time, and what was set meanwhile isn’t sent later', async () => {
  const { page, act, news } = await open('everything@brightlane.test');
  await enter(page, 'Library');
  await act('Delay the next value');
  await slider(page, 'Blinds', 0).press('ArrowRight');
  await slider(page, 'Blinds', 1).press('ArrowRight');
  await act('Cut it');
  await press(page, 'Reconnect');
  await page.getByRole('heading', { name: 'Connecting to Library' }).waitFor({ state: 'detached' });
  await slider(page, 'Blinds', 0).press('ArrowRight');
  await news.filter({ hasText: 'Library: blinds 1' }).waitFor();
  await press(page, 'Adjust blinds individually');
  await slider(page, 'Shelves', 1).waitFor();
  await act('Cut it');
  await page.getByRole('heading', { name: 'Disconnected from Library' }).waitFor();
  await press(page, 'Cancel');
  await page.getByRole('heading', { name: 'Spaces near you' }).waitFor();
  await page.getByRole('button', { name: 'Boardroom' }).waitFor();
  assert.equal(await news.count(), 1);
});

test('the settings of a room are saved under a name, and set another room as far as it can take them', async () => {
  const { page, news } = await open('everything@brightlane.test');
  await enter(page, 'Boardroom');
  await press(page, 'Blinds');
  await slider(page, 'Blinds', 0).press('ArrowRight');
  await news.filter({ hasText: 'blinds 1' }).waitFor();

  await press(page, 'Your presets');
  await press(page, 'Save the current settings');
  const name = page.getByRole('textbox', { name: 'Name of the preset' });
  await name.fill('Film and slides');
  await press(page, 'Confirm');
  await page.getByText('The preset could not be saved').waitFor();
  assert.equal(await name.inputValue(), 'Film and slides');
  await name.fill('Monday meeting');
  await press(page, 'Confirm');
  await page.getByRole('button', { name: 'Monday meeting' }).waitFor();

  const other = await open('manager@brightlane.test', 'Showcase House');
  await enter(other.page, 'Project room');
  await press(other.page, 'Your presets');
  const preset = other.page.getByRole('button', { name: 'Monday meeting' });
  await preset.click();
  await preset.waitFor({ state: 'detached' });
  await other.news.first().waitFor();
  assert.deepEqual(await other.news.allTextContents(), [
    'Project room: lights 100 100, blinds 1, slats 0, fan 0, set point 0',
  ]);

  await press(other.page, 'Your presets');
  await preset.press('Shift+F10'); // what a long press offers, without a mouse
  await other.page.getByRole('button', { name: 'Delete', exact: true }).click();
  await preset.waitFor({ state: 'detached' });
});

test('without Bluetooth or the location, the page says so', async () => {
  const { page, turn } = await open('everything@brightlane.test');
  await turn('bluetooth', false);
  await page.getByText('Bluetooth is off').waitFor();
  await turn('bluetooth', true);
  await page.getByText('Bluetooth is off').waitFor({ state: 'detached' });

  await enter(page, 'Library');
  await turn('location', false);
  await page.goBack();
  await page.getByRole('heading', { name: 'Location is off' }).waitFor();
  await press(page, 'Cancel');
  await turn('location', true);
  await press(page, 'Search nearby spaces');

  await enter(page, 'Library');
  await turn('bluetooth', false);
  await press(page, 'Cancel');
  await page.getByText('Bluetooth is off').waitFor();
  await turn('bluetooth', true);
  await page.getByRole('button', { name: 'Library' }).waitFor();
});
