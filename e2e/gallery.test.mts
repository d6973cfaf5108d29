import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { type Building, openGallery, pageAddress, restingPlace } from './harness.mts';

let building: Building;
before(async () => {
  building = await openGallery();
});
after(() => building.close());

const open = (name: string) => building.openPage({}, `?${name}`);
const openSliding = (name: string) => building.openPage({ reducedMotion: 'no-preference' }, `?${name}`);

/** What can be pressed and has no name, or less than 44 by 44 points. */
const findPoorControls = (page: Page) =>
  page.evaluate(async () => {
    await document.fonts.ready; // heights depend on them
    const controls = document.querySelectorAll<HTMLElement>('button, [role=checkbox], [role=radio], [role=tab], input');
    const isInText = ({ parentNode }: HTMLElement) =>
      [...(parentNode?.childNodes ?? [])].some(({ nodeName }) => ['#text', 'SPAN'].includes(nodeName));
    const nameOf = (control: HTMLElement) =>
      control.getAttribute('aria-label') || control.textContent || control.getAttribute('placeholder');
    return [...controls]
      .filter((control) => !isInText(control))
      .map((control) => ({ name: nameOf(control), html: control.outerHTML.slice(0, 200), ...box(control) }))
      .filter(({ name, width, height }) => !name || width < 43.5 || height < 43.5);

    function box(control: HTMLElement) {
      const { width, height } = control.getBoundingClientRect();
      return { width, height };
    }
  });

for (const [width, height] of [
  [390, 844],
  [360, 640],
] as const) {
  test(`every component shows at ${width} by ${height}, named and large enough to press`, async () => {
    const page = await building.openPage({ viewport: { width, height } });
    await page.getByRole('navigation').waitFor();
    const names = await page.getByRole('listitem').allTextContents();
    assert.ok(names.length > 5);
    for (const name of names) {
      await page.goto(`${pageAddress}?${name}`);
      await page.getByRole('main').waitFor();
      assert.deepEqual(await findPoorControls(page), [], name);
      const room = await page.evaluate(() => document.documentElement.scrollWidth);
      assert.equal(room, width, `${name} is wider than the window`);
    }
    // One of the web pages has a script that may not run, which the browser tells.
    assert.deepEqual(
      building.faults.filter((fault) => !fault.includes('allow-scripts')),
      [],
    );
  });
}

test('a button has the sides that its screen gives it, and a long answer leaves a row its name', async () => {
  const retry = (await open('Buttons')).getByRole('button', { name: 'Retry' });
  assert.equal(await retry.evaluate((button) => getComputedStyle(button).paddingLeft), '40px');
  const name = (await open('Choices')).getByText('Title', { exact: true }).first();
  assert.ok(await name.evaluate((text) => text.scrollWidth <= text.clientWidth));
});

test('native alerts are reached by keyboard, and one that was left blocks no other', async () => {
  const page = await open('Dialogs');
  const question = page.getByRole('alertdialog', { name: 'Delete the visit?' });
  await page.getByRole('button', { name: 'Native question' }).click();
  await question.waitFor();
  await page.keyboard.press('Tab');
  await page.keyboard.press('Enter'); // the second button
  await page.getByRole('alertdialog', { name: 'Done' }).waitFor();
  await page.keyboard.press('Enter');
  await page.getByRole('button', { name: 'Native notice' }).click();
  await page.getByRole('alertdialog', { name: 'The visit was sent.' }).waitFor();
  await page.keyboard.press('Escape');
  await page.getByRole('button', { name: 'Native question' }).click();
  await question.waitFor();
});

test('a card that first works and then tells how it went is called by what it shows', async () => {
  const page = await open('Dialogs');
  await page.getByRole('button', { name: 'Card', exact: true }).click();
  const question = page.getByRole('dialog', { name: 'Open the gate?' });
  await question.getByRole('button', { name: 'Open' }).click();
  await page.getByRole('dialog', { name: 'The gate is open' }).waitFor();
});

test('a slider follows the mouse and the keys', async () => {
  const page = await open('Containers');
  const handle = page.getByRole('slider').first();
  const { x, y, width, height } = (await handle.boundingBox()) ?? assert.fail();
  await page.mouse.move(x + width / 2, y + height / 2);
  await page.mouse.down();
  await page.mouse.move(x + width / 2 + 100, y + height / 2, { steps: 5 });
  await page.mouse.up();
  const value = Number(await handle.getAttribute('aria-valuenow'));
  assert.ok(value > 60 && value < 80, `${value}`);
  await handle.press('ArrowRight');
  assert.equal(await handle.getAttribute('aria-valuenow'), `${value + 1}`);
});

test('of two handles the one that was touched moves, in steps, however fast the mouse is', async () => {
  const page = await open('Containers');
  const from = page.getByRole('slider', { name: 'From' });
  const { x, y, width, height } = (await from.boundingBox()) ?? assert.fail();
  await page.mouse.move(x + width / 2, y + height / 2);
  await page.mouse.down();
  await page.mouse.move(x + width / 2 + 190, y + height / 2); // beyond the other handle
  await page.mouse.up();
  await page.getByText('80 to 80').waitFor();
});

test('a page that its owner asks for is reached without visiting those between, and stays when its title counts', async () => {
  const page = await openSliding('Containers');
  await page.getByRole('button', { name: 'To Friday' }).click();
  const note = page.getByRole('textbox', { name: 'Note for Friday' });
  await note.pressSequentially('Tea');
  const tab = page.getByRole('tab', { name: 'Friday (3)', selected: true });
  await tab.waitFor();
  assert.equal(await note.inputValue(), 'Tea');
  await page.getByText('Visited: 4', { exact: true }).waitFor();
  await page.waitForFunction(
    (chosen) => (chosen?.getBoundingClientRect().right ?? Number.NaN) <= window.innerWidth, // its bar has scrolled
    await tab.elementHandle(),
  );
});

test('a mouse turns photos', async () => {
  const page = await open('Files');
  const next = page.getByRole('button', { name: 'Next' });
  await next.click();
  await page.getByRole('button', { name: 'Previous' }).click();
  await next.waitFor();
});

test('a double tap opens a list of actions, and a touch beside it closes it later', async () => {
  const page = await open('Dialogs');
  const change = page.getByRole('button', { name: 'Change' });
  await page.getByRole('button', { name: 'Sheet' }).dblclick();
  await change.waitFor();
  await page.waitForTimeout(600);
  // Beneath lies a button, which the second half of a double tap must not reach.
  const { x = 0, y = 0 } = (await page.getByText('Toast: success').boundingBox()) ?? {};
  await page.mouse.dblclick(x + 5, y + 5);
  await change.waitFor({ state: 'detached' });
  assert.equal(await page.getByText('Your booking is confirmed').count(), 0);
});

test('a double tap opens a question, and does not answer it', async () => {
  const page = await open('Dialogs');
  const opener = page.getByRole('button', { name: 'Prompt' });
  const answer = page.getByRole('button', { name: 'Cancel', exact: true });
  const getMiddle = async (button: typeof opener) => {
    const { y = 0, height = 0 } = (await button.boundingBox()) ?? {};
    return y + height / 2;
  };
  await opener.click();
  await answer.hover(); // it stands still
  const { width = 0, height = 0 } = page.viewportSize() ?? {};
  const belowCentre = (await getMiddle(answer)) - height / 2;
  await answer.click();
  await answer.waitFor({ state: 'detached' });
  // So high that the answer comes up just where the question is opened.
  await page.setViewportSize({ width, height: Math.round(2 * ((await getMiddle(opener)) - belowCentre)) });
  await opener.dblclick();
  await answer.click();
  await answer.waitFor({ state: 'detached' });
});

test('Enter sends a field of several lines that asks for it', async () => {
  const page = await open('TextInputs');
  const field = page.getByRole('textbox', { name: 'Sent:' });
  await field.pressSequentially('By the window');
  await field.press('Enter');
  await page.getByText('Sent: By the window').waitFor();
});

test('tabs move the pages', async () => {
  const page = await open('Containers');
  await page.getByRole('tab', { name: 'Past' }).click();
  await page.getByRole('tab', { name: 'Past', selected: true }).waitFor();
  await page.waitForFunction(() => document.elementFromPoint(20, 285)?.textContent === 'What is past');
});

test('a tab stays chosen though the page is busy before it can move', async () => {
  const page = await openSliding('Containers');
  const past = page.getByRole('tab', { name: 'Past' });
  await past.evaluate((tab: HTMLElement) => {
    tab.click();
    const end = performance.now() + 1300;
    while (performance.now() < end);
  });
  await page.waitForFunction(() => document.elementFromPoint(20, 285)?.textContent === 'What is past');
  assert.equal(await past.getAttribute('aria-selected'), 'true');
});

test('locked pages stay at their tab, whatever a browser is told to bring into view', async () => {
  const page = await open('Containers');
  const tab = page.getByRole('tab', { name: 'Wednesday' }).first();
  await tab.click();
  const isInSight = (text: string) =>
    page.waitForFunction((sought) => {
      const found = [...document.querySelectorAll('*')].findLast(({ textContent }) => textContent === sought);
      return Math.abs((found?.getBoundingClientRect().left ?? Number.NaN) - 16) < 1;
    }, text);
  await isInSight('What is wednesday');
  await page.getByText('What is monday').evaluate((text) => text.scrollIntoView());
  await page.waitForTimeout(300); // until the end of the movement has been told
  await isInSight('What is wednesday');
  assert.equal(await tab.getAttribute('aria-selected'), 'true');
});

test('who writes on a page before it has come stays there, and the keyboard reaches no other', async () => {
  const page = await openSliding('Containers');
  const findLeft = async (day: string) => (await page.getByLabel(`Note for ${day}`).boundingBox())?.x ?? Number.NaN;
  const place = await findLeft('Monday');
  await page.getByRole('tab', { name: 'Tuesday' }).last().click();
  const field = page.getByLabel('Note for Tuesday');
  await page.waitForFunction(
    (input) => (input?.getBoundingClientRect().left ?? 390) < 350, // it has begun to slide
    await field.elementHandle(),
  );
  await field.pressSequentially('Cake');
  await restingPlace(field);
  assert.equal(Math.round(await findLeft('Tuesday')), Math.round(place));
  await page.getByRole('tab', { name: 'Friday' }).last().focus();
  await page.keyboard.press('Tab');
  assert.equal(await page.evaluate(() => document.activeElement?.ariaLabel), 'Note for Tuesday');
});

test('pages that are covered before they tell that they have come to rest stay where they are', async () => {
  const page = await open('Containers');
  const past = page.getByRole('tab', { name: 'Past' });
  await past.click();
  await page.waitForFunction(() => document.elementFromPoint(20, 285)?.textContent === 'What is past');
  const whileCovered = await past.evaluate(async (tab) => {
    const view = tab.closest('[role=tablist]')?.parentElement;
    if (!view) throw new Error('There are no tabs');
    const nextFrame = () => new Promise(requestAnimationFrame);
    view.style.display = 'none';
    for (const part of view.children) part.dispatchEvent(new Event('scroll'));
    await nextFrame();
    await nextFrame();
    view.style.display = '';
    return tab.getAttribute('aria-selected');
  });
  assert.equal(whileCovered, 'true');
  await page.waitForFunction(() => document.elementFromPoint(20, 285)?.textContent === 'What is past');
});

/** Moves a finger sideways. It rests before it lets go: what it throws slides on, on a busy machine past a page. */
const swipeFrom = async (page: Page, start: { x: number; y: number }, distance: number) => {
  const session = await page.context().newCDPSession(page);
  await session.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [start] });
  for (let step = 1; step <= 5; step++) {
    const touchPoints = [{ ...start, x: start.x + (distance * step) / 5 }];
    await session.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints });
  }
  await page.waitForTimeout(100);
  await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  await page.waitForTimeout(400);
};

test('a finger and a wheel turn the pages, and what only brings a part of one into view doesn’t', async () => {
  const selected = (page: Page, name: string) => page.getByRole('tab', { name, selected: true }).waitFor();
  const touched = await building.openPage({ hasTouch: true, isMobile: true }, '?Containers');
  await touched.getByText('What is coming').click({ trial: true }); // it has come to rest
  const { y } = (await touched.getByText('What is coming').boundingBox()) ?? assert.fail();
  await swipeFrom(touched, { x: 300, y }, -250);
  await selected(touched, 'Asked for');

  const page = await open('Containers');
  await page.getByText('What is past').evaluate((other) => other.scrollIntoView());
  await page.waitForTimeout(400);
  const text = await page.getByText('What is coming').boundingBox();
  assert.equal(Math.round(text?.x ?? Number.NaN), 16);
  await page.getByText('What is coming').hover();
  await page.mouse.wheel(300, 0);
  await selected(page, 'Asked for');
});

test('a swipe uncovers the button of a row, and another one covers it', async () => {
  const page = await building.openPage({ hasTouch: true, isMobile: true }, '?Rows');
  const row = page.getByRole('button', { name: 'Coffee (x2)' });
  await row.scrollIntoViewIfNeeded();
  const { x, y, width, height } = (await row.boundingBox()) ?? assert.fail();
  const swipe = async (distance: number) => {
    await swipeFrom(page, { x: x + width / 2, y: y + height / 2 }, distance);
    return Math.round(JSON.parse(await restingPlace(row)).x - x);
  };
  assert.ok((await swipe(-120)) < -40);
  await page.getByRole('button', { name: 'Delete the coffee' }).tap();
  assert.equal(await swipe(120), 0);
});
