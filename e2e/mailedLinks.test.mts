import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { type Building, logIn, menu, openBuilding, pageAddress } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

/** Presses the newest link of that name among everybody's mails, and gives its address. */
const followLink = async (page: Page, name: string) => {
  await page.goto(pageAddress.replace('brightlane', 'mail'));
  await page.getByRole('link', { name }).first().click();
  return page.url();
};

const choosePassword = async (page: Page, password: string) => {
  await page.getByLabel('Password', { exact: true }).fill(password);
  await page.getByLabel('Confirm password').fill(password);
};

/** From the first screen; gives all that the user reads on the way back to the login. */
const askForResetLink = async (page: Page, email: string) => {
  await page.getByRole('button', { name: 'Log in' }).click();
  await page.getByLabel('Email').fill(email);
  await page.getByRole('button', { name: 'Forgotten password?' }).click();
  await page.getByLabel('Your email').press('Enter');
  const heading = page.getByRole('heading', { name: 'Check your inbox' });
  await heading.waitFor();
  const told = [await heading.locator('..').innerText()];
  await page.getByRole('button', { name: 'Resend reset link' }).click();
  told.push(await page.getByRole('alertdialog').innerText());
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
  await page.getByRole('button', { name: 'Back to login' }).click();
  await page.getByLabel('Password', { exact: true }).waitFor();
  return told;
};

test('whoever asks for a new password does not learn whether the address has an account', async () => {
  const [known, unknown] = await Promise.all(
    ['occupant@brightlane.test', 'nobody@brightlane.test'].map(async (email) =>
      askForResetLink(await building.openPage(), email),
    ),
  );
  assert.deepEqual(unknown, known);
});

test('a forgotten password is replaced through a link, which works once', async () => {
  const email = 'traveller@brightlane.test';
  const page = await building.openPage();
  await askForResetLink(page, email);

  const link = await followLink(page, 'Reset your password');
  await choosePassword(page, 'Building');
  await page.getByText('at least one special character').waitFor();
  await choosePassword(page, 'Building!');
  await page.getByLabel('Confirm password').fill('Another!');
  await page.getByText('The two passwords are different.').waitFor();
  await page.getByLabel('Confirm password').fill('Building!');
  await page.getByLabel('Confirm password').press('Enter');
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
  await logIn(page, email, 'Building!');
  await menu(page).waitFor();

  const other = await building.openPage();
  await other.goto(link);
  await other.getByRole('alert').getByText('Reset link expired.').waitFor();
});

test('an invited person reads the terms, chooses a password, and is signed in', async () => {
  const page = await building.openPage();
  const link = await followLink(page, 'Choose your password');
  const save = page.getByRole('button', { name: 'Save my password' });
  await choosePassword(page, 'Building1!');
  await page.getByRole('link', { name: 'Terms of Service' }).click();
  await page.frameLocator('iframe').getByRole('heading', { name: 'Terms of service' }).waitFor();
  await page.getByRole('button', { name: 'Back' }).click();
  await page.getByRole('checkbox', { name: 'Terms of Service' }).click();
  await page.getByRole('checkbox', { name: 'Privacy Policy' }).click();
  await save.click();
  await menu(page).waitFor();

  const other = await building.openPage();
  await other.goto(link);
  await other.getByRole('alert').getByText('Something went wrong').waitFor();
});

test('a link opens its screen in the running application, once whoever is signed in has left', async () => {
  const page = await building.openPage();
  const follow = (token: string) =>
    page.evaluate(
      (detail) => window.dispatchEvent(new CustomEvent('link', { detail })),
      `/login/reset-password/${token}`,
    );
  await follow('one');
  await page.getByRole('alert').getByText('Reset link expired.').waitFor();
  await page.getByRole('button', { name: 'Back' }).click();

  await logIn(page, 'occupant@brightlane.test');
  await menu(page).click();
  await follow('two');
  await page.getByRole('button', { name: 'Olivia Bennett' }).click();
  await page.getByRole('button', { name: 'Log out' }).click();
  await page.getByRole('alert').getByText('Reset link expired.').waitFor();
});

test('an address is confirmed once', async () => {
  const page = await building.openPage();
  const link = await followLink(page, 'Confirm your email address');
  await page.getByText('Your account has been successfully validated.').waitFor();
  await page.reload();
  await page.getByText('Your account has already been validated.').waitFor();
  await page.goto(`${link}x`);
  await page.getByText('The provided token is not valid.').waitFor();
});
