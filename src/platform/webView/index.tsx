import { type ComponentRef, type Ref, useImperativeHandle, useRef, useState } from 'react';
import { WebView as PhoneWebView, type WebViewProps } from 'react-native-webview';

export type { WebViewMessageEvent, WebViewNavigation, WebViewProps } from 'react-native-webview';
export { decodeMessage, getInjectableJSMessage, getWebviewScript, toLiteral } from './pageScripts';

export type WebViewHandle = ComponentRef<typeof PhoneWebView>;

/** In milliseconds: a page that ends again so soon would go round for ever. */
const lifeTime = 10_000;

/**
 * The phone's own view of a web page. Posted messages say in `nativeEvent.url` which page they come from. A page that the
 * phone has ended, as it does for memory while the user is in their bank's application, comes back: it would stay white.
 */
export const WebView = ({ ref, ...props }: WebViewProps & { ref?: Ref<WebViewHandle> }) => {
  const view = useRef<WebViewHandle>(null);
  const [losses, setLosses] = useState(0);
  const lastLoss = useRef(0);
  useImperativeHandle(ref, () => view.current as WebViewHandle, [losses]);

  const bringBack = (canReload: boolean) => {
    if (Date.now() - lastLoss.current < lifeTime) return;
    lastLoss.current = Date.now();
    if (canReload) view.current?.reload();
    else setLosses((before) => before + 1);
  };
  return (
    <PhoneWebView
      key={losses}
      ref={view}
      // An iPhone's view still knows where the user was; but a page made of a text has no address to load again.
      onContentProcessDidTerminate={() => bringBack(Boolean(props.source && 'uri' in props.source))}
      // Android's is of no more use.
      onRenderProcessGone={() => bringBack(false)}
      {...props}
    />
  );
};
