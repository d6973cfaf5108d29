import { wx } from '~/theme';
import { fitName, getIconSize, scaleDown, sortByArea } from './planRules';
import { dragPlan, zoomPlan } from './zoomRules';

test.each([
  [
    { width: 3000, height: 2000 },
    { width: 1500, height: 1000, scale: 0.5 },
  ],
  [
    { width: 900, height: 1500 },
    { width: 900, height: 1500, scale: 1 },
  ],
])('a plan of %p is laid out as %p', (size, expected) => expect(scaleDown(size)).toEqual(expected));

test.each([
  [40, 60, 1, wx(40 / 2.8), wx(1)],
  [50, 50, 0.5, wx(50 / 3) * 0.5, 0],
  [20, 90, 0.5, wx(20 / 2.2), 0],
])('on %p by %p units, at scale %p, somebody is %p points large', (width, height, scale, iconSize, bubbleSpace) =>
  expect(getIconSize({ width, height }, scale)).toMatchObject({ iconSize, bubbleSpace }),
);

test('what lies in something larger is drawn over it', () => {
  const item = (_id: string, width: number, height: number) => ({ _id, mapLocation: { width, height } });
  const items = [item('desk', 100, 100), item('hall', 400, 300), item('space', 100, 100)];
  expect(sortByArea(items).map(({ _id }) => _id)).toEqual(['hall', 'desk', 'space']);
});

test('a long name is cut, a short one is never larger than its place', () => {
  expect(fitName('Desk 1', { width: 50, height: 36 }).text).toBe('Desk 1');
  expect(fitName('The large meeting room on the quay', { width: 50, height: 36 }).text).toMatch(/^The l.*…$/);
});

describe('in a view of 375 by 600, a plan of 1500 by 900', () => {
  const room = { viewWidth: 375, viewHeight: 600, mapWidth: 1500, mapHeight: 900 };
  const whole = { x: 0, y: 0, scale: 0.25 };
  const near = { x: 0, y: 0, scale: 1 };
  const limits: [number, number] = [0.25, 10.25];

  test.each([
    ['goes along with the finger', near, near, { x: -500, y: 100 }, { x: -500, y: 100 }],
    ['stops where its edge would come in too far', near, { ...near, x: -570 }, { x: -600, y: 0 }, { x: -570, y: 0 }],
    ['follows again as the finger comes back', near, { ...near, x: -570 }, { x: -500, y: 0 }, { x: -500, y: 0 }],
    ['moves freely where it is smaller than the view', whole, whole, { x: 0, y: -160 }, { x: 0, y: -160 }],
    ['but not out of it', whole, whole, { x: 10, y: -170 }, { x: 10, y: 0 }],
  ])('%s', (_, start, now, move, expected) =>
    expect(dragPlan(start, now, move, room, 20)).toEqual({ ...expected, scale: now.scale }),
  );

  test('keeps what lies between the fingers, and stops at the limits', () => {
    const focus = { x: 100, y: 200 };
    const zoomed = zoomPlan(near, 2, focus, room, limits);
    expect(zoomed).toEqual({ x: 87.5, y: 100, scale: 2 });
    expect(zoomPlan(whole, 0.9, focus, room, limits)).toBeUndefined();
    expect(zoomPlan(near, 10.25, focus, room, limits)?.scale).toBe(10.25);
    expect(zoomPlan(near, 10.3, focus, room, limits)).toBeUndefined();
  });
});
