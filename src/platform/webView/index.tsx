import { type ComponentRef, type Ref, useRef, useState } from 'react';
import { WebView as PhoneWebView, type WebViewProps } from 'react-native-webview';

export type { WebViewMessageEvent, WebViewNavigation, WebViewProps } from 'react-native-webview';
export { decodeMessage, getInjectableJSMessage, getWebviewScript, toLiteral } from './pageScripts';

export type WebViewHandle = ComponentRef<typeof PhoneWebView>;

/** In milliseconds: a page that ends again so soon would go round for ever. */
const lifeTime = 10_000;

/**
 * The phone's own view of a web page. Posted messages say in `nativeEvent.url` which page they come from. A page that the
 * phone has ended, as it does for memory while the user is elsewhere, is loaded again: it would stay white.
 */
export const WebView = (props: WebViewProps & { ref?: Ref<WebViewHandle> }) => {
  const [losses, setLosses] = useState(0);
  const lastLoss = useRef(0);
  const startAnew = () => {
    if (Date.now() - lastLoss.current < lifeTime) return;
    lastLoss.current = Date.now();
    setLosses((before) => before + 1);
  };
  return (
    <PhoneWebView key={losses} onContentProcessDidTerminate={startAnew} onRenderProcessGone={startAnew} {...props} />
  );
};
