import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { type Building, openBuilding, pageAddress } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const fillIn = async (page: Page, email: string) => {
  await page.getByRole('button', { name: 'Log in' }).click();
  await page.getByLabel('Email').fill(email);
  await page.getByLabel('Password', { exact: true }).fill('building');
  await page.getByLabel('Password', { exact: true }).press('Enter');
  await page.getByRole('tab').first().waitFor();
};

const signIn = async (email: string) => {
  const page = await building.openPage();
  await fillIn(page, email);
  return page;
};

const openMenu = (page: Page) => page.getByRole('tab', { name: 'Menu' }).click();
const title = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });

test('each role has its tabs, and its services in the menu', async () => {
  for (const [email, service] of [
    ['occupant@brightlane.test', 'Directory'],
    ['manager@brightlane.test', 'Managers'],
  ] as const) {
    const page = await signIn(email);
    assert.deepEqual(await page.getByRole('tab').allInnerTexts(), ['Home', 'My day', 'Messages', 'Menu']);
    assert.equal(await page.getByRole('tab', { selected: true }).innerText(), 'Home');
    await openMenu(page);
    await page.getByRole('searchbox').fill(service.toUpperCase());
    await page.getByRole('button', { name: service, exact: true }).click();
    await title(page, service).waitFor();
    assert.equal(await page.getByRole('tab', { selected: true }).innerText(), 'Menu');
  }
});

test('another building is chosen from the menu', async () => {
  const page = await signIn('traveller@brightlane.test');
  await openMenu(page);
  await page.getByRole('button', { name: 'Brightlane House' }).click();
  await title(page, 'Select a building').waitFor();
  await page.getByRole('searchbox').fill('quai lumiere');
  await page.getByRole('button', { name: /Quai Lumière/ }).click();
  await title(page, 'Menu').waitFor();
  await page.getByRole('button', { name: 'Quai Lumière' }).waitFor();
});

test('the Back button closes one screen after the other', async () => {
  const page = await building.openPage();
  await page.getByRole('button', { name: 'Create an account' }).click();
  await title(page, 'Sign up').waitFor();
  assert.equal(await page.getByRole('button', { name: 'Log in' }).count(), 0, 'what a modal covers is out of reach');
  await page.goBack();
  await page.getByRole('button', { name: 'Log in' }).click();
  await page.getByLabel('Email').waitFor();
  await page.goBack();
  await page.getByRole('button', { name: 'Create an account' }).waitFor();
  await page.waitForTimeout(150); // the same screen isn't opened twice by a double tap
  await page.getByRole('button', { name: 'Log in' }).click();
  await page.getByRole('button', { name: 'Back' }).click();
  await page.getByRole('button', { name: 'Create an account' }).waitFor();
  await page.goBack();
  assert.notEqual(page.url(), pageAddress, 'from the first screen it leaves the application');
});

test('a lost network covers the screen and keeps what was typed', async () => {
  const page = await signIn('occupant@brightlane.test');
  await openMenu(page);
  await page.getByRole('searchbox').fill('badge');
  await page.context().setOffline(true);
  await page.getByText('No connection').waitFor();
  assert.equal(await page.getByRole('searchbox').count(), 0);
  await page.context().setOffline(false);
  await page.getByRole('button', { name: 'Retry' }).click();
  assert.equal(await page.getByRole('searchbox').inputValue(), 'badge');
});

test('a link opens its screen, for those who sign in first too', async () => {
  const page = await building.openPage();
  await page.goto(`${pageAddress}forum/personal`);
  await fillIn(page, 'occupant@brightlane.test');
  await title(page, 'Forum').waitFor();

  await page.goto(`${pageAddress}emergency-contacts/C1`);
  await title(page, 'Useful contact').waitFor();
  await page.getByRole('button', { name: 'Back' }).click();
  await title(page, 'Useful contacts').waitFor();
});

test('a link into the profile opens it first', async () => {
  const page = await building.openPage();
  await page.goto(`${pageAddress}profile/documents`);
  await fillIn(page, 'occupant@brightlane.test');
  await title(page, 'Documents').waitFor();
  await page.getByRole('button', { name: 'Back' }).click();
  await title(page, 'My profile').waitFor();
  await page.getByRole('button', { name: 'Close' }).click();
  await page.getByRole('tab', { name: 'Home' }).waitFor();
});

test('a pressed notification opens its screen', async () => {
  const page = await signIn('occupant@brightlane.test');
  const press = (data: object) =>
    page.evaluate((detail) => window.dispatchEvent(new CustomEvent('push', { detail })), { data, isOpened: true });
  await press({ type: 'usefulDocs', postId: 'D1', condoId: 'unknown' });
  await page.getByRole('button', { name: 'Back' }).click();
  await title(page, 'Useful documents').waitFor();
  await press({ type: 'test_pn' });
  await press({ type: 'mobileKeys' });
  await page.getByRole('button', { name: 'Close' }).waitFor();
});

test('a wide window shows the page in a frame of a phone', async () => {
  const page = await building.openPage({ viewport: { width: 1280, height: 900 } });
  const frame = page.frameLocator('iframe');
  await frame.getByRole('button', { name: 'Log in' }).waitFor();
  const box = await page.locator('iframe').boundingBox();
  assert.deepEqual([box?.width, box?.height], [390, 844]);
  assert.equal(await page.locator('#root').count(), 0);
});
