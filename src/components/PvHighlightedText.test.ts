import { splitAtMatches } from './PvHighlightedText';

test.each([
  ['Élan, elan and ELAN', 'élan', ['', 'Élan', ', ', 'elan', ' and ', 'ELAN', '']],
  ['1. (one)', '. (', ['1', '. (', 'one)']],
  ['nothing here', 'x', ['nothing here']],
  ['no search', ' ', ['no search']],
])('%j searched for %j', (message, searched, pieces) => {
  expect(splitAtMatches(message, searched)).toEqual(pieces);
});
