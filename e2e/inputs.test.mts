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
  floor: '1',
  language: 'de',
  badges: ['0', '2'],
  isRegular: true,
};
const hasSent = (page: Page) => page.getByText(`refused 1, sent ${JSON.stringify([sentVisit])}`).waitFor();

test('a form is filled by touch, says what is wrong, outlives a refusal and is sent once', async () => {
  const page = await open('FilledForm', { hasTouch: true, isMobile: true, viewport: { width: 360, height: 640 } });
  const tap = (role: Parameters<Page['getByRole']>[0], name: string) => page.getByRole(role, { name }).tap();
  const name = page.getByRole('textbox', { name: 'Visitor' });
  const invite = page.getByRole('button', { name: 'Invite' });

  await name.fill('A');
  await page.getByText('Please enter a first name').waitFor();
  assert.equal(await invite.isEnabled(), false);
  await name.fill('Ada Lindqvist');

  await tap('button', '+33');
  await page.getByRole('searchbox').fill('germ');
  await tap('button', 'Germany (+49)');
  await page.getByRole('textbox', { name: 'Telephone' }).fill('151 2345-6789');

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

  await invite.dblclick();
  await page.getByText('refused 1, sent []').waitFor();
  assert.equal(await name.inputValue(), 'Ada Lindqvist');
  await invite.dblclick();
  await hasSent(page);
  await invite.tap();
  await hasSent(page);
});
