import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { idOf } from '../building-server/building/ids.mts';
import { type Building, openBuilding, openLink } from './harness.mts';

let building: Building;
const traveller = 'traveller@brightlane.test';
const lyon = idOf('Quai Lumière');
before(async () => {
  building = await openBuilding();
  const { call } = await building.actAs(traveller);
  await call('set-last-privacy-policy-read', lyon); // else the news about it may cover the list
});
after(() => building.close());

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const openVisits = () => openLink(building, traveller, `visitor-management?condoId=${lyon}`);

test('somebody new is invited with all that the house asks for; an address in use is told, and nothing is lost', async () => {
  const page = await openVisits();
  await button(page, 'New visit').first().click();
  await button(page, 'Create a new visitor').click();
  await page.getByLabel('First name').fill('Nora');
  await page.getByLabel('Last name').fill('Lindqvist');
  const email = page.getByLabel('Email');
  await email.fill('nadia.rahman@');
  assert.equal(await email.getAttribute('aria-invalid'), 'true');
  assert.ok(await button(page, 'Next').isDisabled());
  await email.fill('nadia.rahman@visitors.test');
  await button(page, 'Next').click();

  const reason = page.getByLabel('Motif de la visite');
  await reason.waitFor();
  assert.ok(await button(page, 'Create visit').isDisabled());
  await reason.fill('Chantier');
  await page.getByRole('switch', { name: 'Matériel à monter' }).click();
  await button(page, 'Create visit').click();
  await page.getByText('A visitor with this email already exists').waitFor();

  await button(page, 'Back').click();
  assert.equal(await page.getByLabel('Last name').inputValue(), 'Lindqvist');
  await email.fill('nora.lindqvist@visitors.test');
  await button(page, 'Next').click();
  assert.equal(await reason.inputValue(), 'Chantier');
  await button(page, 'Create visit').dblclick();
  await page.getByText('Visit created').waitFor();

  await page.getByTestId('search-bar-id').first().fill('lindqvist');
  await button(page, /^Nadia Rahman/)
    .first()
    .waitFor({ state: 'detached' });
  const rows = button(page, /^Nora Lindqvist/);
  await rows.first().waitFor();
  assert.equal(await rows.count(), 1);
  await rows.click();
  await page.getByText('Motif de la visite: Chantier').waitFor();
  await page.getByText('Matériel à monter: Yes').waitFor();
});

test('a group visit is changed for one, and then for all', async () => {
  const page = await openVisits();
  /** By a search: on some days, many others come before them. */
  const open = async (name: string) => {
    await page.getByTestId('search-bar-id').first().fill(name);
    await button(page, new RegExp(`^${name}`))
      .first()
      .click();
  };
  const change = async (choice: string, time: string) => {
    await button(page, 'Edit visit').click();
    await button(page, choice).last().click();
    await button(page, /^Departure time/).click();
    await page.getByLabel('Departure time').and(page.locator('input')).fill(time);
    await button(page, 'Save').click();
    await page.getByText('Visit updated').waitFor();
    await page.getByText(`10:30 - ${time}`).last().waitFor();
    await button(page, 'Back').click();
  };
  await open('Kenji Mori');
  await change('Edit visit', '13:00');
  await open('Chiara Moretti');
  await page.getByText('10:30 - 12:00').last().waitFor();
  await change('Edit the group visit', '14:00');
  for (const name of ['Kenji Mori', 'Marta Jankowska']) {
    await open(name);
    await page.getByText('10:30 - 14:00').last().waitFor();
    await button(page, 'Back').click();
  }
  assert.deepEqual(building.faults, []);
});
