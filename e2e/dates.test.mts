/*
 * Tries the inputs of the gallery in a browser by touch, keyboard and mouse: dates, recurrences,
 * participants and long texts. `open` picks a sample by its name in the address, and some tests
 * add a phone's screen or a time zone. The samples show fixed dates around May 2024, so the
 * expected values don't depend on today. Several samples print what was confirmed as JSON in a
 * status element, which the tests read back.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { realTime } from '../scripts/turns.mjs';
import { type Building, openGallery } from './harness.mts';

let building: Building;
before(async () => {
  building = await openGallery();
});
after(() => building.close());

type Options = Parameters<Building['openPage']>[0];
const phone = { hasTouch: true, isMobile: true, viewport: { width: 360, height: 640 } };
/**
 * The name becomes the query, and may bring a fragment along, as `Recurrences#stored` does.
 */
const open = (name: string, options?: Options) => building.openPage(options, `?${name}`);

/** Drags a finger over an element, at its speed however busy the machine is. */
const swipe = async (page: Page, text: string, distance: number) => {
  // An element that isn't visible has no box; `assert.fail` then ends the test and never returns.
  const { x, y } = (await page.getByText(text).first().boundingBox()) ?? assert.fail();
  const finger = await page.context().newCDPSession(page);
  const start = realTime() / 1000; // the browser itself has no other
  // The stamps are 16 ms apart whatever the real delay between the messages, so the speed that the
  // page works out stays the same. For -150 the finger moves 15 pixels a step, the whole way in
  // 160 ms. The end of a touch carries no points, as no finger is left.
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', step: number) =>
    finger.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: type === 'touchEnd' ? [] : [{ x: x + (distance * step) / 10, y }],
      timestamp: start + step * 0.016,
    });
  await touch('touchStart', 0);
  for (let step = 1; step <= 10; step += 1) {
    await touch('touchMove', step);
    await page.waitForTimeout(16); // a frame
  }
  await touch('touchEnd', 10);
};

// One zone lies behind UTC and the other ahead of it, so a day that is wrongly converted would
// shift in one of them.
for (const timezoneId of ['America/Los_Angeles', 'Pacific/Auckland']) {
  test(`dates are chosen by touch on a device in ${timezoneId}`, async () => {
    const page = await open('Dates', { ...phone, timezoneId });
    const month = page.getByText('May 2024').first();
    await page.getByRole('radio', { name: 'Friday, 10 May 2024' }).first().tap();
    await page.getByRole('radio', { name: 'Friday, 10 May 2024', checked: true }).waitFor();
    assert.equal(await page.getByRole('radio', { name: 'Sunday, 12 May 2024' }).first().isEnabled(), false);
    // The grid for May also shows the first days of June; tapping one selects it and turns to its
    // month.
    await page.getByRole('radio', { name: 'Saturday, 1 June 2024' }).first().tap(); // of the next month
    await page.getByText('June 2024').waitFor();
    await page.getByRole('button', { name: 'Previous month' }).first().tap();
    await month.waitFor();

    await page.getByRole('button', { name: 'Start' }).tap();
    const field = page.getByLabel('Start', { exact: true });
    // The field holds the local time without a zone, so the same text is expected in both zones.
    assert.equal(await field.inputValue(), '2024-05-08T12:00');
    await field.fill('2024-10-27T08:30');
    await page.getByRole('button', { name: 'Start Sun 27 Oct 2024, 08:30' }).waitFor();

    await page.getByText('December 2024').scrollIntoViewIfNeeded();
    // A negative distance pulls the calendar to the left, from December on to January.
    await swipe(page, 'December 2024', -150);
    await page.getByRole('radio', { name: 'Monday, 6 January 2025', checked: true }).waitFor();
  });
}

test('a date outside the bounds is not taken, and a new one begins within them', async () => {
  const page = await open('Dates');
  await page.getByRole('button', { name: 'Day of birth' }).press('Enter');
  const field = page.getByLabel('Day of birth', { exact: true });
  // With nothing chosen yet, the field begins at a day that is allowed.
  assert.equal(await field.inputValue(), '2008-01-01');
  await field.fill('2020-02-03');
  // The date is judged when the field is left: 2020 is out of bounds, so the earlier value
  // returns.
  await field.blur();
  assert.equal(await field.inputValue(), '2008-01-01');
  await page.getByRole('button', { name: 'Tue 1 Jan 2008' }).waitFor();
});

test('a day is chosen from a card by keyboard', async () => {
  const page = await open('Dates');
  const opener = page.getByRole('button', { name: 'Choose a day' });
  const card = page.getByRole('dialog');
  await opener.press('Enter');
  await card.waitFor();
  // Escape closes the card without choosing, and the same button must be able to open it again.
  await page.keyboard.press('Escape');
  await card.waitFor({ state: 'detached' });
  await opener.press('Enter');
  await card.getByRole('radio', { name: 'Thursday, 9 May 2024' }).press('Enter');
  await page.getByText('chosen: 2024-05-09').waitFor();
});

const readResult = async (page: Page) => {
  // Confirms the form, then parses what the sample prints.
  await page.getByRole('button', { name: 'Confirm' }).click();
  return JSON.parse(await page.getByRole('status').innerText());
};

test('a recurrence is set by touch', async () => {
  const page = await open('Recurrences', phone);
  await page.getByRole('radio', { name: 'Weekly' }).tap();
  // Once it repeats, the end date may not equal the start date, and nothing can be confirmed until
  // that is settled.
  await page.getByText('The end date must differ from the start date').waitFor();
  assert.ok(await page.getByRole('button', { name: 'Confirm' }).isDisabled());
  await page.getByRole('button', { name: 'On these days' }).tap();
  await page.getByRole('checkbox', { name: 'Monday' }).tap();
  // The form has a Confirm button too, so the search is limited to the dialog.
  await page.getByRole('dialog').getByRole('button', { name: 'Confirm' }).tap();
  await page.getByRole('button', { name: 'Every' }).tap();
  await page.getByRole('radio', { name: '2 weeks' }).tap();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await page.getByRole('button', { name: 'End date' }).tap();
  await page.getByLabel('End date', { exact: true }).fill('2024-06-30');
  await page
    .getByText('Occurs every 2 weeks on Monday, Wednesday starting Wed 8 May 2024, until Sun 30 Jun 2024')
    .waitFor();
  const { endDate, interval, byweekday } = await readResult(page);
  // Wednesday, the weekday of 8 May 2024, is there without a tap; Monday joins it, which gives 1
  // and 3. They are sorted because their order doesn't matter.
  assert.deepEqual([endDate, interval, byweekday.sort()], ['2024-06-30', 2, [1, 3]]);
});

test('what is stored does not come back over a change', async () => {
  const page = await open('Recurrences#stored');
  // The stored recurrence is opened without the choice of not repeating at all.
  assert.equal(await page.getByRole('radio', { name: 'No', exact: true }).count(), 0);
  await page.getByRole('button', { name: 'On * 31' }).press('Enter');
  await page.getByRole('radio', { name: 'On the same weekday' }).press('Enter');
  await page.getByLabel('On these days').selectOption('Friday');
  await page.getByRole('dialog').getByRole('button', { name: 'Confirm' }).press('Enter');
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  const { byMonthDay, byPosInMonth, byweekday } = await readResult(page);
  // The 31st must be gone from the result, replaced by the first Friday: position 1, weekday 5. If
  // the stored day came back, `byMonthDay` wouldn't be empty.
  assert.deepEqual({ byMonthDay, byPosInMonth, byweekday }, { byMonthDay: [], byPosInMonth: [1], byweekday: [5] });
});

test('people are chosen from the address book, each with one address', async () => {
  const page = await open('LongTexts', phone);
  await page.getByRole('button', { name: 'Add participants' }).tap();
  await page.getByRole('checkbox', { name: 'Hannah' }).tap();
  // The second tap takes Hannah out again, so nobody is left to invite and the button is disabled.
  await page.getByRole('checkbox', { name: 'Hannah', checked: true }).tap();
  await page.getByRole('button', { name: 'Invite', disabled: true }).waitFor();
  assert.equal(await page.getByRole('checkbox', { name: 'Tom' }).count(), 0); // has no address
  await page.getByRole('checkbox', { name: 'Marco Bellini' }).tap();
  // He has more than one address, so one has to be picked.
  await page.getByRole('button', { name: 'marco@example.org' }).tap();
  // Found without typing the accent. Marco disappears from the list but stays chosen, as the
  // result shows.
  await page.getByRole('searchbox').fill('elodie');
  await page.getByRole('checkbox', { name: 'Marco Bellini' }).waitFor({ state: 'detached' });
  await page.getByRole('checkbox', { name: 'Élodie Garnier' }).tap();
  await page.getByRole('button', { name: 'Invite', disabled: false }).tap();
  const people = JSON.parse(await page.getByRole('status').filter({ hasText: 'Marco' }).innerText());
  assert.deepEqual(people, [
    { firstname: 'Marco', lastname: 'Bellini', email: 'marco@example.org' },
    { firstname: 'Élodie', lastname: 'Garnier', email: 'elodie.garnier@example.com' },
  ]);
});

test('long texts unfold, and only their safe addresses are links', async () => {
  const page = await open('LongTexts');
  const last = page.getByText('Bring a blanket').first();
  await page.getByText('See more').click();
  await page.getByText('See less').waitFor();
  assert.ok((await last.innerText()).endsWith('something to drink.'));
  // Reads the attributes as they were written, not as the browser resolves them. The whole list is
  // compared, so one link too many fails as well.
  const addresses = await page.getByRole('link').evaluateAll((links) => links.map((link) => link.getAttribute('href')));
  assert.deepEqual(addresses, [
    'https://status.example.test/lift_2',
    'tel:+442079460958',
    'mailto:reception@example.test',
    'https://map.example.test',
  ]);
});

test('a long text is written on a screen of its own, which goes on where it was left', async () => {
  const page = await open('LongTexts');
  const field = page.getByRole('button', { name: 'Comment' });
  const editor = page.getByRole('dialog').getByRole('textbox');
  await field.click();
  // Typed key by key, as a person would. The underscore must stay a plain character and not turn
  // into formatting.
  await editor.pressSequentially('See snake_case ');
  await page.getByRole('button', { name: 'Bold' }).click();
  // Bold was switched on just before, so this word alone is formatted; the field must still show
  // the text without any marks.
  await editor.pressSequentially('now');
  await page.getByRole('button', { name: 'Done' }).click();
  await field.getByText('See snake_case now').waitFor();
  // Opening it again has to bring back the text that was left, not an empty editor.
  await field.click();
  await editor.getByText('See snake_case now').waitFor();
});
