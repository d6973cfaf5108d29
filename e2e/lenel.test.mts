import { after, before, test } from 'node:test';
import { awaitNotifications, type Building, logIn, menu, openBuilding, openFromMenu, pageAddress } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const user = 'everything@brightlane.test';

test('a code from a notification makes the phone a badge, which opens doors by a tap and by a shake', async () => {
  const page = await awaitNotifications(building, user);
  const readers = await page.context().newPage();
  await readers.goto(`${pageAddress}readers`);
  await readers.getByLabel('To').selectOption(`${user}, Showcase House`);
  await readers.getByRole('button', { name: 'Send the code' }).click();
  await page.getByRole('button', { name: /Your badge can be activated/ }).click();

  const field = page.getByLabel('Activation code');
  const code = await field.inputValue();
  const activate = page.getByRole('button', { name: 'Activate', exact: true });
  await field.fill('wrong');
  await activate.click();
  await page.getByText('This code is not valid').waitFor();
  await page.waitForFunction(() => document.querySelector<HTMLInputElement>('input[value="wrong"]'));
  await field.fill(code);
  await activate.click();

  const entrance = page.getByRole('button', { name: 'Main entrance' });
  await entrance.click();
  await page.getByRole('heading', { name: 'Main entrance' }).waitFor();
  await page.getByText('Door open', { exact: true }).waitFor();
  await page.goBack();
  await page.getByRole('button', { name: 'Archive' }).click();
  await page.getByText('Opening...').waitFor();
  await page.getByText('Door open', { exact: true }).waitFor({ state: 'hidden' });
  await page.getByText('The door could not be opened').waitFor();
  // The readers come back by themselves.
  await entrance.waitFor();

  await page.getByRole('button', { name: 'Door opening' }).click();
  const shake = page.getByRole('switch', { name: 'Open on shake' });
  await shake.click();
  await page.getByRole('switch', { name: 'Open on shake', checked: true }).waitFor();
  await page.goBack();
  await entrance.waitFor();
  await readers.getByRole('listitem').last().filter({ hasText: 'Lenel: looks for readers' }).waitFor();
  await readers.getByRole('button', { name: 'Shake it' }).click();
  await page.getByText('Door open', { exact: true }).waitFor();

  await menu(page).click();
  await readers.getByRole('listitem').last().filter({ hasText: 'Lenel: stopped' }).waitFor();

  // The kit still holds the badge, which is nobody else's.
  await page.getByRole('button', { name: 'Greta Holm' }).click();
  await page.getByRole('button', { name: 'Log out' }).last().click();
  await logIn(page, 'karim.mansour@brightlane.test');
  await openFromMenu(page, 'lenel');
  await page.getByRole('heading', { name: 'Badge activation' }).waitFor();
});
