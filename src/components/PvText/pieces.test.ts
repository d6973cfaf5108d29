import { splitByAddresses, splitByLinks } from './pieces';

const onPress = () => {};
const text = 'Read the terms and the policy first';

test.each([
  [['terms', 'policy'], 'Read the |[terms]| and the |[policy]| first'],
  [['policy', 'terms'], 'Read the terms and the |[policy]| first'],
  [['Terms', 'policy'], 'Read the terms and the |[policy]| first'],
  [['Read'], '[Read]| the terms and the policy first'],
  [[], text],
])('links %j are found in their order, each once', (links, expected) => {
  const pieces = splitByLinks(
    text,
    links.map((link) => ({ link, onPress })),
  );
  expect(pieces.map((piece) => (piece.onPress ? `[${piece.text}]` : piece.text)).join('|')).toBe(expected);
});

test('web and e-mail addresses are found as people write them', () => {
  const found = splitByAddresses('See https://a.test/x?y=1, www.brightlane.com (or desk@brightlane.com).');
  expect(found.filter((piece) => piece.address).map(({ text, address }) => [text, address])).toEqual([
    ['https://a.test/x?y=1', 'https://a.test/x?y=1'],
    ['www.brightlane.com', 'http://www.brightlane.com'],
    ['desk@brightlane.com', 'mailto:desk@brightlane.com'],
  ]);
  expect(found.map((piece) => piece.text).join('')).toBe(
    'See https://a.test/x?y=1, www.brightlane.com (or desk@brightlane.com).',
  );
});
