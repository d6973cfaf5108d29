import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { type Building, openGallery, restingPlace, waitUntil } from './harness.mts';

let building: Building;
before(async () => {
  building = await openGallery();
});
after(() => building.close());

type Finger = (type: 'touchStart' | 'touchMove' | 'touchEnd', x: number, y: number) => Promise<unknown>;

const openTouchPage = async () => {
  const page = await building.openPage({ hasTouch: true, isMobile: true }, '?Sheets');
  const session = await page.context().newCDPSession(page);
  const touch: Finger = (type, x, y) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints: type === 'touchEnd' ? [] : [{ x, y }] });
  const swipe = async (x: number, from: number, to: number) => {
    await touch('touchStart', x, from);
    for (let step = 1; step <= 10; step++) {
      await touch('touchMove', x, from + ((to - from) * step) / 10);
      await page.waitForTimeout(16);
    }
    await page.waitForTimeout(150); // lets go without a throw
    await touch('touchEnd', x, to);
  };
  return { page, touch, swipe };
};

const getTop = async (page: Page, name: string) =>
  (await page.getByRole('dialog').getByRole('heading', { name }).boundingBox())?.y ?? Number.NaN;

/** Waits until the sheet has come to rest there. */
const restsAt = (page: Page, name: string, expected: number) =>
  waitUntil(async () => {
    const top = await getTop(page, name);
    await page.waitForTimeout(50);
    return Math.abs(top - expected) < 12 && top === (await getTop(page, name));
  }, `it rests at ${expected}`);

// The heading lies under a handle 44 points high; the window is 844 points high.
const half = 422 + 52;
const whole = 84 + 52;

test('a sheet follows the finger between its heights, and its list scrolls only when the sheet stands highest', async () => {
  const { page, touch, swipe } = await openTouchPage();
  await page.getByRole('button', { name: 'Long' }).tap();
  await restsAt(page, 'Conversation', half);

  await touch('touchStart', 200, half);
  await touch('touchMove', 200, half - 60);
  await touch('touchMove', 200, half - 120);
  await waitUntil(async () => (await getTop(page, 'Conversation')) < half - 40, 'it follows the finger');
  assert.ok((await getTop(page, 'Conversation')) > half - 140, 'it goes no further than the finger');
  await page.waitForTimeout(150);
  await touch('touchEnd', 200, half - 120);
  await restsAt(page, 'Conversation', half);

  const list = page.getByRole('dialog', { name: 'Conversation' }).getByText('Message 3', { exact: true });
  await swipe(200, 700, 350); // on the list, which leaves it to the sheet
  await restsAt(page, 'Conversation', whole);
  const before = (await list.boundingBox())?.y ?? assert.fail();
  await swipe(200, 700, 500);
  const after = (await list.boundingBox())?.y ?? assert.fail();
  assert.ok(before - after > 100, `the list went from ${before} to ${after}`);
  await restsAt(page, 'Conversation', whole);

  await swipe(200, 300, 700); // the list goes back to its top first
  await restsAt(page, 'Conversation', whole);
  await swipe(200, 300, 700);
  await restsAt(page, 'Conversation', half);
  await swipe(200, half, 830);
  await page.getByRole('dialog').waitFor({ state: 'detached' });
});

test('mouse, wheel and keys move a sheet too, and what is dragged is not pressed', async () => {
  const page = await building.openPage({}, '?Sheets');
  const handle = page.getByRole('button', { name: 'Show more' });
  const less = page.getByRole('button', { name: 'Show less' });
  await handle.hover(); // once it rests
  const { x, y } = (await handle.boundingBox()) ?? assert.fail();
  await page.mouse.move(x + 50, y + 20);
  await page.mouse.down();
  await page.mouse.move(x + 50, y - 160, { steps: 8 });
  await page.mouse.up();
  await page.getByText('The conversation is read').waitFor();
  await less.press('Enter');
  await page.getByText('The ticket is read').waitFor();
  await handle.hover();
  await waitUntil(async () => {
    await page.mouse.wheel(0, 100); // has no effect while the sheet still moves
    return less.isVisible();
  }, 'the wheel moves the sheet');
  const message = page.getByText('Message 2', { exact: true });
  await restingPlace(message);
  await message.hover();
  await page.mouse.wheel(0, 200);
  await page.waitForFunction(() => [...document.querySelectorAll('*')].some(({ scrollTop }) => scrollTop >= 190));
  await less.waitFor();
});

test('a plan is moved by the mouse and enlarged by the wheel or two fingers', async () => {
  const page = await building.openPage({ hasTouch: true }, '?Sheets');
  const plan = page.getByText('Floor 1 at');
  await plan.hover(); // once it rests
  const { x, y } = (await plan.boundingBox()) ?? assert.fail();
  await page.mouse.move(x + 20, y + 10);
  await page.mouse.down();
  await page.mouse.move(x + 25, y + 10);
  await page.mouse.move(x + 65, y + 30, { steps: 4 });
  await page.mouse.up();
  await page.getByText('Floor 1 at 40, 20, 1.0 times').waitFor();
  await page.mouse.wheel(0, -100);
  await page.getByText('Floor 1 at 40, 20, 1.2 times').waitFor();

  const session = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...points: number[]) =>
    session.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: points.map((offset, id) => ({ id, x: x + offset, y: y + 20 })),
    });
  await touch('touchStart', 100);
  await touch('touchStart', 100, 150);
  await touch('touchMove', 75, 175);
  await touch('touchEnd');
  await page.getByText('Floor 1 at 40, 20, 2.4 times').waitFor();
});
