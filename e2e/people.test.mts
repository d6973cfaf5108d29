import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { type Building, openGallery } from './harness.mts';

let building: Building;
before(async () => {
  building = await openGallery();
});
after(() => building.close());

const open = async (picker: string) => {
  const page = await building.openPage({}, '?People');
  await page.getByRole('button', { name: picker }).click();
  await page.getByRole('checkbox', { name: 'Adaeze Okonkwo' }).or(page.getByRole('radio').first()).waitFor();
  return page;
};
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
const waitForAnswers = (page: Page, ...answers: unknown[]) => page.getByText(JSON.stringify(answers)).waitFor();

test('recipients are searched for, exclude the managers, and are answered once', async () => {
  const page = await open('Recipients');
  const choose = (name: string) => page.getByRole('checkbox', { name }).click();
  const search = page.getByRole('searchbox');
  assert.equal(await page.getByRole('checkbox', { name: 'Olivia Bennett' }).isEnabled(), false);

  await choose('Adaeze Okonkwo');
  await choose('Manager');
  await page.getByRole('checkbox', { name: 'Adaeze Okonkwo', checked: false }).waitFor();
  await press(page, 'Next');
  await waitForAnswers(page, ['MANAGER']); // refused: the choice stays
  await page.getByRole('button', { name: 'Next', disabled: false }).waitFor();

  await search.fill('ZOE');
  await choose('Zoë van den Berg');
  await search.fill('nobody');
  await page.getByText('No results').waitFor();
  await search.fill('sofia gut');
  await choose('Ana Sofía Gutiérrez');
  await page.getByRole('button', { name: 'Done' }).dblclick();
  await search.waitFor({ state: 'detached' });
  await waitForAnswers(page, ['MANAGER'], ['van den Berg', 'Sofía Gutiérrez']);
});

test('a picker that is swiped away answers what was confirmed, and nothing else', async () => {
  const page = await open('Booked for');
  const done = page.getByRole('button', { name: 'Done' });
  const person = page.getByRole('radio', { name: 'Agnieszka Nowak' });
  assert.equal(await done.isEnabled(), false);
  await person.click();
  await press(page, 'Close');
  await waitForAnswers(page);

  await press(page, 'Booked for');
  await person.click();
  await done.click();
  await press(page, 'Close');
  await waitForAnswers(page, 'Nowak');
  await page.waitForTimeout(1200);
  await waitForAnswers(page, 'Nowak');
});

test('those who take part are people of the building, typed in, or from the contacts', async () => {
  const page = await open('Participants');
  await page.getByRole('button', { name: 'Confirm' }).waitFor();
  for (const name of ['Adaeze Okonkwo', 'Aiko Yamamoto']) await page.getByRole('checkbox', { name }).click();
  await page.getByRole('tab', { name: 'External' }).click();
  await page.getByRole('tab', { name: 'External', selected: true }).waitFor();
  const another = page.getByRole('button', { name: 'Add another participant' });
  const type = async (texts: Record<string, string>) => {
    for (const [label, text] of Object.entries(texts)) await page.getByLabel(label).last().fill(text);
  };

  await type({ 'First name': 'Ada', 'Last name': 'Lindqvist', Email: 'elodie.garnier' });
  await page.getByText('Incorrect email').waitFor();
  assert.equal(await another.isEnabled(), false);
  await type({ Email: 'elodie.garnier@example.com' });
  await page.getByRole('button', { name: 'Invite (3)' }).waitFor();
  await another.click();
  await type({ 'First name': 'Half' });

  await press(page, 'Add from contacts');
  await page.getByRole('checkbox', { name: 'Élodie Garnier' }).click();
  await press(page, 'Invite');
  await page.getByText('Several participants have the same email').waitFor();
  await page.getByRole('button', { name: 'Delete' }).first().click();
  await press(page, 'Invite (3)');
  const elodie = { firstname: 'Élodie', lastname: 'Garnier', email: 'elodie.garnier@example.com' };
  await waitForAnswers(page, [2, elodie]);
  assert.deepEqual(building.faults, []);
});
