import { after, before, test } from 'node:test';
import { type Building, openGallery } from './harness.mts';

let building: Building;
before(async () => {
  building = await openGallery();
});
after(() => building.close());

const open = async () => {
  const page = await building.openPage({}, '?Ratings');
  const prompt = page.getByRole('dialog', { name: 'Shirts, ironed' });
  const rate = async (stars: number, comment = '') => {
    await page.getByRole('button', { name: 'Rate the shirts' }).click();
    await prompt.getByRole('radio', { name: `Your rating (${stars}/5)` }).click();
    await prompt.getByRole('textbox').fill(comment);
    await prompt.getByRole('button', { name: 'Submit' }).click();
  };
  return {
    page,
    prompt,
    rate,
    shows: (rating: number) => page.getByLabel(`Your rating (${rating}/5)`).first().waitFor(),
  };
};

test('a service is rated once; a second rating is told, and gives way to the first', async () => {
  const [phone, tablet] = await Promise.all([open(), open()]);
  await phone.rate(4, 'Smooth');
  await phone.prompt.waitFor({ state: 'detached' });
  await phone.shows(4);

  await tablet.rate(2);
  await tablet.prompt.getByRole('alert').waitFor();
  await tablet.prompt.getByText('Smooth').waitFor();
  await tablet.prompt.waitFor({ state: 'detached' });
  await tablet.shows(4);
});

test('machines are rated by their kind, and the question may be skipped', async () => {
  const { page } = await open();
  const ask = () => page.getByRole('button', { name: 'Rate the machines' }).click();
  await ask();
  await page.getByRole('button', { name: 'Dryer' }).click();
  await page.getByRole('radio', { name: 'Your rating (5/5)' }).click();
  await page.getByRole('button', { name: 'Submit' }).click();
  await page.getByText('WASHER, DRYER').waitFor();
  await ask();
  await page.getByRole('button', { name: 'Skip' }).click();
  await page.getByText('FirstTimeLaundryRoom').waitFor();
});

test('the browser over a screen shows the site that it is at, and closes', async () => {
  const { page } = await open();
  await page.getByRole('button', { name: 'Read the terms' }).click();
  await page.frameLocator('iframe').getByRole('heading', { name: 'Terms of service' }).waitFor();
  await page.getByText(/^brightlane\.localhost/).waitFor();
  await page.getByRole('button', { name: 'More options' }).click();
  await page.getByRole('button', { name: 'Copy the link' }).waitFor();
  await page.getByRole('button', { name: 'Close' }).click();
  await page.locator('iframe').waitFor({ state: 'detached' });
});
