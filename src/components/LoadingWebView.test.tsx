import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Linking } from 'react-native';
import type { WebViewProps } from '~/platform/webView';
import { t } from '~/translations';
import { LoadingWebView } from './LoadingWebView';

// The package itself: only what an iPhone does is played.
jest.mock('react-native-webview', () => ({ WebView: require('react-native-webview/src/WebView.ios').default }));
jest.mock('react-native-webview/src/RNCWebViewNativeComponent', () => ({
  __esModule: true,
  default: 'NativePage',
  Commands: { reload: jest.fn() },
}));
jest.mock('react-native-webview/src/NativeRNCWebViewModule', () => ({
  __esModule: true,
  default: { shouldStartLoadWithLockIdentifier: jest.fn() },
}));
const { Commands } = jest.requireMock('react-native-webview/src/RNCWebViewNativeComponent');
const { default: decisions } = jest.requireMock('react-native-webview/src/NativeRNCWebViewModule');

const address = 'https://canteen.example/';
const findPage = () => screen.root?.queryAll(({ type }) => type === 'NativePage')[0];
const eventParts = { persist() {}, isDefaultPrevented: () => false };
const tell = (event: string, nativeEvent: object = {}) =>
  act(async () => findPage()?.props[event]({ ...eventParts, nativeEvent: { url: address, ...nativeEvent } }));
const isSpinning = () => Boolean(screen.queryByLabelText('Loading'));

test('what a page has for other applications opens there, and the rest loads unless the screen takes it', async () => {
  const openUrl = jest.spyOn(Linking, 'openURL').mockResolvedValue(undefined);
  const takes: WebViewProps['onShouldStartLoadWithRequest'] = ({ url }) => !url.startsWith('dovra://taken');
  await render(<LoadingWebView source={{ uri: address }} onShouldStartLoadWithRequest={takes} />);
  const loads = async (url: string) => {
    await tell('onShouldStartLoadWithRequest', { url, lockIdentifier: 7 });
    return decisions.shouldStartLoadWithLockIdentifier.mock.lastCall[0];
  };
  for (const url of [`${address}menu`, 'about:srcdoc', 'blob:https://canteen.example/1', 'dovra://done?code=1']) {
    expect([url, await loads(url)]).toEqual([url, true]);
  }
  expect(await loads('dovra://taken?code=1')).toBe(false);
  expect(openUrl).not.toHaveBeenCalled();
  for (const url of ['tel:+442079460042', 'mybank://approve?id=1']) {
    expect([url, await loads(url)]).toEqual([url, false]);
    expect(openUrl).toHaveBeenLastCalledWith(url);
  }
});

test('the spinner also ends when what was asked for is a file', async () => {
  await render(<LoadingWebView source={{ uri: address }} />);
  await tell('onLoadingFinish');
  expect(isSpinning()).toBe(false);
  await tell('onLoadingStart', { url: `${address}bill.zip` });
  expect(isSpinning()).toBe(true);
  await tell('onLoadingProgress', { progress: 1 });
  expect(isSpinning()).toBe(false);
});

test('a page that can’t be reached says so in the user’s words, and loads anew when they want it', async () => {
  jest.spyOn(console, 'warn').mockReturnValueOnce(); // the package tells the reason
  await render(<LoadingWebView source={{ uri: address }} />);
  const page = findPage();
  await tell('onLoadingError', { domain: 'NSURLErrorDomain', code: -1009, description: 'Offline' });
  expect(screen.queryByText(/NSURLErrorDomain/)).toBeNull();
  await fireEvent.press(screen.getByText(t('RETRY')));
  expect(findPage()).not.toBe(page);
  expect(screen.queryByText(t('RETRY'))).toBeNull();
  expect(isSpinning()).toBe(true);
});

test('a page that the phone has ended loads again where it was, but not for ever', async () => {
  jest.useFakeTimers();
  await render(<LoadingWebView source={{ uri: address }} />);
  const page = findPage();
  for (const [later, loads] of [
    [0, 1],
    [2000, 1],
    [10_000, 2],
  ]) {
    jest.setSystemTime(Date.now() + Number(later));
    await tell('onContentProcessDidTerminate');
    expect(Commands.reload).toHaveBeenCalledTimes(Number(loads));
  }
  expect(findPage()).toBe(page);

  // A text has no address that could be loaded again.
  await render(<LoadingWebView source={{ html: 'Terms' }} />);
  const text = findPage();
  await tell('onContentProcessDidTerminate');
  expect(findPage()).not.toBe(text);
});
