import { fontSizesFor } from './fontSize';
import { isIphoneX } from './iphoneX';
import { scaleHeight, scaleWidth } from './scaling';
import { vw } from './window';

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

const metrics = (bottom: number) => ({
  frame: { x: 0, y: 0, width: 420, height: 912 },
  insets: { top: 0, right: 0, bottom, left: 0 },
});

test.each([
  ['an iPhone of any height that has an indicator instead of a button', metrics(34), 1000, true],
  ['one that has a button', metrics(0), 812, false],
  ['one that does not say it yet', null, 912, true],
  ['a small one that does not say it yet', null, 667, false],
])('room for the home indicator: %s', (_, initialWindowMetrics, height, isTall) => {
  jest.replaceProperty(
    jest.requireMock('react-native-safe-area-context'),
    'initialWindowMetrics',
    initialWindowMetrics,
  );
  jest.replaceProperty(vw, 'height', height);
  expect(isIphoneX()).toBe(isTall);
  jest.restoreAllMocks();
});
