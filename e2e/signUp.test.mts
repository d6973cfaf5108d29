import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { idOf } from '../building-server/building/ids.mts';
import { addPhoto, type Building, logIn, menu, openBuilding, pageAddress } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const password = 'Looms4ever!';

const openForm = async (email: string) => {
  const page = await building.openPage();
  await page.getByRole('button', { name: 'Create an account' }).click();
  await page.getByLabel('First name').fill('Ada');
  await page.getByLabel('Last name').fill('Voss');
  await page.getByLabel('Email').fill(email);
  await page.getByLabel('Password', { exact: true }).fill(password);
  await page.getByRole('checkbox', { name: /terms/i }).click();
  await page.getByRole('checkbox', { name: /privacy/i }).click();
  return page;
};
const choose = async (page: Page, field: RegExp, option: string) => {
  await page.getByRole('button', { name: field }).click();
  await page.getByText(option, { exact: true }).last().click();
};
const proveHumanity = (page: Page) => page.frameLocator('iframe').getByLabel("I'm not a robot").check();
const send = (page: Page) => page.getByRole('button', { name: 'Sign up', exact: true }).click();

test('newcomers are told what is wrong, keep what they typed, and get in with a manager’s yes', async () => {
  const page = await openForm('occupant@brightlane');
  await page.getByText('Incorrect email').waitFor();
  await page.getByLabel('Email').fill('occupant@brightlane.test');
  await choose(page, /^Building/, 'Quai Lumière');
  await choose(page, /^Company/, '-');
  await proveHumanity(page);
  assert.ok(await page.getByRole('button', { name: 'Sign up', exact: true }).isDisabled(), 'the proof is missing');
  await page.getByRole('button', { name: 'Add proof of address' }).waitFor();
  await addPhoto(page, 'bill.png', 'Add proof of address');
  await send(page);
  await page.getByRole('alert').getByText('Email already exists.').waitFor();
  assert.equal(await page.getByLabel('First name').inputValue(), 'Ada');

  await page.getByLabel('Email').fill('ada@brightlane.test');
  await send(page);
  await page.getByRole('heading', { name: /Bright Lane/ }).waitFor();
  await page.goto(pageAddress.replace('brightlane', 'mail'));
  await page.getByRole('link', { name: 'Confirm your email address' }).first().click();
  await page.getByText('Your account has been successfully validated.').waitFor();
  await page.goto(pageAddress);
  await logIn(page, 'ada@brightlane.test', password);
  await page.getByRole('heading', { name: /Bright Lane/ }).waitFor();
  const { userId } = await building.actAs('ada@brightlane.test', password);
  const manager = await building.actAs('manager@brightlane.test');
  await manager.call('newResidentUserConfirm', userId, idOf('Quai Lumière'));
  await menu(page).waitFor();
});

test('who knows the code of a building is in at once', async () => {
  const page = await openForm('bea@brightlane.test');
  await page.getByRole('switch', { name: 'I have a building code' }).click();
  await page.getByLabel('Building code', { exact: true }).fill('LOOM');
  await proveHumanity(page);
  await send(page);
  await page.getByRole('alert').getByText('This building code does not exist').waitFor();
  await page.getByLabel('Building code', { exact: true }).fill('WEAVER9');
  await send(page);
  await menu(page).waitFor();
});
