/*
 * Fills the gallery's forms by touch, by keyboard alone and by mouse, and checks what they hold or
 * send. The first two tests enter the same visit in different ways and end in the same comparison,
 * so a change to the expected visit has to be followed in both. The gallery writes refusals and
 * sent values into a status text, and the tests read the outcome from there. The remaining tests
 * take single inputs: the choice of buildings, a sheet opened from within a row, and values that
 * are removed one by one.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { type Building, openGallery, waitUntil } from './harness.mts';

let building: Building;
before(async () => {
  building = await openGallery();
});
after(() => building.close());

/**
 * The name becomes the query of the address, and a hash may follow it, as in
 * 'FilledForm#traveller'.
 */
const open = (name: string, options?: Parameters<Building['openPage']>[0]) => building.openPage(options, `?${name}`);

/**
 * What both long tests must arrive at. The phone number is the country code, a tilde and the bare
 * digits, so +49 with '151 2345-6789' gives '49~15123456789'. The weekdays keep the order in which
 * they were ticked, Wednesday before Monday. The repetition falls on 1 because the visit starts on
 * a Monday, and bold text is wrapped in double underscores.
 */
const sentVisit = {
  name: 'Ada Lindqvist',
  phone: '49~15123456789',
  day: '2031-05-05',
  start: '10:00',
  end: '10:15', // moved on: 10:05 is too soon after the arrival
  floor: '1',
  language: 'de',
  weekdays: [3, 1],
  hasWeekends: true,
  hosts: ['Zoë van den Berg'],
  recurrence: {
    startDate: '2031-05-05',
    endDate: '2031-06-30',
    frequency: 'WEEKLY',
    interval: 1,
    byweekday: [1],
    byPosInMonth: [],
    byMonthDay: [],
  },
  comment: 'Bring a __badge__',
};
/**
 * The brace in the text makes the locator wait until something has been sent. What remains without
 * the prefix is JSON, and comparing it with a list of one fails on a duplicate as well as on a
 * wrong value.
 */
const assertSentOnce = async (page: Page) => {
  const status = await page.getByText('refused 1, sent [{').innerText();
  assert.deepEqual(JSON.parse(status.replace('refused 1, sent ', '')), [sentVisit]);
};

test('a form is filled by touch, says what is wrong, outlives a refusal and is sent once', async () => {
  // The tap calls below work only in a page that has touch.
  const page = await open('FilledForm', { hasTouch: true, isMobile: true, viewport: { width: 360, height: 640 } });
  const tap = (role: Parameters<Page['getByRole']>[0], name: string) => page.getByRole(role, { name }).tap();
  /** Until only one is found: a row that moves beneath the finger isn't tapped. */
  const search = async (text: string) => {
    await page.getByRole('searchbox').fill(text);
    await waitUntil(async () => (await page.getByRole('radio').count()) === 1, `only one has "${text}"`);
  };
  const name = page.getByRole('textbox', { name: 'First name' });
  const invite = page.getByRole('button', { name: 'Create visit' });

  // One letter is too short: the message appears and the button stays disabled. The message is
  // awaited first, so that the button is read after the check has run.
  await name.fill('A');
  await page.getByText('Please enter a first name').waitFor();
  assert.equal(await invite.isEnabled(), false);
  await name.fill('Ada Lindqvist');

  // The button shows the code chosen so far; pressing it opens the list of countries.
  await tap('button', '+44');
  await search('germ');
  await tap('radio', 'Germany (+49)');
  await page.getByRole('textbox', { name: 'Mobile' }).fill('151 2345-6789');

  const dates = { Date: '2031-05-05', 'Arrival time': '10:00', 'Departure time': '10:05' };
  // Each field shows a button first; pressing it gives access to the input with exactly that
  // label. The departure is entered as 10:05 but leaves the form as 10:15.
  for (const [field, text] of Object.entries(dates)) {
    await tap('button', field);
    await page.getByLabel(field, { exact: true }).fill(text);
  }

  await tap('button', 'Floor');
  await page.getByRole('radio', { name: 'Floor 1' }).dblclick(); // the second press must not take it back
  // A button is named by its label followed by its value, so this is 'Floor' with 'Floor 1'
  // chosen. 'Host Select' is in the same way a host not yet chosen.
  await page.getByRole('button', { name: 'Floor Floor 1' }).waitFor();
  await tap('button', 'On these days');
  await tap('checkbox', 'Friday');
  await tap('button', 'Close'); // changes nothing
  // The name still ends in 'Select', which shows that the Friday ticked before closing wasn't
  // kept.
  await tap('button', 'On these days Select');
  await tap('checkbox', 'Wednesday');
  await tap('checkbox', 'Monday');
  await tap('button', 'Apply');
  await tap('button', 'Language');
  await tap('radio', 'German');
  await tap('switch', 'Include weekends');
  await tap('button', 'Host Select');
  // Typed without the diaeresis, and it must still find 'Zoë'.
  await search('zoe');
  await tap('radio', 'Zoë van den Berg');
  await tap('button', 'Done');
  await page.getByRole('button', { name: 'Host Zoë van den Berg' }).waitFor();
  await tap('button', 'Recurring visit No');
  await tap('radio', 'Weekly');
  await page.getByText('The end date must differ from the start date').waitFor(); // it can't end on its first day
  // Confirming has to wait for a later end date, because the repetition begins with both dates on
  // the same day.
  assert.equal(await page.getByRole('button', { name: 'Confirm' }).isEnabled(), false);
  await tap('button', 'End date');
  await page.getByLabel('End date', { exact: true }).fill('2031-06-30');
  await tap('button', 'Confirm');
  await page.getByRole('button', { name: 'Recurring visit Weekly' }).waitFor();
  await tap('button', 'Comment');
  // Looked for within the sheet, since the form beneath has text boxes of its own.
  const comment = page.getByRole('dialog').getByRole('textbox');
  await comment.tap();
  // Typed key by key, because fill() would replace the whole text; this way only what follows the
  // press on 'Bold' becomes bold.
  await comment.pressSequentially('Bring a ');
  await tap('button', 'Bold');
  await comment.pressSequentially('badge');
  await tap('button', 'Done');

  // Two quick presses must count as one attempt: the status then says 'refused 1', not 2.
  await invite.dblclick();
  await page.getByText('refused 1, sent []').waitFor();
  // A refusal must not empty the form, because the next attempt sends the same values.
  assert.equal(await name.inputValue(), 'Ada Lindqvist');
  await invite.dblclick();
  await assertSentOnce(page);
  // Another press after the visit has been sent must not send it again.
  await invite.tap();
  await assertSentOnce(page);
});

test('the same form is filled by keyboard alone', async () => {
  const page = await open('FilledForm');
  await page.getByRole('textbox', { name: 'First name' }).waitFor();
  // The browser's own picker takes the keys until Escape closes it, and opens when it likes.
  await page.evaluate(() => Reflect.deleteProperty(HTMLInputElement.prototype, 'showPicker'));
  // Moves on with Tab until the control has the focus, and gives up after 40 presses. The focus is
  // checked before each press, so a control that already has it needs none. It only goes forward,
  // so controls are best asked for in the order of the page.
  const tabTo = async (role: Parameters<Page['getByRole']>[0], name: string) => {
    const control = page.getByRole(role, { name });
    await control.waitFor();
    for (let step = 0; step < 40; step++) {
      if (await control.evaluate((element) => element === document.activeElement)) return;
      await page.keyboard.press('Tab');
    }
    assert.fail(`${name} can't be reached`);
  };
  // Enter presses buttons; Space is passed for what is ticked or switched.
  const press = async (role: Parameters<Page['getByRole']>[0], name: string, key = 'Enter') => {
    await tabTo(role, name);
    await page.keyboard.press(key);
  };

  // A sheet keeps the focus until it has slid out.
  const sheetIsGone = () => page.getByRole('dialog').waitFor({ state: 'detached' });

  await tabTo('textbox', 'First name');
  await page.keyboard.type('Ada Lindqvist');
  await press('button', '+44');
  await tabTo('searchbox', 'Search');
  await page.keyboard.type('germ');
  await press('radio', 'Germany (+49)');
  await sheetIsGone();
  await tabTo('textbox', 'Mobile');
  await page.keyboard.type('15123456789');
  // The keys go into the parts of the browser's own fields: month, day and year for the date, then
  // hour, minute and 'a' for the morning. The end date further down, 06302031, shows that the
  // month comes first.
  for (const [field, keys] of [
    ['Date', '05052031'],
    ['Arrival time', '1000a'],
    ['Departure time', '1005a'],
  ] as const) {
    await press('button', field);
    await page.keyboard.type(keys);
  }
  await press('button', 'Floor');
  await press('radio', 'Floor 1', 'Space');
  await sheetIsGone();
  await press('button', 'On these days');
  await press('checkbox', 'Friday', 'Space');
  // Escape has to discard the Friday just as 'Close' does by touch.
  await page.keyboard.press('Escape'); // changes nothing
  await sheetIsGone();
  await press('button', 'On these days Select');
  await press('checkbox', 'Wednesday', 'Space');
  await press('checkbox', 'Monday', 'Space');
  await press('button', 'Apply');
  await sheetIsGone();
  await press('button', 'Language');
  await press('radio', 'German');
  await sheetIsGone();
  await press('switch', 'Include weekends', 'Space');
  await press('button', 'Host Select');
  await tabTo('searchbox', 'Search');
  await page.keyboard.type('zoe');
  await press('radio', 'Zoë van den Berg', 'Space');
  await press('button', 'Done');
  // This sheet stays open after a choice and leaves only with 'Done', so its search box has to be
  // gone before Tab is used on the form.
  await page.getByRole('searchbox').waitFor({ state: 'detached' });
  await press('button', 'Recurring visit No');
  await press('radio', 'Weekly', 'Space');
  await press('button', 'End date');
  await page.keyboard.type('06302031');
  await press('button', 'Confirm');
  await press('button', 'Comment');
  await tabTo('textbox', 'Comment');
  await page.keyboard.type('Bring a ');
  // Switches to bold for what is typed next, in place of the 'Bold' button.
  await page.keyboard.press('Control+b');
  await page.keyboard.type('badge');
  await press('button', 'Done');
  await press('button', 'Create visit');
  // The first attempt is refused here too, so the button is reached and pressed once more.
  await page.getByText('refused 1, sent []').waitFor();
  await press('button', 'Create visit');
  await assertSentOnce(page);
});

test('buildings are chosen from the list of those that the user has', async () => {
  const page = await open('FilledForm#traveller');
  const press = (name: string | RegExp) => page.getByRole('button', { name }).click();
  await press('Building *');
  // Anchored at the start, so that it finds the row in the list and not a field whose name merely
  // ends in the building.
  await press(/^Canal Yard/);
  await page.getByRole('button', { name: 'Building * Canal Yard' }).waitFor();
  await press('Buildings');
  // Several may be ticked here, and they count only after 'Done'; the field then shows their
  // number instead of their names.
  for (const name of [/^Canal Yard/, /^Quai Lumière/]) await page.getByRole('checkbox', { name }).click();
  await press('Done');
  await page.getByRole('button', { name: 'Buildings 2 building(s) selected' }).waitFor();
});

test('a sheet that was opened within a row stands by itself', async () => {
  const page = await open('Choices');
  await page.getByText('State: ').click();
  const sheet = page.getByRole('dialog');
  // A press on the sheet's own title does nothing there, but would switch the row if it were
  // passed on to it.
  await sheet.getByText('State', { exact: true }).click();
  await sheet.getByRole('radio', { name: 'First floor' }).click();
  await page.getByText('State: First floor').waitFor();
  await page.getByRole('switch', { name: 'Tell me about news', checked: true }).waitFor(); // the row would turn it off
});

test('chosen values are taken back one by one', async () => {
  const page = await open('Choices');
  const floors = page.getByRole('button', { name: /^Floors/ }).first();
  // The control for removing a value lies within the button that opens the list, and pressing it
  // must remove just that value.
  await floors.getByLabel('Delete Ground floor').click();
  // The label and the value that is left, each on its own line.
  assert.equal(await floors.innerText(), 'Floors\nFirst floor');
  await floors.click();
  await page.getByRole('checkbox', { name: 'Ground floor' }).click();
  await page.getByRole('button', { name: 'Done' }).click();
  await floors.getByText('Ground floor').waitFor();
  // Last in the file, so that it comes after all the other tests have used the gallery.
  assert.deepEqual(building.faults, []);
});
