import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { type Building, openGallery } from './harness.mts';

let building: Building;
before(async () => {
  building = await openGallery();
});
after(() => building.close());

const openPlan = async () => {
  const page = await building.openPage({ hasTouch: true }, '?FloorPlans');
  const boxOf = async (name: string) => (await page.getByRole('button', { name }).boundingBox()) ?? assert.fail(name);
  await page.getByRole('button', { name: 'Desk 36' }).waitFor();
  return { page, boxOf };
};

test('a plan follows the mouse, the wheel and two fingers, and nothing else of the page changes meanwhile', async () => {
  const { page, boxOf } = await openPlan();
  const before = await boxOf('Desk 5,');
  await page.evaluate(() => {
    const changed = new Set<Node>();
    new MutationObserver((changes) => {
      for (const { target } of changes) changed.add(target);
      document.body.dataset.changed = String(changed.size);
    }).observe(document.querySelector('[role=main]') ?? document, { subtree: true, childList: true, attributes: true });
  });
  const [x, y] = [before.x + 20, before.y + 10];
  await page.mouse.move(x, y);
  await page.mouse.down();
  await page.mouse.move(x - 5, y);
  await page.mouse.move(x - 15, y + 50, { steps: 8 });
  await page.mouse.up();
  const dragged = await boxOf('Desk 5,');
  assert.deepEqual([dragged.x - before.x, dragged.y - before.y].map(Math.round), [-10, 50]);

  await page.mouse.down();
  await page.mouse.move(x - 20, y + 50);
  await page.mouse.move(x - 60, y + 50, { steps: 8 });
  await page.mouse.up();
  const [last, floor] = [await boxOf('Desk 9,'), await boxOf('Ground floor')];
  assert.ok(last.x + last.width < floor.x, 'the buttons of the floors cover no place for good');

  await page.mouse.wheel(0, -300);
  const zoomed = await boxOf('Desk 5,');
  assert.ok(zoomed.width > 1.5 * dragged.width);

  const session = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...offsets: number[]) =>
    session.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: offsets.map((side, id) => ({ id, x: 200 + side, y })),
    });
  await touch('touchStart', -30);
  await touch('touchStart', -30, 30);
  await touch('touchMove', -60, 60);
  await touch('touchEnd');
  const pinched = await boxOf('Desk 5,');
  assert.ok(Math.abs(pinched.width / zoomed.width - 2) < 0.05);

  assert.equal(await page.locator('body').getAttribute('data-changed'), '1');
  await page.getByText('chosen: nothing').waitFor();
});

test('a press chooses what lies there, on the avatar of a booker too, and buttons change the floor', async () => {
  const { page, boxOf } = await openPlan();
  await page.getByRole('button', { name: 'Desk 1, Available' }).click();
  await page.getByText('chosen: desk 0').waitFor();
  const avatar = await page.getByText('AO').first().boundingBox();
  assert.ok(avatar);
  await page.mouse.click(avatar.x + avatar.width / 2, avatar.y + avatar.height / 2);
  await page.getByText('chosen: desk 1').waitFor();
  await page.getByRole('button', { name: 'Winter garden' }).focus();
  await page.keyboard.press('Enter');
  await page.getByText('chosen: garden').waitFor();

  await page.mouse.wheel(0, -300);
  const { width } = await boxOf('Desk 1,');
  await page.getByRole('button', { name: 'Floor 1' }).click();
  await page.getByRole('button', { name: 'Desk 1,' }).waitFor({ state: 'detached' });
  await page.getByRole('button', { name: 'Ground floor' }).click();
  await page.getByRole('button', { name: 'Desk 1,' }).waitFor();
  assert.ok((await boxOf('Desk 1,')).width < width, 'another floor is seen whole again');
  await page.getByRole('button', { name: 'Higher floors' }).click();
  await page.getByRole('button', { name: 'Floor 2' }).waitFor();
});
