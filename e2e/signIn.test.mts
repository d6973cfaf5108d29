import assert from 'node:assert/strict';
import { join } from 'node:path';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { type Building, fillLogin, findPage, logIn, menu, openBuilding } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const openSignIn = async () => {
  const page = await building.openPage();
  await page.getByRole('button', { name: 'Log in' }).click();
  return page;
};

const signIn = async (email: string) => {
  const page = await building.openPage();
  await logIn(page, email);
  return page;
};

const openProfile = async (page: Page, name: string) => {
  await menu(page).click();
  await page.getByRole('button', { name }).click();
  await page.getByRole('button', { name: 'Log out' }).waitFor();
};

const storedOnDevice = (page: Page) =>
  page.evaluate(() => Object.entries(localStorage).map(([key, value]) => `${key}: ${value}`));

test('an occupant and a manager sign in, and a reload keeps them signed in', async () => {
  for (const email of ['occupant@brightlane.test', 'manager@brightlane.test']) {
    const page = await signIn(email);
    await menu(page).waitFor();
    await page.reload();
    await menu(page).waitFor();
  }
});

test('a refusal is told, and the form can be sent again', async () => {
  const page = await openSignIn();
  for (const email of ['occupant@brightlane.test', 'nobody@brightlane.test', 'invited@brightlane.test']) {
    await fillLogin(page, email, 'wrong');
    await page.getByRole('button', { name: 'Log in' }).click();
    await page.getByRole('alert').getByText('Login failed').waitFor();
  }
  await fillLogin(page, ' occupant@brightlane.test ');
  await page.getByRole('button', { name: 'Log in' }).click();
  await menu(page).waitFor();
});

test('two quick taps send one login', async () => {
  const page = await building.openPage();
  let logins = 0;
  page.on('websocket', (socket) => {
    socket.on('framesent', ({ payload }) => {
      if (String(payload).includes('"method":"login"')) logins += 1;
    });
  });
  await page.reload();
  await page.getByRole('button', { name: 'Log in' }).click();
  await fillLogin(page, 'occupant@brightlane.test');
  await page.getByRole('button', { name: 'Log in' }).dblclick();
  await menu(page).waitFor();
  assert.equal(logins, 1);
});

test('the password can be shown and hidden', async () => {
  const page = await openSignIn();
  await fillLogin(page, '');
  const isHidden = () =>
    page.getByLabel('Password', { exact: true }).evaluate((field: HTMLInputElement) => field.type === 'password');
  assert.equal(await isHidden(), true);
  await page.getByRole('button', { name: 'Show password' }).click();
  assert.equal(await isHidden(), false);
  await page.getByRole('button', { name: 'Hide password' }).click();
  assert.equal(await isHidden(), true);
});

test('a restart of the servers brings the session back without a touch, and keeps what was filled in', async () => {
  const guest = await openSignIn();
  await fillLogin(guest, 'occupant@brightlane.test', 'build');
  const occupant = await signIn('occupant@brightlane.test');
  await openProfile(occupant, 'Olivia Bennett');

  const isResumed = new Promise<void>((resolve) => {
    occupant.on('websocket', (socket) => {
      socket.on('framereceived', ({ payload }) => String(payload).includes('"tokenExpires"') && resolve());
    });
  });
  await building.stop();
  await building.start();
  await isResumed;
  await occupant.getByRole('button', { name: 'Log out' }).waitFor();
  assert.equal(await guest.getByLabel('Email').inputValue(), 'occupant@brightlane.test');
  assert.equal(await guest.getByLabel('Password', { exact: true }).inputValue(), 'build');
});

/** Gives the page from the disk, as a phone has it: the servers may be away when the application starts. */
const installPage = async (page: Page) => {
  const folder = await findPage();
  await page.context().grantPermissions(['local-network-access']);
  await page.route(/^[^?]+:\d+\/(_expo\/.*|assets\/.*)?$/, (route) => {
    const path = new URL(route.request().url()).pathname;
    return route.fulfill({ path: join(folder, path === '/' ? 'index.html' : path) });
  });
};

test('started without a network, a session waits for it, and only who has none gets the sign-in page', async () => {
  const occupant = await signIn('occupant@brightlane.test');
  await menu(occupant).waitFor();
  const guest = await building.openPage();
  await installPage(occupant);
  await installPage(guest);

  await building.stop();
  await Promise.all([occupant.reload(), guest.reload()]);
  await occupant.getByText('No connection').waitFor();
  await guest.getByRole('button', { name: 'Log in' }).waitFor();
  await building.start();
  await occupant.getByRole('button', { name: 'Retry' }).click();
  await menu(occupant).waitFor();
});

test('a device that can keep nothing lets people in all the same', async () => {
  const page = await building.openPage();
  await page.addInitScript(() => {
    Object.defineProperty(window, 'localStorage', {
      get() {
        throw new Error('denied');
      },
    });
  });
  await page.reload();
  await logIn(page, 'occupant@brightlane.test');
  await menu(page).waitFor();
});

test('signing out leads back to the sign-in page and leaves no credential on the device', async () => {
  const page = await signIn('manager@brightlane.test');
  await openProfile(page, 'Marion Keller');
  assert.match((await storedOnDevice(page)).join(), /meteor\.session/);
  await page.getByRole('button', { name: 'Log out' }).click();
  await page.getByRole('button', { name: 'Log in' }).waitFor();
  await page.reload();
  await page.getByRole('button', { name: 'Log in' }).waitFor();
  assert.doesNotMatch((await storedOnDevice(page)).join(), /session|token/i);
});
