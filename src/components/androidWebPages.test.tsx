/*
 * Checks how `LoadingWebView` behaves on Android: its spinner, its recovery from an ended page
 * process, and links to other applications. The package's own Android component runs on top of a
 * stubbed native view. `tell` plays what the phone would report by calling the handler props of
 * that view, so the events pass through the package's code before they reach the component.
 */
import { act, render, screen } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { LoadingWebView } from './LoadingWebView';

jest.mock('~/theme/window', () => ({ ...jest.requireActual('~/theme/window'), IS_IOS: false, IS_ANDROID: true }));
// The package itself: only what Android does is played.
jest.mock('react-native-webview', () => ({ WebView: require('react-native-webview/src/WebView.android').default }));
// A string in place of a component renders as an element of that type, by which `findPage` finds
// it.
jest.mock('react-native-webview/src/RNCWebViewNativeComponent', () => ({
  __esModule: true,
  default: 'NativePage',
  Commands: {},
}));
jest.mock('react-native-webview/src/NativeRNCWebViewModule', () => ({
  __esModule: true,
  default: { shouldStartLoadWithLockIdentifier: jest.fn() },
}));

const address = 'https://canteen.example/';
const findPage = () => screen.root?.queryAll(({ type }) => type === 'NativePage')[0];
const tell = (event: string, nativeEvent: object = {}) =>
  act(async () => findPage()?.props[event]({ nativeEvent: { url: address, loading: false, ...nativeEvent } }));
const isSpinning = () => Boolean(screen.queryByLabelText('Loading'));

test('a page that changes its own address stays free', async () => {
  await render(<LoadingWebView source={{ uri: address }} />);
  await tell('onLoadingStart', { loading: true });
  expect(isSpinning()).toBe(true);
  await tell('onLoadingFinish');
  // `loading` is false here, unlike at a real load. A spinner shown for this start would stay, as
  // no finish comes to remove it.
  await tell('onLoadingStart', { url: `${address}menu` }); // no end follows
  expect(isSpinning()).toBe(false);
  await tell('onLoadingStart', { url: `${address}pay`, loading: true });
  expect(isSpinning()).toBe(true);
});

test('a page that the phone has ended is made anew', async () => {
  await render(<LoadingWebView source={{ uri: address }} />);
  const page = findPage();
  await tell('onRenderProcessGone', { didCrash: false });
  expect(findPage()).toBeTruthy();
  // It must be another element, not the old one drawn again: a web view can't be used any more
  // once its process is gone.
  expect(findPage()).not.toBe(page);
});

test('a page leads to another application, or to what it has for phones without it', async () => {
  const opened: string[] = [];
  const openUrl = jest.spyOn(Linking, 'openURL').mockImplementation(async (url) => void opened.push(url));
  await render(<LoadingWebView source={{ uri: address }} />);
  const follow = (url: string) => tell('onShouldStartLoadWithRequest', { url, lockIdentifier: 7 });
  // The fallback is percent-encoded and has to be decoded before it is opened: `%3A%2F%2F` stands
  // for `://` and `%3Fid%3D1` for `?id=1`.
  const settings = 'scheme=mybank;package=my.bank;S.browser_fallback_url=https%3A%2F%2Fbank.example%2F%3Fid%3D1;end';
  await follow(`intent://approve?id=1#Intent;${settings}`);
  expect(opened).toEqual(['mybank://approve?id=1']);
  // Only the next opening fails, and it isn't recorded; the one after it lands in `opened`.
  openUrl.mockRejectedValueOnce(new Error('No Activity found'));
  await follow(`intent://approve?id=1#Intent;${settings}`);
  expect(opened.slice(1)).toEqual(['https://bank.example/?id=1']);
  openUrl.mockRejectedValueOnce(new Error('No Activity found'));
  // Without a fallback address, the package name is what leads on to the store.
  await follow('intent:#Intent;scheme=mybank;package=my.bank;end');
  expect(opened.slice(2)).toEqual(['market://details?id=my.bank']);
});
