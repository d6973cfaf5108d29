import { getCaptchaHeight, readCaptchaMessage } from './captchaRules';

test.each([
  ['78', 500, undefined],
  ['560', 580, undefined],
  ['error', 500, 'error'],
  ['123456', 500, '123456'],
  ['', undefined, undefined],
])('the message %p makes the page %p high and answers %p', (message, expected, answer) => {
  const read = readCaptchaMessage(message);
  expect(read.height && getCaptchaHeight(read.height, false)).toBe(expected);
  expect(read.answer).toBe(answer);
});

test('a page that has done its work is small', () => expect(getCaptchaHeight(580, true)).toBe(100));
