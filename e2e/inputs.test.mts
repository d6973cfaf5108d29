import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { type Building, openBuilding, pageAddress } from './harness.mts';

let building: Building;
before(async () => {
  process.env.PAGE = process.env.GALLERY;
  building = await openBuilding();
});
after(() => building.close());

const open = async (name: string, options?: Parameters<Building['openPage']>[0]) => {
  const page = await building.openPage(options);
  await page.goto(`${pageAddress}?${name}`);
  return page;
};

const sentVisit = {
  name: 'Ada Lindqvist',
  phone: '49~15123456789',
  day: '2031-05-05',
  start: '10:00',
  end: '10:15', // moved on: 10:05 is too soon after the arrival
  floor: '1',
  language: 'de',
  badges: ['2', '0'],
  isRegular: true,
  hosts: ['Zoë van den Berg'],
};
const assertSentOnce = async (page: Page, visit = sentVisit) => {
  const status = await page.getByText('refused 1, sent [{').innerText();
  assert.deepEqual(JSON.parse(status.replace('refused 1, sent ', '')), [visit]);
};

test('a form is filled by touch, says what is wrong, outlives a refusal and is sent once', async () => {
  const page = await open('FilledForm', { hasTouch: true, isMobile: true, viewport: { width: 360, height: 640 } });
  const tap = (role: Parameters<Page['getByRole']>[0], name: string) => page.getByRole(role, { name }).tap();
  const name = page.getByRole('textbox', { name: 'Visitor' });
  const invite = page.getByRole('button', { name: 'Invite' });

  await name.fill('A');
  await page.getByText('Please enter a first name').waitFor();
  assert.equal(await invite.isEnabled(), false);
  await name.fill('Ada Lindqvist');

  await tap('button', '+44');
  await page.getByRole('searchbox').fill('germ');
  await tap('button', 'Germany (+49)');
  await page.getByRole('textbox', { name: 'Telephone' }).fill('151 2345-6789');

  const dates = { Day: '2031-05-05', Arrival: '10:00', Departure: '10:05' };
  for (const [field, text] of Object.entries(dates)) {
    await tap('button', field);
    await page.getByLabel(field, { exact: true }).fill(text);
  }

  await tap('button', 'Floor');
  await page.getByRole('radio', { name: 'First floor' }).dblclick(); // the second press must not take it back
  await page.getByRole('button', { name: 'Floor First floor' }).waitFor();
  await tap('button', 'Badges');
  await tap('checkbox', 'First floor');
  await tap('button', 'Close'); // changes nothing
  await tap('button', 'Badges None');
  await tap('checkbox', 'Second floor');
  await tap('checkbox', 'Ground floor');
  await tap('button', 'Apply');
  await tap('button', 'Language');
  await tap('radio', 'German');
  await tap('switch', 'Comes often');
  await tap('button', 'Host Select');
  await page.getByRole('searchbox').fill('zoe');
  await tap('radio', 'Zoë van den Berg');
  await tap('button', 'Done');
  await page.getByRole('button', { name: 'Host Zoë van den Berg' }).waitFor();

  await invite.dblclick();
  await page.getByText('refused 1, sent []').waitFor();
  assert.equal(await name.inputValue(), 'Ada Lindqvist');
  await invite.dblclick();
  await assertSentOnce(page);
  await invite.tap();
  await assertSentOnce(page);
});

test('the same form is filled by keyboard alone, but for its dates', async () => {
  const page = await open('FilledForm');
  await page.getByRole('textbox', { name: 'Visitor' }).waitFor();
  const tabTo = async (role: Parameters<Page['getByRole']>[0], name: string) => {
    const control = page.getByRole(role, { name });
    await control.waitFor();
    for (let step = 0; step < 40; step++) {
      if (await control.evaluate((element) => element === document.activeElement)) return;
      await page.keyboard.press('Tab');
    }
    assert.fail(`${name} can't be reached`);
  };
  const press = async (role: Parameters<Page['getByRole']>[0], name: string, key = 'Enter') => {
    await tabTo(role, name);
    await page.keyboard.press(key);
  };

  await tabTo('textbox', 'Visitor');
  await page.keyboard.type('Ada Lindqvist');
  await press('button', '+44');
  await tabTo('searchbox', 'Search');
  await page.keyboard.type('germ');
  await press('button', 'Germany (+49)');
  await tabTo('textbox', 'Telephone');
  await page.keyboard.type('15123456789');
  await press('button', 'Floor');
  await press('radio', 'First floor', 'Space');
  await press('button', 'Badges');
  await press('checkbox', 'First floor', 'Space');
  await page.keyboard.press('Escape'); // changes nothing
  await press('button', 'Badges None');
  await press('checkbox', 'Second floor', 'Space');
  await press('checkbox', 'Ground floor', 'Space');
  await press('button', 'Apply');
  await press('button', 'Language');
  await press('radio', 'German');
  await press('switch', 'Comes often', 'Space');
  await press('button', 'Host Select');
  await tabTo('searchbox', 'Search');
  await page.keyboard.type('zoe');
  await press('radio', 'Zoë van den Berg', 'Space');
  await press('button', 'Done');
  await page.getByRole('searchbox').waitFor({ state: 'detached' });
  await press('button', 'Invite');
  await page.getByText('refused 1, sent []').waitFor();
  await press('button', 'Invite');
  await assertSentOnce(page, { ...sentVisit, day: '', start: '', end: '' });
});

test('buildings are chosen from the list of those that the user has', async () => {
  const page = await open('FilledForm#traveller');
  const press = (name: string | RegExp) => page.getByRole('button', { name }).click();
  await press('Building *');
  await press(/^Canal Yard/);
  await page.getByRole('button', { name: 'Building * Canal Yard' }).waitFor();
  await press('Buildings');
  for (const name of [/^Canal Yard/, /^Quai Lumière/]) await page.getByRole('checkbox', { name }).click();
  await press('Done');
  await page.getByRole('button', { name: 'Buildings 2 building(s) selected' }).waitFor();
});

test('chosen values are taken back one by one', async () => {
  const page = await open('Choices');
  const floors = page.getByRole('button', { name: /^Floors/ }).first();
  await floors.getByLabel('Delete Ground floor').click();
  assert.equal(await floors.innerText(), 'Floors\nFirst floor');
  await floors.click();
  await page.getByRole('checkbox', { name: 'Ground floor' }).click();
  await page.getByRole('button', { name: 'Done' }).click();
  await floors.getByText('Ground floor').waitFor();
  assert.deepEqual(building.faults, []);
});
