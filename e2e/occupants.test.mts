import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { idOf } from '../building-server/building/ids.mts';
import { giveRole } from './giveRole.mts';
import {
  awaitNotifications,
  type Building,
  logIn,
  menu,
  openBuilding,
  openService,
  pageAddress,
  waitUntil,
} from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const manager = 'manager@brightlane.test';
const password = 'Looms4ever!';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });

/** Somebody new asks to join a building by the form that everybody fills in. */
const signUp = async (name: string, email: string) => {
  const page = await building.openPage();
  await button(page, 'Create an account').click();
  await page.getByLabel('First name').fill(name);
  await page.getByLabel('Last name').fill('Voss');
  await page.getByLabel('Email').fill(email);
  await page.getByLabel('Password', { exact: true }).fill(password);
  await page.getByRole('checkbox', { name: /terms/i }).click();
  await page.getByRole('checkbox', { name: /privacy/i }).click();
  await page.getByRole('button', { name: /^Building/ }).click();
  await page.getByText('Brightlane House', { exact: true }).last().click();
  await page.frameLocator('iframe').getByLabel("I'm not a robot").check();
  await button(page, 'Sign up').click();
  return page;
};

test('a manager lets a newcomer in with another role, and refuses the next one', async () => {
  const desk = await awaitNotifications(building, manager);
  const newcomer = await signUp('Ada', 'ada@brightlane.test');
  await desk.getByRole('button', { name: /Ada Voss would like to join/ }).click();
  await newcomer.getByRole('heading', { name: /Bright Lane/ }).waitFor();
  const waiting = desk.getByRole('tab', { name: /^Pending/ });
  const count = async () => Number.parseInt((await waiting.innerText()).replace(/\D/g, ''), 10);
  await button(desk, 'Accept Ada Voss').waitFor();
  const rows = desk.getByRole('button', { name: /^Accept / });
  await waitUntil(async () => (await count()) === (await rows.count()), 'the tab counts those who wait');
  const before = await count();

  await button(desk, 'Accept Ada Voss').click();
  const question = desk.getByRole('dialog', { name: 'Confirm the role' });
  await question.getByText("'Ada Voss' in Brightlane House with the role Occupant?").waitFor();
  await button(desk, 'Change the role').click();
  await desk.getByText('Office coordinator').click();
  await question.getByText('with the role Office coordinator?').waitFor();
  await question.getByRole('button', { name: 'Confirm' }).click();
  await desk.getByText('The occupant has been accepted').waitFor();
  await desk.getByRole('alertdialog').getByRole('button').click();
  await button(desk, 'Accept Ada Voss').waitFor({ state: 'detached' });
  await waiting.getByText(`${before - 1}`).waitFor();

  await newcomer.goto(pageAddress);
  await logIn(newcomer, 'ada@brightlane.test', password);
  await menu(newcomer).waitFor();
  const ada = await building.actAs('ada@brightlane.test', password);
  const mayEdit =
    'query ($user: String!) { userBuildingsWithPermission(userId: $user, permission: "trombi.editCompany") }';
  const answer = await ada.ask<Record<string, string[]>>(mayEdit, { user: ada.userId });
  assert.deepEqual(answer.userBuildingsWithPermission, [idOf('Brightlane House')]);

  // The notification leads to those who wait, whichever page is in view.
  await desk.getByRole('tab', { name: 'Active' }).click();
  await signUp('Bea', 'bea@brightlane.test');
  await desk.getByRole('button', { name: /Bea Voss would like to join/ }).click();
  await button(desk, 'Refuse Bea Voss').click();
  await desk.getByText('delete Bea Voss from the building Brightlane House?').waitFor();
  await button(desk, 'Delete').click();
  await button(desk, 'Refuse Bea Voss').waitFor({ state: 'detached' });
  await waiting.getByText(`${before - 1}`).waitFor();
  assert.deepEqual(building.faults, []);
});

test('a refused removal of a manager is told, and the page stays; after the last one it closes', async () => {
  const desk = await openService(building, manager, 'Managers');
  await desk.getByText('Beatriz Almeida').waitFor();
  await desk.getByPlaceholder('Search').fill('hartmann');
  await desk.getByText('Beatriz Almeida').waitFor({ state: 'detached' });
  await desk.getByText('Leo Hartmann').click();
  const openCondo = async (name: string) => {
    await button(desk, 'Building').click();
    await desk.getByRole('button', { name }).last().click();
    await desk.getByText(/^Role /).click();
  };
  const remove = async () => {
    await button(desk, 'Remove from the building').click();
    await button(desk, 'Delete').click();
  };
  const leo = await building.actAs('assistant@brightlane.test');
  const colleague = await building.actAs(manager);

  await openCondo('1 - Brightlane House');
  await giveRole(building, manager, 'assistant');
  await remove();
  await desk.getByTestId('toast').getByText('Not allowed').waitFor();
  await giveRole(building, manager, 'manager');
  await colleague.call('removeManagerFromCondo', leo.userId, idOf('Brightlane House'));
  await remove();
  await button(desk, 'Remove from the building').waitFor({ state: 'detached' });

  await openCondo('2 - Canal Yard');
  await remove();
  await desk.getByRole('heading', { name: 'Managers', exact: true }).waitFor();
  await desk.getByText('Leo Hartmann').waitFor({ state: 'detached' });
  const mayStill = 'query ($user: String!) { userBuildingsWithPermission(userId: $user, permission: "incident.see") }';
  const answer = await leo.ask<Record<string, string[]>>(mayStill, { user: leo.userId });
  assert.deepEqual(answer.userBuildingsWithPermission, []);
});
