// Whether some two hundred posts, topics and ads with pictures, and months of visits, scroll without a stutter, as fast
// as a quick finger.
import type { Page } from 'playwright-core';
import { idOf } from '../../building-server/building/ids.mts';
import { type Actor, type Building, logIn, menu, openBuilding, openService, pageAddress } from '../../e2e/harness.mts';

const condoId = idOf('Brightlane House');
const amount = 180;

const findPicture = async ({ ask }: Actor) => {
  const query = `query ($condoId: String) {
    list: kesuPostList(condoId: $condoId, pageSize: 40) { page { items { attachments { fileId mime } } } }
  }`;
  type Answer = { list: { page: { items: { attachments: { fileId: string; mime: string }[] }[] } } };
  const { list } = await ask<Answer>(query, { condoId });
  const files = list.page.items.flatMap(({ attachments }) => attachments);
  return files.find(({ mime }) => mime.startsWith('image/'))?.fileId ?? '';
};

const fill = async (actor: Actor) => {
  const filesId = [await findPicture(actor)];
  const writePost =
    'mutation ($in: [ID!]!, $post: KesuPostInput!) { createKesuPost(condoList: $in, post: $post) { _id } }';
  const writeTopic =
    'mutation ($in: [ID!]!, $post: ForumInput!) { createForumPost(condoList: $in, post: $post) { _id } }';
  for (let index = 0; index < amount; index++) {
    const message = `Number ${index}: ${'a sentence that goes on for a while. '.repeat(1 + (index % 4))}`;
    await actor.ask(writePost, { in: [condoId], post: { message, filesId } });
    await actor.ask(writeTopic, { in: [condoId], post: { message, filesId } });
    const ad = { condoId, title: `Number ${index}`, description: message, price: '5', files: filesId };
    await actor.call('module-classifieds-create-ad', ad);
  }
};

/** The longest task in milliseconds while a feed goes by to its end; 0 if none took 50. */
const scrollFeed = (page: Page) =>
  page.evaluate(async () => {
    const isScrolling = (one: Element) => /auto|scroll/.test(getComputedStyle(one).overflowY) && one.clientHeight > 300;
    const [feed] = [...document.querySelectorAll('*')]
      .filter(isScrolling)
      .sort((one, other) => other.scrollHeight - one.scrollHeight);
    if (!feed) throw new Error('Nothing scrolls');
    let longestTask = 0;
    const observer = new PerformanceObserver((entries) => {
      longestTask = Math.max(longestTask, ...entries.getEntries().map(({ duration }) => duration));
    });
    observer.observe({ type: 'longtask' });
    const end = performance.now() + 20_000;
    while (performance.now() < end) {
      feed.scrollTop += 80;
      await new Promise(requestAnimationFrame);
    }
    observer.disconnect();
    return { longestTask, distance: feed.scrollTop };
  });

const tell = async (page: Page) => {
  await page.waitForTimeout(2000);
  const { longestTask, distance } = await scrollFeed(page);
  await page.context().close();
  const task = longestTask ? `${longestTask.toFixed(0)} ms` : 'under 50 ms';
  return `${task} (${Math.round(distance / 844)} screens)`;
};

const openVisits = async (building: Building) => {
  const lyon = idOf('Quai Lumière');
  const email = 'manager@brightlane.test';
  const { call } = await building.actAs(email);
  await call('set-last-privacy-policy-read', lyon); // or the news of it lies over the list
  const page = await building.openPage();
  await logIn(page, email);
  await menu(page).waitFor();
  await page.goto(`${pageAddress}visitor-management?condoId=${lyon}`);
  await page.getByRole('button', { name: 'Expected' }).first().waitFor();
  return page;
};

export const measureFeeds = async () => {
  const building = await openBuilding();
  await fill(await building.actAs('traveller@brightlane.test'));
  const home = await building.openPage();
  await logIn(home, 'occupant@brightlane.test');
  await home.getByText('Number 179:').first().waitFor();
  const rows = {
    'Longest task while posts scroll by': await tell(home),
    'Longest task while the forum scrolls by': await tell(
      await openService(building, 'occupant@brightlane.test', 'Forum'),
    ),
    'Longest task while ads scroll by': await tell(
      await openService(building, 'occupant@brightlane.test', 'Classified ads'),
    ),
    'Longest task while visits scroll by': await tell(await openVisits(building)),
  };
  await building.close();
  return rows;
};
