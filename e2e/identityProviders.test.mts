import { after, before, test } from 'node:test';
import type { FrameLocator, Locator, Page } from 'playwright-core';
import { type Building, fillLogin, menu, openBuilding, openClient } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const occupant = 'occupant@brightlane.test';

/** Opens the provider's page inside the application, and waits until it has slid in. */
const openSheet = async (page: Page, button: string) => {
  await page.getByRole('button', { name: button }).click();
  await page.getByRole('button', { name: 'Close' }).click({ trial: true });
  return page.frameLocator('iframe');
};

const answer = async (provider: Page | FrameLocator, email: string) => {
  await provider.getByLabel('Email').fill(email);
  await provider.getByRole('button', { name: 'Sign in' }).click();
};

test('a provider in a page of the application: however it is left, the next attempt is free', async () => {
  const page = await openClient(building, 'saml');
  const open = () => openSheet(page, 'Log in with single sign-on');
  const ways = [
    async () => (await open()).getByRole('button', { name: 'Cancel' }).click(),
    async () => (await open()) && page.goBack(),
    async () => (await open()) && page.getByRole('button', { name: 'Close' }).click(),
  ];
  for (const openAndLeave of ways) {
    await openAndLeave();
    await page.locator('iframe').waitFor({ state: 'detached' });
    await page.waitForTimeout(150); // the same screen isn't opened twice by a double tap
  }
  await answer(await open(), 'nobody@brightlane.test');
  await page.getByRole('alert').getByText('Login failed').waitFor();
  await answer(await open(), occupant);
  await menu(page).waitFor();
});

test('a provider whose code is exchanged for a token', async () => {
  const page = await openClient(building, 'azure');
  await answer(await openSheet(page, 'Log in with Outlook'), occupant);
  await menu(page).waitFor();
});

/** The provider's page in a window of its own, where the system's browser would show it. */
const openWindow = async (page: Page, button: Locator) => {
  const opened = page.waitForEvent('popup');
  await button.click();
  const provider = await opened;
  await provider.waitForLoadState(); // nobody closes a window that is still white
  return provider;
};

test("a provider in the system's browser: a closed page leaves the next attempt free", async () => {
  const page = await openClient(building, 'okta');
  const button = page.getByRole('button', { name: 'Log in with Okta' });
  await (await openWindow(page, button)).close();
  await page.getByLabel('loading').waitFor({ state: 'detached' });
  await answer(await openWindow(page, button), occupant);
  await menu(page).waitFor();
});

test("the product's own sign-on knows the address already, and leads to a forgotten password too", async () => {
  const page = await openClient(building, 'vlx');
  const button = page.getByRole('button', { name: 'Log in' });
  await page.getByLabel('Email').fill(occupant);
  const provider = await openWindow(page, button);
  await provider.getByRole('link', { name: 'Forgot your password?' }).click();
  await page.getByRole('button', { name: 'Reset my password' }).waitFor();
  await page.getByRole('button', { name: 'Back' }).click();
  await (await openWindow(page, button)).getByRole('button', { name: 'Sign in' }).click();
  await menu(page).waitFor();
});

test("another tenant's sign-in changes nothing when it is left, and is known again at the next start", async () => {
  const page = await openClient(building, 'secondary');
  const openOther = () => page.getByRole('button', { name: 'Log in as a private tenant' }).click();
  const provider = page.getByRole('button', { name: 'Log in with Acme' });
  await openOther();
  const abandoned = await openWindow(page, provider);
  await page.getByRole('button', { name: 'Back' }).click();
  await abandoned.close();
  await page.waitForTimeout(1000); // a closed window is noticed each second
  await fillLogin(page, occupant, 'wrong');
  await page.getByLabel('Password', { exact: true }).press('Enter');
  await page.getByRole('alert').getByText('Login failed').waitFor();

  await openOther();
  await answer(await openWindow(page, provider), occupant);
  await menu(page).waitFor();
  await page.reload();
  await menu(page).waitFor();
});

test("a client's own login takes the place of the home page, however late the application learns of it", async () => {
  const page = await openClient(building, 'vlx');
  const home = page.getByRole('button', { name: 'Create an account' });
  let questions = 0;
  await page.route(/\/ext-auth\?/, async (route) => {
    questions += 1;
    if (questions === 1) return route.abort();
    await home.waitFor();
    await (questions < 4 ? route.fulfill({ status: 503 }) : route.continue());
  });
  await page.reload();
  await page.getByLabel('Email').waitFor();
  await home.waitFor({ state: 'detached' });
});
