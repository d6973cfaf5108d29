import { fontSizesFor } from './fontSize';
import { scaleHeight, scaleWidth } from './scaling';

test.each([
  [375, 24, 24],
  [414, 16, 18],
  [360, 16, 15],
  [320, 16, 14],
  [390, -30, -31],
  [375, -2.5, -2],
])('in a window %i wide, %d design points are %i', (width, points, scaled) => {
  expect(scaleWidth({ width, height: 667 }, points)).toBe(scaled);
});

test('heights scale on phones only, on Android without the status bar', () => {
  const window = { width: 375, height: 815 };
  expect(scaleHeight(window, 'ios', 667)).toBe(815);
  expect(scaleHeight(window, 'android', 667)).toBe(800);
  expect(scaleHeight(window, 'web', 667)).toBe(667);
});

test.each([
  [375, 16],
  [374, 14],
  [320, 14],
  [319, 12],
])('a window %i wide has the font size %i', (width, size) => {
  expect(fontSizesFor({ width, height: 667 }).FONT_SIZE).toBe(size);
});
