import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { type Building, openBuilding, pageAddress } from './harness.mts';

let building: Building;
before(async () => {
  process.env.PAGE = process.env.GALLERY;
  building = await openBuilding();
});
after(() => building.close());

const open = async (name: string, user = '') => {
  const page = await building.openPage();
  await page.goto(`${pageAddress}?${name}#${user}`);
  return page;
};

test('a live list pages to its end, takes a new row at the top or behind its badge, and drops a removed one', async () => {
  const [page, desk] = await Promise.all([open('LiveLists'), open('LiveLists', 'manager')]);
  const waiting = page.getByTestId('news');
  const atOnce = page.getByTestId('news.atOnce');
  const badge = page.getByRole('button', { name: /new post/ });
  await waiting.getByText('Lift maintenance on Thursday').waitFor();
  await atOnce.getByText('Lift maintenance on Thursday').waitFor();

  await desk.getByRole('button', { name: 'Write' }).click();
  await atOnce.getByText('News 1').waitFor();
  await badge.getByText('1 new post').waitFor();
  await desk.getByRole('button', { name: 'Write' }).click();
  await badge.getByText('2 new posts').waitFor();
  assert.equal(await waiting.getByText('News').count(), 0);
  await badge.click();
  await waiting.getByText('News 2').waitFor();
  await badge.waitFor({ state: 'detached' });

  await desk.getByRole('button', { name: 'Take back' }).click();
  await waiting.getByText('News 2').waitFor({ state: 'detached' });
  await atOnce.getByText('News 2').waitFor({ state: 'detached' });

  const end = waiting.getByText("That's all");
  await waiting.hover();
  while (!(await end.count())) await page.mouse.wheel(0, 300);
  await waiting.getByText('The roof has bees').waitFor();
});

test('a search shows what was typed last', async () => {
  const page = await open('LiveLists');
  const search = page.getByPlaceholder('Search');
  await page.getByText('Adaeze Okonkwo').waitFor();
  await search.fill('zoe');
  await page.getByText('Zoë van den Berg').waitFor();
  await search.fill('xyz');
  await page.getByText('Nobody has that name').waitFor();
  await search.fill('');
  await page.getByText('Adaeze Okonkwo').waitFor();
});
