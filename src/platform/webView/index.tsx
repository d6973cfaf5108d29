/** The phone's own view of a web page. Posted messages say in `nativeEvent.url` which page they come from. */
export { WebView, type WebViewMessageEvent, type WebViewNavigation, type WebViewProps } from 'react-native-webview';
