import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { BrowserContextOptions, Locator } from 'playwright-core';
import { type Building, openGallery } from './harness.mts';

let building: Building;
before(async () => {
  building = await openGallery();
});
after(() => building.close());

const open = (user = '', options: BrowserContextOptions = {}) => building.openPage(options, `?SocialBlocks#${user}`);

const middleOf = async (element: Locator) => {
  await element.click({ trial: true }); // it has come to rest in sight
  const { x, y, width, height } = (await element.boundingBox()) ?? assert.fail('not in the page');
  return { x: x + width / 2, y: y + height / 2 };
};

test('a reaction is dragged to under one finger, and others see who gave it', async () => {
  const page = await open('', { hasTouch: true });
  const like = page.getByRole('button', { name: 'Like' });
  const device = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
    device.send('Input.dispatchTouchEvent', { type, touchPoints });

  const start = await middleOf(like);
  await touch('touchStart', start);
  const end = await middleOf(page.getByRole('button', { name: 'Congratulations' }));
  for (const part of [0.2, 0.6, 1]) {
    await touch('touchMove', {
      x: start.x + (end.x - start.x) * part,
      y: start.y + (end.y - start.y) * part,
    });
  }
  await touch('touchEnd');
  const ownReaction = page.getByText(/^You and \d+ others$/);
  await ownReaction.waitFor();
  await page.getByRole('button', { name: 'Congratulations' }).waitFor({ state: 'detached' });

  const other = await open('manager');
  await other.getByRole('button', { name: '👏' }).click();
  await other.getByRole('tab', { name: '👏' }).click();
  await other.getByText('Olivia Bennett').waitFor();
  await like.tap();
  await ownReaction.waitFor({ state: 'detached' });
});

test('a vote is given, moved and taken back, and an option added', async () => {
  const page = await open();
  const votes = (option: string) => page.getByRole('button', { name: new RegExp(`^${option}, `) });
  const choose = (option: string) => page.getByRole('checkbox', { name: option }).click();
  const before = Number.parseInt((await votes('Thursday').textContent()) ?? '', 10);
  await choose('Thursday');
  await votes('Thursday')
    .getByText(`${before + 1} vote`)
    .waitFor();
  await choose('Tuesday');
  await votes('Thursday').getByText(`${before} vote`).waitFor();
  await choose('Tuesday');
  await page.getByRole('checkbox', { name: 'Tuesday', checked: false }).waitFor();

  const field = page.getByPlaceholder('Add option(s)');
  await field.fill('Rhubarb');
  await field.press('Enter');
  await votes('Rhubarb').waitFor();
  assert.equal(await field.inputValue(), '');
});

test('the link in a text that is being written gets its card, until its author closes it', async () => {
  const page = await open();
  const card = page.getByRole('link', { name: 'summer party, on brightlane.test' });
  await page.getByRole('textbox', { name: 'Post' }).fill('Come to https://Brightlane.test/summer-party !');
  await card.waitFor();
  await page.getByRole('button', { name: 'Close' }).click();
  await card.waitFor({ state: 'detached' });
  assert.deepEqual(building.faults, []);
});
