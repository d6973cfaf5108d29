import { after, before, test } from 'node:test';
import { type Building, openGallery } from './harness.mts';

let building: Building;
before(async () => {
  building = await openGallery();
});
after(() => building.close());

test('a screen that sets its title and buttons at every drawing goes on', async () => {
  const page = await building.openPage({}, '?OpenScreens');
  await page.getByRole('button', { name: 'Open the counter' }).click();
  for (const count of [0, 1, 2]) {
    await page.getByRole('heading', { name: `Counted to ${count}` }).waitFor();
    await page.getByRole('button', { name: 'Count', exact: true }).click();
  }
});

test('what moves while it is pressed is pressed all the same', async () => {
  const page = await building.openPage({}, '?OpenScreens');
  await page.getByRole('button', { name: 'Open the counter' }).click();
  const count = page.getByRole('button', { name: 'Count', exact: true });
  await count.hover();
  await page.mouse.down();
  await count.evaluate((button) => {
    button.style.marginTop = '200px';
  });
  await page.mouse.up();
  await page.getByRole('heading', { name: 'Counted to 1' }).waitFor();
});

test('a link that comes while the home screen still loads opens over it', async () => {
  const page = await building.openPage({}, '?OpenScreens');
  await page.getByRole('button', { name: 'Open a slow home' }).click();
  await page.getByText('The forum').waitFor();
  await page.getByRole('tablist').waitFor({ state: 'attached' });
  await page.goBack();
  await page.getByText('Home', { exact: true }).first().waitFor();
});
