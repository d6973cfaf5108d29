import type { Direction, GestureAreaProps, PanMove, PinchMove } from './types';

interface Point {
  x: number;
  y: number;
  time: number;
}

type Gestures = Pick<GestureAreaProps, 'pan' | 'pinch' | 'onWheel'>;

/** In points: a press may tremble. */
const slop = 4;
/** In milliseconds: who lifts the finger later than this after the last movement had stopped. */
const restingTime = 100;
/** A wheel may count in lines or pages. */
const pointsPerUnit = [1, 16, 400];

const getDirection = (x: number, y: number): Direction => {
  if (Math.abs(x) > Math.abs(y)) return x < 0 ? 'left' : 'right';
  return y < 0 ? 'up' : 'down';
};

const toPoint = ({ clientX, clientY, timeStamp }: PointerEvent): Point => ({ x: clientX, y: clientY, time: timeStamp });

/** The release of a mouse that has moved something isn't a press on what lies under it. */
const swallowClick = () => {
  const swallow = (event: Event) => event.stopPropagation();
  window.addEventListener('click', swallow, { capture: true, once: true });
  setTimeout(() => window.removeEventListener('click', swallow, { capture: true }));
};

/** Recognises the gestures on an element of the page until the returned function is called. */
export const followPointers = (element: HTMLElement, gestures: { readonly current: Gestures }) => {
  const fingers = new Map<number, Point>();
  let active: 'pan' | 'pinch' | 'refused' | undefined;
  let start: Point | undefined; // of a pan
  let speed = { x: 0, y: 0 };
  let startDistance = 0; // between two fingers
  let lastPinch: PinchMove | undefined;

  const toArea = (x: number, y: number) => {
    const { left, top } = element.getBoundingClientRect();
    return { focalX: x - left, focalY: y - top };
  };

  const describePan = (point: Point): PanMove => ({
    translationX: point.x - (start?.x ?? 0),
    translationY: point.y - (start?.y ?? 0),
    velocityX: speed.x,
    velocityY: speed.y,
  });

  const describePinch = (): PinchMove => {
    const [first, second] = [...fingers.values()] as [Point, Point];
    const distance = Math.hypot(second.x - first.x, second.y - first.y);
    startDistance ||= distance;
    return { scale: distance / startDistance, ...toArea((first.x + second.x) / 2, (first.y + second.y) / 2) };
  };

  const beginPan = (event: PointerEvent, point: Point) => {
    const { pan } = gestures.current;
    if (!pan || !start || (pan.isTouchOnly && event.pointerType === 'mouse')) return;
    const [x, y] = [point.x - start.x, point.y - start.y];
    if (Math.hypot(x, y) < slop) return;
    if (pan.directions && !pan.directions.includes(getDirection(x, y))) {
      active = 'refused';
      return;
    }
    active = 'pan';
    start = point;
    element.setPointerCapture(event.pointerId);
    pan.onStart?.(describePan(point));
  };

  const onDown = (event: PointerEvent) => {
    if (event.button !== 0 || fingers.size === 2) return;
    const point = toPoint(event);
    fingers.set(event.pointerId, point);
    if (fingers.size === 1) {
      start = point;
      speed = { x: 0, y: 0 };
    } else if (!active && gestures.current.pinch) {
      active = 'pinch';
      startDistance = 0;
      lastPinch = describePinch();
      gestures.current.pinch.onStart?.(lastPinch);
    }
  };

  const onMove = (event: PointerEvent) => {
    const last = fingers.get(event.pointerId);
    if (!last) return;
    const point = toPoint(event);
    fingers.set(event.pointerId, point);
    if (active === 'pinch') {
      lastPinch = describePinch();
      gestures.current.pinch?.onMove?.(lastPinch);
    } else if (active === 'pan') {
      const seconds = Math.max(point.time - last.time, 1) / 1000;
      speed = { x: (point.x - last.x) / seconds, y: (point.y - last.y) / seconds };
      gestures.current.pan?.onMove?.(describePan(point));
    } else if (!active && fingers.size === 1) beginPan(event, point);
  };

  const onUp = (event: PointerEvent) => {
    const last = fingers.get(event.pointerId);
    if (!last) return;
    fingers.delete(event.pointerId);
    if (active === 'pan') {
      if (event.timeStamp - last.time > restingTime) speed = { x: 0, y: 0 };
      gestures.current.pan?.onEnd?.(describePan(last));
      if (event.pointerType === 'mouse') swallowClick();
    } else if (active === 'pinch' && lastPinch) gestures.current.pinch?.onEnd?.(lastPinch);
    // What is left of two fingers does nothing until it is lifted as well.
    active = fingers.size > 0 ? 'refused' : undefined;
  };

  // A browser goes on to scroll unless the first movement is taken from it.
  const keepFromScrolling = (event: TouchEvent) => {
    if ((active === 'pan' || active === 'pinch') && event.cancelable) event.preventDefault();
  };

  const onWheel = (event: WheelEvent) => {
    const { pinch, onWheel: turn } = gestures.current;
    if (!pinch && !turn) return;
    event.preventDefault();
    const distance = event.deltaY * (pointsPerUnit[event.deltaMode] ?? 1);
    if (!pinch) return turn?.(distance);
    const focus = toArea(event.clientX, event.clientY);
    const rate = event.ctrlKey ? 0.01 : 0.002; // two fingers on a trackpad come as small turns with this key
    pinch.onStart?.({ scale: 1, ...focus });
    const zoomed = { scale: Math.exp(-distance * rate), ...focus };
    pinch.onMove?.(zoomed);
    pinch.onEnd?.(zoomed);
  };

  const end = new AbortController();
  const options = { signal: end.signal };
  element.addEventListener('pointerdown', onDown, options);
  // Outside the element too: a mouse may leave it before the movement counts as one.
  window.addEventListener('pointermove', onMove, options);
  window.addEventListener('pointerup', onUp, options);
  window.addEventListener('pointercancel', onUp, options);
  element.addEventListener('touchmove', keepFromScrolling, { ...options, passive: false });
  element.addEventListener('wheel', onWheel, { ...options, passive: false });
  return () => end.abort();
};
