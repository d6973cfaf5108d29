import type { ComponentRef } from 'react';
import { WebView } from 'react-native-webview';

export type { WebViewMessageEvent, WebViewNavigation, WebViewProps } from 'react-native-webview';
export { decodeMessage, getInjectableJSMessage, getWebviewScript, toLiteral } from './pageScripts';

/** The phone's own view of a web page. Posted messages say in `nativeEvent.url` which page they come from. */
export { WebView };

export type WebViewHandle = ComponentRef<typeof WebView>;
