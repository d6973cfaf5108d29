import { act, render } from '@testing-library/react-native';
import type { ModalProps } from 'react-native';
import { noteTouch, openAlone, UnderScreens } from '~/platform/modals';
import { Overlay } from './Overlay';

interface MockLayer {
  name?: string;
  /** What it was opened from. */
  below?: MockLayer;
  moves: boolean;
}
const mockLayers: MockLayer[] = [];
const mockFaults: string[] = [];

// As UIKit does it: what is opened from something that holds another, or still lets one go, never comes; what is closed
// while it still comes, or while it holds another, stays for good and takes all touches.
jest.mock('react-native/Libraries/Modal/Modal', () => {
  const { createContext, createElement, useContext, useEffect, useRef } = require('react');
  const Presenter = createContext(undefined);
  const Modal = ({ visible, ...props }: ModalProps) => {
    const latest = useRef(props);
    latest.current = props;
    const below = useContext(Presenter);
    const layer: MockLayer = useRef({ name: props.testID, below, moves: false }).current;
    const time = props.animationType === 'none' ? 0 : 400;
    useEffect(() => {
      if (!visible) return;
      if (mockLayers.some((other) => other.below === below)) return void mockFaults.push(`${layer.name} never comes`);
      mockLayers.push(layer);
      layer.moves = true;
      setTimeout(() => {
        layer.moves = false;
        latest.current.onShow?.({} as never);
      }, time);
      return () => {
        if (layer.moves || mockLayers.some((other) => other.below === layer)) {
          return void mockFaults.push(`${layer.name} stays`);
        }
        layer.moves = true;
        setTimeout(() => {
          mockLayers.splice(mockLayers.indexOf(layer), 1);
          latest.current.onDismiss?.({} as never);
        }, time);
      };
    }, [visible, below, layer, time]);
    return visible ? createElement(Presenter, { value: layer }, latest.current.children) : null;
  };
  return { __esModule: true, default: Modal };
});

/** Two dialogs side by side, and a sheet in which a third one stands. */
const Page = ({ open, isUnder }: { open: string; isUnder?: boolean }) => (
  <UnderScreens value={Boolean(isUnder)}>
    <Overlay testID="question" visible={open.includes('question')} />
    <Overlay testID="card" visible={open.includes('card')} />
    <Overlay testID="sheet" visible={open.includes('sheet')}>
      <Overlay testID="inner" visible={open.includes('inner')} />
    </Overlay>
  </UnderScreens>
);

/** In small steps: what changes is drawn at the end of each. */
const pass = async (time: number) => {
  for (let passed = 0; passed < time; passed += 50) await act(() => jest.advanceTimersByTimeAsync(50));
};
const getOpen = () => mockLayers.map(({ name }) => name).join(' ');

let page: Awaited<ReturnType<typeof render>>;
const show = (open: string, isUnder?: boolean) => page.rerender(<Page open={open} isUnder={isUnder} />);

beforeEach(async () => {
  jest.useFakeTimers();
  mockLayers.length = 0;
  mockFaults.length = 0;
  page = await render(<Page open="" />);
});
afterEach(async () => {
  await page.unmount();
  await pass(1000);
  expect([mockLayers, mockFaults]).toEqual([[], []]);
});

test.each([
  ['one that opens as another closes', ['question', 1000, 'card'], 'card'],
  ['one that closes before it is there', ['card', 150, ''], ''],
  ['a question, a short card, and the next question', ['question', 1000, 'card', 150, 'question'], 'question'],
  ['one beside another, which stays', ['question', 1000, 'question card'], 'question'],
  ['one beside another, which closes later', ['question', 1000, 'question card', 1000, 'card'], 'card'],
  ['a sheet that closes with what is open in it', ['sheet', 1000, 'sheet inner', 1000, 'inner'], ''],
])('%s', async (_, steps, shown) => {
  for (const step of steps) await (typeof step === 'number' ? pass(step) : show(step));
  await pass(3000);
  expect(getOpen()).toBe(shown);
});

test('one that is taken away leaves before the next comes', async () => {
  await show('question');
  await pass(1000);
  await page.rerender(<Overlay testID="card" />);
  await pass(1000);
  expect(getOpen()).toBe('card');
});

test('what is opened from beneath other screens comes when these have gone', async () => {
  await show('question', true);
  await pass(3000);
  expect(getOpen()).toBe('');
  await show('question');
  await pass(1000);
  expect(getOpen()).toBe('question');
});

test('the camera waits for the sheet that opened it, and the next dialog for the camera', async () => {
  await show('sheet');
  await pass(1000);
  await show('');
  const seen: string[] = [];
  let close = () => {};
  void openAlone(() => {
    seen.push(getOpen());
    return new Promise<void>((resolve) => {
      close = resolve;
    });
  });
  await pass(1000);
  await show('card');
  await pass(3000);
  expect([seen, getOpen()]).toEqual([[''], '']);
  close();
  await pass(100);
  expect(getOpen()).toBe(''); // it slides away
  await pass(1500);
  expect(getOpen()).toBe('card');
});

test('what doesn’t tell when the user has closed it has gone by the next touch', async () => {
  await openAlone(async () => undefined, { tellsEnd: false });
  await show('card');
  await pass(3000);
  expect(getOpen()).toBe('');
  noteTouch?.();
  await pass(500);
  expect(getOpen()).toBe('card');
});
