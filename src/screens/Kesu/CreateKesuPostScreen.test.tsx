import { act, fireEvent, screen } from '@testing-library/react-native';
import { DeviceEventEmitter, ScrollView } from 'react-native';
import { openScreen } from '~/testing/openScreen';

jest.mock('react-native-webview', () => ({ WebView: 'Page' }));
jest.mock('~/platform/richText/page', () => ({ buildPage: () => 'An editor' }));

test('while a post is written, its field stands at the top, over the keyboard and its bar', async () => {
  await openScreen('kesu.create', { inputTestID: 'text' });
  const text = await screen.findByTestId('text');
  const field = text.parent;
  const place = (y: number) => ({ nativeEvent: { layout: { x: 0, y, width: 390, height: 295 } } });
  await fireEvent(field as never, 'layout', place(72));
  await fireEvent(field?.parent as never, 'layout', place(60));
  const { scrollTo } = ScrollView.prototype;
  await fireEvent(text, 'message', { nativeEvent: { data: '{"event":"focus"}' } });
  expect(scrollTo).not.toHaveBeenCalled();
  await act(() => DeviceEventEmitter.emit('keyboardDidShow', {}));
  expect(scrollTo).toHaveBeenCalledWith(expect.objectContaining({ y: 132 }));
});
