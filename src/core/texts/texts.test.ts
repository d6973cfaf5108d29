import {
  bytesToSize,
  cleanSearchText,
  getTextForLang,
  isPositiveFloat,
  isValidEmail,
  parseUnicodeToEmoji,
  passwordValidation,
  readHtmlLines,
  stripHtmlTags,
  subStr,
} from './index';

test.each([
  ['<p>R&eacute;union<br/>&agrave; 9&nbsp;h</p>', 'Réunionà 9\u00a0h'],
  ['1 &lt; 2 &#38; &#x1F3E2; &unknown; &', '1 < 2 & 🏢 &unknown; &'],
  ['<a href="x"\n>two lines</a>', 'two lines'],
  ['<!-- no --><- 2 < 3 and 5 > 4', '<- 2 < 3 and 5 > 4'],
  ['<?xml:namespace prefix="o" /><o:p>Write to</o:p> <jo@home.test>', 'Write to <jo@home.test>'],
  [null, ''],
])('the words of %p', (html, text) => {
  expect(stripHtmlTags(html)).toBe(text);
});

test('the lines of an HTML text stay apart', () => {
  expect(readHtmlLines('<p>R&eacute;union<br/>\n9 h</p> <ul><li>Lift</li><li>Hall</li></ul>')).toBe(
    'Réunion\n9 h\nLift\nHall\n',
  );
});

test.each([
  ['occupant@brightlane.test', true],
  ['First.Last+tag@Mail.Example.Com', true],
  ['"any thing"@[127.0.0.1]', true],
  ['two..dots@example.com', false],
  ['nobody@localhost', false],
  ['a b@example.com', false],
])('%p is an e-mail address: %p', (text, isValid) => {
  expect(isValidEmail(text)).toBe(isValid);
});

test.each([
  ['Building1!', []],
  ['building', [1, 3, 4]],
  ['Aa1!', [0]],
])('the password %p breaks the rules %p', (password, broken) => {
  const isBroken = (place: number) => !passwordValidation[place]?.(password);
  expect(passwordValidation.map((_, place) => place).filter(isBroken)).toEqual(broken);
});

test('small forms', () => {
  expect([0, 1, 1536, 5 * 1024 ** 2].map(bytesToSize)).toEqual(['0 Byte', '1 Bytes', '2 KB', '5 MB']);
  expect(['', '12.', '.5', '-1', '1e3'].map(isPositiveFloat)).toEqual([true, true, true, false, false]);
  expect(cleanSearchText('Éléphant à Nîmes, ça')).toBe('elephant a nimes, ça');
  expect(parseUnicodeToEmoji('U+1F1EB-U+1F1F7')).toBe('🇫🇷');
  expect(parseUnicodeToEmoji('none')).toBe('');
  expect(getTextForLang({ 'value-fr': 'Salle', 'value-en': '', 'value-En': 'Room' }, 'value-')).toBe('Room');
});

test.each([
  ['Tea 🫖 at four', 4, 'Tea ...'],
  ['Tea 🫖 at four', 5, 'Tea ...'],
  ['Tea 🫖 at four', 6, 'Tea 🫖...'],
  ['Tea 🫖', 6, 'Tea 🫖'],
])('%s is cut at %i between its characters: %s', (text, length, shown) => {
  expect(subStr(text, length)).toBe(shown);
});

test.each(['es-ES', 'it-IT', 'de-DE'])('in %s the thousands of a number are set apart', (language) => {
  jest.isolateModules(() => {
    jest.doMock('~/platform/locale', () => ({
      deviceLanguage: () => language,
      forbidRightToLeft: () => undefined,
      declareLanguage: () => undefined,
    }));
    const { numberFormat } = require('.') as typeof import('.');
    expect(numberFormat(1234.5)).toBe('1.234,5');
  });
});
