import { render } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { LoadingWebView } from './LoadingWebView';

jest.mock('react-native-webview', () => ({ WebView: jest.fn(() => null) }));
const { WebView } = jest.requireMock('react-native-webview');

test('a telephone number in a page is called, other addresses load unless the screen takes them', async () => {
  const openUrl = jest.spyOn(Linking, 'openURL').mockResolvedValue();
  const takes = jest.fn(({ url }) => !url.startsWith('dovra:'));
  await render(<LoadingWebView source={{ uri: 'https://canteen.example' }} onShouldStartLoadWithRequest={takes} />);
  const loads = (url: string) =>
    jest.mocked(WebView).mock.lastCall?.[0].onShouldStartLoadWithRequest?.({ url } as never);
  expect(loads('https://canteen.example/menu')).toBe(true);
  expect(loads('dovra://done?code=1')).toBe(false);
  expect(openUrl).not.toHaveBeenCalled();
  expect(loads('tel:+442079460042')).toBe(false);
  expect(openUrl).toHaveBeenCalledWith('tel:+442079460042');
});
