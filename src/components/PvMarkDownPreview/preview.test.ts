import { cleanMarkdownText, cutForFeed, cutTextWithLink } from './folding';
import { parseBlocks } from './parsers';
import { splitByPhoneNumbers } from './phoneNumbers';

test.each([
  ['_a', '_a_'],
  ['**a', '**a**'],
  ['__a__', '__a__'],
  ['__a', '__a__'],
  ['__a _b', '__a _b___'],
  ['a/_b', 'a/_b'],
  ['snake_case', 'snake_case'],
])('%s is closed as %s', (text, closed) => {
  expect(cleanMarkdownText(text)).toBe(closed);
});

const letters = (count: number) => 'a'.repeat(count);
const address = 'https://example.test/way/_1/abcdefghijklmn'; // 41 characters

test.each([
  ['a text that just fits', letters(200), letters(200)],
  ['a longer text', letters(250), `${letters(200)}...`],
  ['an address at the cut', `${letters(189)} ${address} ${letters(20)}`, `${letters(189)} ${address}...`],
  ['an address behind the cut', `${letters(201)} ${address}`, `${letters(200)}...`],
  ['bold text', `__${letters(250)}__`, `__${letters(198)}...__`],
  ['a marker at the cut', `__${letters(197)}__${letters(20)}`, `__${letters(197)}__...`],
])('%s is folded well', (_, text, folded) => {
  expect(cutTextWithLink(text)).toBe(folded);
});

test('a feed shows a text up to its first link, if there is one', () => {
  const withLink = `See [${letters(60)}](https://a.test/${letters(18)})${letters(200)}`;
  expect(cutForFeed(withLink)).toBe(`${withLink.slice(0, withLink.indexOf(')') + 1)}...`);
  expect(cutForFeed(letters(300))).toBe(`${letters(200)}...`);
  expect(cutForFeed('Short [note')).toBe('Short [note');
});

const runsOf = (text: string) =>
  parseBlocks(text).flatMap(({ children }) =>
    (children ?? []).map((token) => token.attrGet('href') ?? (token.content || token.type)),
  );

test.each([
  ['https://a.test/x/_y--z/_', ['https://a.test/x_y--z_', 'https://a.test/x_y--z_', 'link_close']],
  ['www.example.com', ['http://www.example.com', 'www.example.com', 'link_close']],
  ['<b onclick="x">bold</b> &amp; `code`', ['<b onclick=“x”>bold</b> &amp; `code`']],
  ['[x](javascript:alert(1))', ['[x](javascript:alert(1))']],
  ['2 /* 3 /_ 4', ['2 * 3 _ 4']],
  ['[WiFi]: guests', ['[WiFi]: guests']],
  ['~~~ Party ~~~', ['~~~ Party ~~~']],
])('%s is read as %j', (text, runs) => {
  expect(runsOf(text)).toEqual(runs);
});

test.each([
  ['GB', 'Call 020 7946 0958, please', 'tel:+442079460958'],
  ['fr', 'Appelez le 01 23 45 67 89', 'tel:+33123456789'],
  [undefined, 'Call +33 1 23 45 67 89', 'tel:+33123456789'],
  [undefined, 'Call 01 23 45 67 89', undefined],
  ['DE', 'Am 08.05.2024 um 10 Uhr', undefined],
  ['DE', 'Vom 24.-26.12.2024 und 1.2.2025-3.2.2025', undefined],
  ['DE', 'Bis 08.05.2024 unter 030 123456', 'tel:+4930123456'],
  ['DE', 'Bis 08.05.2024\n030 123456', 'tel:+4930123456'],
])('in %s, "%s" leads to %s', (country, text, found) => {
  const pieces = splitByPhoneNumbers(text, country);
  expect(pieces.map((piece) => piece.text).join('')).toBe(text);
  expect(pieces.find((piece) => piece.address)?.address).toBe(found);
});
