import { calculateScroll } from './scrollRules';

const keyboard = { height: 300, screenY: 500 };

test.each([
  [{ bottom: 450, keyboard }, 50],
  [{ bottom: 300, keyboard }, 0],
  [{ bottom: 900 }, 0],
  [{ bottom: 100, keyboard, externalLayout: { y: 120 } }, 280],
  [{ bottom: 100, keyboard, externalLayout: { y: 120 }, cameraShow: true }, 250],
  [{ bottom: 100, externalLayout: { y: 120 }, cameraShow: true }, 130],
])('%j scrolls to %i', (place, y) => {
  expect(calculateScroll(place)).toBe(y);
});
