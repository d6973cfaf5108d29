import { getReaderMessage } from './readerResults';

test.each([
  [{ type: 2 }, 'keyLoad2', 'MOBILE_ACCESS_OPENING', undefined],
  [{ type: 4 }, 'keyValidFull', 'MOBILE_ACCESS_OPENED', undefined],
  [{ type: 5, error: '36' }, 'keyValidFull', 'MOBILE_ACCESS_NOT_LOCKED', 36],
  [{ type: 5, error: 322 }, 'keyInvalid', 'MOBILE_ACCESS_INVALID', 322],
  [{ type: 9, error: 22 }, 'keyInvalid', 'MOBILE_ACCESS_INVALID', 22],
  [{ type: 5, error: 320 }, 'keyInvalid', 'MOBILE_ACCESS_REFUSED', 320],
  [{ type: 5, error: 19 }, 'keyInvalid', 'MOBILE_ACCESS_OOPS', 19],
  [{ type: 5, error: 99 }, 'keyInvalid', 'MOBILE_ACCESS_OOPS', -1],
  [{ type: 5, error: 0 }, 'keyInvalid', 'MOBILE_ACCESS_OOPS', -1],
  [{ type: 5, error: 'abc' }, 'keyInvalid', 'MOBILE_ACCESS_OOPS', -1],
  [{ type: 5 }, 'keyInvalid', 'MOBILE_ACCESS_OOPS', -1],
])('the reader says %p: the phone shows %s and %s', (event, imageMain, mainTitle, codeError) => {
  expect(getReaderMessage(event)).toMatchObject({ imageMain, mainTitle });
  expect(getReaderMessage(event)?.codeError).toBe(codeError);
});

test('what is no progress shows nothing', () => {
  expect(getReaderMessage({ type: -1 })).toBeUndefined();
  expect(getReaderMessage({ type: 1.5 })).toBeUndefined();
});
