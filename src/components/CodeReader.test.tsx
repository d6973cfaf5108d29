import { act, render } from '@testing-library/react-native';
import type { CodeCameraProps } from '~/platform/camera/types';
import { CodeReader } from './CodeReader';

let mockCamera: CodeCameraProps;
jest.mock('~/platform/camera', () => ({
  CodeCamera: (props: CodeCameraProps) => {
    mockCamera = props;
    return null;
  },
}));
jest.mock('~/navigation/useIsOnTop', () => ({ useIsOnTop: () => true }));
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const wait = (time: number) => act(async () => jest.advanceTimersByTime(time));
/** The camera sees these codes for a while, and tells it several times a second. */
const see = async (time: number, ...codes: string[]) => {
  for (let passed = 0; passed < time; passed += 250) {
    await act(async () => {
      if (mockCamera.isActive) for (const code of codes) mockCamera.onCode(code);
    });
    await wait(250);
  }
};

test('a code is given once, until it has left the picture or the user has turned back to the window', async () => {
  const given: string[] = [];
  const draw = (hasWindow: boolean) => (
    <CodeReader isActive hasWindow={hasWindow} onCode={(code) => given.push(code)}>
      {() => null}
    </CodeReader>
  );
  const { rerender } = await render(draw(true));
  await see(5000, 'desk');
  expect(given).toEqual(['desk']);
  await see(5000, 'desk', 'door');
  expect(given).toEqual(['desk', 'door']);
  await wait(3000);
  await see(1000, 'desk');
  expect(given).toEqual(['desk', 'door', 'desk']);
  await rerender(draw(false));
  await see(1000, 'desk');
  expect(given).toHaveLength(3);
  await rerender(draw(true));
  await see(1000, 'desk');
  expect(given).toHaveLength(4);
});
