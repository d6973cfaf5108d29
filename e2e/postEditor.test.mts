import assert from 'node:assert/strict';
import { after, before, beforeEach, test } from 'node:test';
import type { Locator, Page } from 'playwright-core';
import { type Building, openGallery } from './harness.mts';

let building: Building;
let page: Page;
let field: Locator;
before(async () => {
  building = await openGallery();
});
after(() => building.close());
beforeEach(async () => {
  page = await building.openPage({}, '?PostEditor');
  field = page.frameLocator('iframe').getByRole('textbox');
  await field.click();
});

const press = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).click();

/** Presses a tool, and goes on as a person would: once it shows that it is on or off. */
const turn = async (name: string, state: 'on' | 'off') => {
  await press(name);
  await page.locator(`[aria-label="${name}"][aria-pressed="${state === 'on'}"]`).waitFor();
};

interface Operation {
  insert: string;
  attributes?: Record<string, unknown>;
}

/** What the form would send. */
const send = async (): Promise<Operation[]> => {
  await press('Send');
  return JSON.parse(await page.getByRole('log').getByText('ops').innerText()).ops;
};

/** Each marked piece of the text with its mark. */
const tagsIn = (operations: Operation[]) =>
  operations.flatMap(({ insert, attributes }) => (attributes?.hashtag ? [`${insert} = ${attributes.hashtag}`] : []));

const type = async (...keys: string[]) => {
  for (const key of keys) {
    if (key.startsWith('<')) await page.keyboard.press(key.slice(1, -1));
    else await page.keyboard.type(key);
  }
};

const paste = async (kind: string, text: string) => {
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await page.evaluate(
    ([kind = '', text = '']) =>
      navigator.clipboard.write([new ClipboardItem({ [kind]: new Blob([text], { type: kind }) })]),
    [kind, text],
  );
  await field.click();
  await type('<Control+v>');
};

test('bold and italic words and lists are sent as they were written', async () => {
  await type('Bring ');
  await turn('Bold', 'on');
  await type('warm');
  await turn('Italic', 'on');
  await type('est');
  await turn('Bold', 'off');
  await turn('Italic', 'off');
  await type(' clothes', '<Enter>');
  await turn('Bulleted list', 'on');
  await type('a hat', '<Enter>', 'gloves');
  assert.deepEqual(await send(), [
    { insert: 'Bring ' },
    { insert: 'warm', attributes: { bold: true } },
    { insert: 'est', attributes: { italic: true, bold: true } },
    { insert: ' clothes\na hat' },
    { insert: '\n', attributes: { list: 'bullet' } },
    { insert: 'gloves' },
    { insert: '\n', attributes: { list: 'bullet' } },
  ]);
});

test('a "#" and the word characters after it are a hashtag, however they came together', async () => {
  const back = (count: number) => Array<string>(count).fill('<ArrowLeft>');
  for (const [keys, tags] of [
    [['At #café24, #a_b, ##x, c#, #'], ['#café24 = café24', '#a = a', '#x = x']],
    [['#lunch', '<Enter>', 'now'], ['#lunch = lunch']],
    [['#lunch now', ...back(3), '<Backspace>'], ['#lunchnow = lunchnow']],
    [['#lunchnow', ...back(3), ' '], ['#lunch = lunch']],
    [['#lunch', '<Home>', '<Delete>'], []],
    [['lunch', '<Home>', '#'], ['#lunch = lunch']],
  ] as const) {
    await type('<Control+a>', '<Delete>', ...keys);
    assert.deepEqual(tagsIn(await send()), tags, keys.join());
    await field.click();
  }
});

test('each step is undone at once, and the hashtags follow', async () => {
  await page.keyboard.insertText('#lunch');
  await page.waitForTimeout(1100); // what is written within a second is one step
  await page.keyboard.insertText('time');
  assert.deepEqual(tagsIn(await send()), ['#lunchtime = lunchtime']);
  await field.press('Control+z');
  assert.deepEqual(tagsIn(await send()), ['#lunch = lunch']);
  await field.press('Control+z');
  await field.press('Control+Shift+z');
  assert.deepEqual(tagsIn(await send()), ['#lunch = lunch']);
});

test('a word that the keyboard is still composing is sent with its hashtag, and stays as it was typed', async () => {
  const keyboard = await page.context().newCDPSession(page);
  await type('At #');
  for (const text of ['c', 'ca', 'caf', 'café'])
    await keyboard.send('Input.imeSetComposition', { text, selectionStart: text.length, selectionEnd: text.length });
  // On phones a press on a button outside the page doesn't end the word, as a real click does here.
  await page.getByRole('button', { name: 'Send' }).dispatchEvent('click');
  await page.getByRole('log').getByText('"hashtag":"café"').waitFor();
  await keyboard.send('Input.insertText', { text: 'café' });
  await type(' now');
  assert.deepEqual(await send(), [
    { insert: 'At ' },
    { insert: '#café', attributes: { hashtag: 'café' } },
    { insert: ' now\n' },
  ]);
});

test("the building's hashtags are suggested while one is written, and the chosen one takes its place", async () => {
  const suggestions = page.getByRole('button', { name: /^#/ });
  await type('Come to #r');
  await suggestions.first().waitFor();
  const word = (await suggestions.first().innerText()).slice(1);
  await type('<Home>');
  await suggestions.first().waitFor({ state: 'detached' });
  await type('<End>');
  await suggestions.first().waitFor();
  await page.frames()[1]?.evaluate(() => {
    const run: (command: unknown) => void = Reflect.get(window, 'runCommand');
    const runLate = (command: unknown) => setTimeout(() => run(command), 300);
    Object.assign(window, { runCommand: runLate }); // a busy page hears of the press after the next words
  });
  await suggestions.first().click();
  await type('today at ten');
  await suggestions.first().waitFor({ state: 'detached' });
  assert.deepEqual(await send(), [
    { insert: 'Come to ' },
    { insert: `#${word}`, attributes: { hashtag: word } },
    { insert: ' today at ten\n' },
  ]);
});

test('a pasted text keeps what readers will see, and loads nothing', async () => {
  const failures: unknown[] = [];
  page.on('requestfailed', (request) => failures.push(request.failure()?.errorText));
  await paste(
    'text/html',
    `<h1 style="color: white">Plan</h1><p><b>Bold</b> <a href="https://plans.example/">link</a> #roof
    <img src="https://plans.example/spy.png"></p>`,
  );
  await field.getByText('Plan').waitFor();
  assert.deepEqual(
    (await send()).filter(({ insert }) => insert.trim()),
    [
      { insert: 'Plan\n' },
      { insert: 'Bold', attributes: { bold: true } },
      { insert: 'link', attributes: { link: 'https://plans.example/' } },
      { insert: '#roof', attributes: { hashtag: 'roof' } },
    ],
  );
  assert.deepEqual(failures, ['csp']);
});

test('a stored post comes back as it was, without what is no text, its hashtags mended; another one replaces it', async () => {
  await press('Edit a stored post');
  await field.getByText('plates').waitFor();
  assert.deepEqual(await send(), [
    { insert: 'Meet at the ' },
    { insert: 'canteen', attributes: { bold: true } },
    { insert: ' ' },
    { insert: '#lunch', attributes: { hashtag: 'lunch' } },
    { insert: ', bring\nplates' },
    { insert: '\n', attributes: { list: 'bullet' } },
  ]);
  await press('Edit an older post');
  await field.getByText('Plain').waitFor();
  assert.deepEqual(await send(), [
    { insert: 'Plain ' },
    { insert: 'words', attributes: { italic: true } },
    { insert: ' at https://a.test/b_c\n' },
  ]);
});

test('a long text is sent whole, also after its page had to start anew', async () => {
  const lines = Array.from({ length: 300 }, (_, line) => `Line ${line} about the #garden on the roof`).join('\n');
  await paste('text/plain', lines);
  await field.getByText('Line 299').waitFor();
  await type(' and #more');
  await field.getByText('#more').waitFor();
  await page.frames()[1]?.evaluate(() => location.reload());
  await field.getByText('#more').waitFor();
  const sent = await send();
  assert.equal(sent.map(({ insert }) => insert).join(''), `${lines} and #more\n`);
  assert.equal(tagsIn(sent).length, 301);
});
