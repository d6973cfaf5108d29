/*
 * Creates accounts through a manager's forms and then takes the part of the person invited, who
 * follows the link in their mail and chooses a password. The manager's page stays open meanwhile
 * and has to notice that the account is in use, and the newcomer's page has to show the buildings
 * or rights that were given. Form rows are found by their name and value, taking the newest match,
 * so a second building and role are filled in with the same calls as the first.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { type Building, menu, openBuilding, openService, pageAddress } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const manager = 'manager@brightlane.test';

/** Fills the fields of a new account, by their labels. */
const fill = async (page: Page, texts: Record<string, string>) => {
  for (const [label, text] of Object.entries(texts)) await page.getByLabel(label, { exact: true }).fill(text);
};
/** The newest row that asks for this, with what is chosen there. */
const rowOf = (page: Page, name: string, choice = '') =>
  page.getByRole('button', { name: new RegExp(`^${name} \\* ${choice}`) }).last();
/**
 * Opens the row, picks from what it offers and waits until the row shows the choice. For 'Role'
 * and 'Occupant' that is a button whose name begins with 'Role * Occupant'. The name is anchored
 * at its start, so 'Building' doesn't find the row 'Sub-building'.
 */
const choose = async (page: Page, name: string, choice: string) => {
  await rowOf(page, name).click();
  // Buildings are offered as buttons, everything else as radios.
  const role = name === 'Building' ? 'button' : 'radio';
  await page.getByRole(role, { name: choice }).last().click();
  await rowOf(page, name, choice).waitFor();
};
/**
 * Exact, because 'Save my password' would match as well.
 */
const save = (page: Page) => page.getByRole('button', { name: 'Save', exact: true }).click();

/** Somebody new follows the link in their mail, and chooses a password. */
const acceptInvitation = async (email: string) => {
  const page = await building.openPage();
  // The mailbox has the same address with 'mail' in place of 'brightlane'.
  await page.goto(pageAddress.replace('brightlane', 'mail'));
  // Picked by recipient, since the mailbox can hold mail for others.
  await page.getByRole('listitem').filter({ hasText: email }).getByRole('link').click();
  await page.getByLabel('Password', { exact: true }).fill('Building1!');
  await page.getByLabel('Confirm password').fill('Building1!');
  await page.getByRole('checkbox', { name: 'Terms of Service' }).click();
  await page.getByRole('checkbox', { name: 'Privacy Policy' }).click();
  await page.getByRole('button', { name: 'Save my password' }).click();
  // The menu shows that the newcomer is signed in, so the caller gets a page ready for use.
  await menu(page).waitFor();
  return page;
};

test('an occupant is invited into two buildings, and comes in through the link in the mail', async () => {
  const page = await openService(building, manager, 'Occupants');
  await page.getByRole('button', { name: 'Options', exact: true }).click();
  await page.getByRole('button', { name: 'Add an occupant' }).click();

  await choose(page, 'Sub-building', 'Boathouse');
  await choose(page, 'Role', 'Office coordinator');
  await page.getByRole('button', { name: 'Add another building & role' }).click();
  await choose(page, 'Building', 'Quai Lumière');
  await choose(page, 'Sub-building', 'Aile Rhône');
  await choose(page, 'Role', 'Occupant');
  // This role also asks for a company, which the first one didn't need.
  await choose(page, 'Company', 'Pixelgarten');
  await fill(page, { 'First name': 'Maren', 'Last name': 'Solheim', Email: 'occupant@brightlane.test' });
  await save(page);
  // The address belongs to an existing account, so the first attempt is refused.
  await page.getByRole('alertdialog').getByText('Email already exists.').waitFor();
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
  // The choices must outlive the refusal, because only the address is corrected before saving
  // again.
  await rowOf(page, 'Company', 'Pixelgarten').waitFor();
  await fill(page, { Email: 'maren@example.org' });
  await save(page);

  const row = page.getByRole('button', { name: 'Maren Solheim' });
  await row.getByText('Waiting for password').waitFor();
  const newcomer = await acceptInvitation('maren@example.org');
  // The note goes from the manager's list without a reload once the password is set.
  await row.getByText('Waiting for password').waitFor({ state: 'detached' });

  await newcomer.goto(`${pageAddress}profile/buildings`);
  const seeBuilding = async (name: string, text: string) => {
    await newcomer.getByRole('button', { name }).first().click();
    await newcomer.getByText(text).first().waitFor();
    await newcomer.getByRole('button', { name: 'Back' }).last().click();
  };
  // Each building is paired with what was chosen for it, so mixed-up rows would show here.
  await seeBuilding('Brightlane House', 'Boathouse');
  await seeBuilding('Quai Lumière', 'Pixelgarten');
  assert.deepEqual(building.faults, []);
});

test('a manager gets an account with a role, which another building clears', async () => {
  const page = await openService(building, manager, 'Managers');
  await page.getByRole('button', { name: 'Add a manager' }).first().click();
  await choose(page, 'Building', 'Canal Yard');
  await choose(page, 'Role', 'Accueil');
  await choose(page, 'Building', 'Brightlane House');
  // The role was chosen for the other building, so the row must ask again instead of keeping
  // 'Accueil'.
  await rowOf(page, 'Role', 'Select a role').waitFor();
  await choose(page, 'Role', 'Gestionnaire');
  await fill(page, {
    'First name': 'Tomasz',
    'Last name': 'Aaberg',
    'Status shown to occupants': 'Caretaker',
    Email: 'tomasz@example.org',
    Mobile: '7911 123456',
  });
  await save(page);
  await page.getByRole('button', { name: 'Tomasz Aaberg' }).getByText('Waiting for password').waitFor();

  const colleague = await acceptInvitation('tomasz@example.org');
  await menu(colleague).click();
  // The entry for managers shows that the role came with the account.
  await colleague.getByRole('button', { name: 'Managers', exact: true }).waitFor();
  assert.deepEqual(building.faults, []);
});
