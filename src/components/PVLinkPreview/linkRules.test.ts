import { extractLinksFromHtml, fixImageUri, getLinkToShow } from './linkRules';

test('a link in an anchor counts once, and every line of a text counts', () => {
  const text =
    '<p>See <a href="https://one.test/a">https://one.test/a</a><br>or (http://two.test?a=1&amp;b=2).&nbsp;\nwww.three.test</p>';
  expect(extractLinksFromHtml(text)).toEqual(['https://one.test/a', 'http://two.test?a=1&b=2']);
  expect(extractLinksFromHtml('')).toEqual([]);
  expect(extractLinksFromHtml('https:// is how it begins')).toEqual([]);
});

test.each([
  [['a', 'b'], [], undefined, 'a'],
  [['a', 'b'], ['a'], undefined, 'b'],
  [['a', 'b'], ['a'], 'a', 'b'],
  [['a'], ['a'], undefined, ''],
  [['a'], [], 'stored', 'stored'],
  [['a'], [], '', ''],
  [[], [], 'stored', 'stored'],
])('of %j without %j and with %j stored, %j is shown', (links, dismissed, stored, link) => {
  expect(getLinkToShow(links, dismissed, stored)).toBe(link);
});

test.each([
  ['http://one.test/a.png', 'https://one.test/a.png'],
  ['https://one.test/a.png', 'https://one.test/a.png'],
  [null, ''],
])('the picture at %j is loaded from %j', (address, secure) => {
  expect(fixImageUri(address)).toBe(secure);
});
