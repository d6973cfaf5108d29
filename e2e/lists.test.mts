import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Locator, Page } from 'playwright-core';
import { type Building, openGallery, pageAddress, restingPlace } from './harness.mts';
import { scrollThrough } from './scrollThrough.mts';

let building: Building;
before(async () => {
  building = await openGallery();
});
after(() => building.close());

const open = (name: string, user = '') => building.openPage({}, `?${name}#${user}`);

const scrollTo = async (list: Locator, text: string) => {
  await list.hover();
  while (!(await list.getByText(text).count())) await list.page().mouse.wheel(0, 300);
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

  await scrollTo(waiting, "That's all");
  await waiting.getByText('The roof has bees').waitFor();
});

test('a page that the server refuses is told at the end of the list, and can be asked for again', async () => {
  const page = await building.openPage();
  let isRefused = true;
  await page.routeWebSocket(/websocket/, (device) => {
    const server = device.connectToServer();
    device.onMessage((message) => {
      const { msg, id, params } = JSON.parse(`${message}`);
      if (!isRefused || msg !== 'sub' || params[0]?.pageNumber !== 1) return server.send(message);
      device.send(JSON.stringify({ msg: 'nosub', id, error: { error: 500 } }));
    });
  });
  await page.goto(`${pageAddress}?LiveLists`);
  const news = page.getByTestId('news');
  await news.getByText('Lift maintenance on Thursday').waitFor();
  await scrollTo(news, 'Retry');
  isRefused = false;
  await news.getByRole('button', { name: 'Retry' }).click();
  await scrollTo(news, "That's all");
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

test('lists of GraphQL queries read on to their end, live, and without what the user has reported', async () => {
  const [page, desk] = await Promise.all([open('QueryLists'), open('QueryLists', 'manager')]);
  const [feed, forum] = [page.getByTestId('feed'), page.getByTestId('forum')];
  const cake = feed.getByRole('listitem').filter({ hasText: 'strawberry cake' });
  await cake.getByRole('button', { name: 'Report' }).click();
  await cake.waitFor({ state: 'detached' });
  await scrollTo(feed, 'This page is yours');

  await forum.getByText('Pinned: Running group').waitFor();
  await desk.getByRole('button', { name: 'Write' }).click();
  await forum.getByText('Question 1').waitFor();
  await desk.getByRole('button', { name: 'Take back' }).click();
  await forum.getByText('Question 1').waitFor({ state: 'detached' });
  await scrollTo(forum, 'Hello from the new neighbours');
  const last = forum.getByText('Hello from the new neighbours');
  const place = await restingPlace(last);
  let answers = 0;
  const bothRead = page.waitForResponse((response) => /graphql/.test(response.url()) && ++answers === 2);
  await page.getByRole('button', { name: 'Read again' }).click();
  await bothRead;
  assert.equal(await restingPlace(last), place, 'a list that is read again keeps the place');
  await page.getByPlaceholder('Search').fill('xyz');
  await page.getByText('Nobody wrote that').waitFor();
  await desk.getByRole('button', { name: 'Write' }).click();
  await page.waitForTimeout(1000);
  await page.getByText('Nobody wrote that').waitFor();
});

test('two thousand rows scroll by, and few are ever in the page', async () => {
  const page = await open('LongList');
  await page.getByText('Row 1', { exact: true }).waitFor();
  const { drawn } = await scrollThrough(page.getByTestId('longList'));
  await page.getByText('Row 2000', { exact: true }).waitFor();
  assert.ok(drawn < 40, `${drawn} rows in the page`);
});

test('rows in view stay in their place while others come above them', async () => {
  const page = await open('LongList');
  const more = page.getByRole('button', { name: 'More above' });
  const placeOf = async (row: string): Promise<number> =>
    JSON.parse(await restingPlace(page.getByText(row, { exact: true }))).y;
  await page.getByText('Row 3', { exact: true }).hover();
  await page.mouse.wheel(0, 3000);
  await page.getByText('Row 40', { exact: true }).waitFor();
  const before = await placeOf('Row 40');
  await more.click();
  assert.ok(Math.abs((await placeOf('Row 40')) - before) < 1); // pages scroll by whole pixels

  await page.getByText('Row 40', { exact: true }).hover();
  await page.mouse.wheel(0, -9000);
  await page.getByText('Row -4', { exact: true }).waitFor();
  await more.click();
  await page.getByText('Row -9', { exact: true }).waitFor();
});

const goToRows = async (page: Page) => {
  for (const [button, row] of [
    ['Go to 1500', 'Row 1500'],
    ['Add and find', 'Row -4'],
  ] as const) {
    await page.getByRole('button', { name: button }).click();
    const isInSight = async () => {
      const places = [page.getByTestId('longList'), page.getByText(row, { exact: true })];
      const [list, found] = await Promise.all(places.map((one) => one.boundingBox()));
      return list && found && found.y > list.y && found.y + found.height < list.y + list.height;
    };
    while (!(await isInSight())) await page.waitForTimeout(50);
    await page.waitForTimeout(300);
    assert.ok(await isInSight(), `${row} stays in sight`);
  }
};

test('a list scrolls to a row, and to one that is about to come', async () => {
  const page = await building.openPage({ reducedMotion: 'no-preference' }, '?LongList');
  await page.getByText('Row 1', { exact: true }).waitFor();
  await goToRows(page);
});

test('who wants less motion sees the row in place at once', async () => {
  const page = await open('LongList');
  await page.getByText('Row 1', { exact: true }).waitFor();
  const list = page.getByTestId('longList');
  await list.evaluate((frame) => {
    const note = ({ scrollTop, scrollHeight }: Element) => {
      const part = scrollTop / scrollHeight;
      if (part > 0.1 && part < 0.6) frame.ariaDescription = `It passed ${scrollTop}`;
    };
    frame.addEventListener('scroll', ({ target }) => note(target as Element), true);
  });
  await goToRows(page);
  assert.equal(await list.evaluate((frame) => frame.ariaDescription), null);
});

test('a sticky header leaves while the list is scrolled on, and comes back as soon as it is scrolled back', async () => {
  const page = await open('LongList');
  const header = page.getByRole('heading', { name: 'Everything' });
  const isInSight = async () => {
    const [list, box] = await Promise.all([page.getByTestId('longList').boundingBox(), header.boundingBox()]);
    return Boolean(list && box && box.y + box.height > list.y + 1);
  };
  const scroll = async (distance: number, isShown: boolean) => {
    await page.mouse.wheel(0, distance);
    while ((await isInSight()) !== isShown) await page.waitForTimeout(20);
  };
  await page.getByText('Row 3', { exact: true }).hover();
  assert.ok(await isInSight());
  await scroll(2000, false);
  await scroll(-100, true);
  await scroll(300, false);
});
