import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { View } from 'react-native';
import type { WebViewMessageEvent, WebViewNavigation, WebViewProps } from 'react-native-webview';

export type { WebViewMessageEvent, WebViewNavigation, WebViewProps } from 'react-native-webview';

type Source = NonNullable<WebViewProps['source']>;
interface Props extends WebViewProps {
  ref?: Ref<{ reload(): void; stopLoading(): void }>;
}

const bridge = '<script>window.ReactNativeWebView = { postMessage: (data) => parent.postMessage(data, "*") }</script>';

const addressOf = (source: Source) => ('uri' in source ? source.uri : (source.baseUrl ?? 'about:blank'));

/** A text from anywhere runs in a frame without an origin, so that it reaches nothing of this page. */
const frameOf = (source: Source, script = '') =>
  'uri' in source
    ? { src: source.uri, sandbox: 'allow-scripts allow-forms allow-popups allow-modals allow-same-origin' }
    : {
        srcDoc: `<base href="${source.baseUrl ?? ''}">${bridge}${source.html}<script>${script}</script>`,
        sandbox: 'allow-scripts allow-forms allow-popups',
      };

/**
 * A frame. A browser doesn't tell where a page of another origin leads, nor lets it be steered: only pages that post
 * their own `{ address }` are followed.
 */
export const WebView = ({ ref, source = { uri: 'about:blank' }, style, ...props }: Props) => {
  const frame = useRef<HTMLIFrameElement>(null);
  const [loads, setLoads] = useState(0);
  const latest = useRef(props);
  latest.current = props;
  const address = addressOf(source);
  const shown = useRef(address);
  useImperativeHandle(ref, () => ({ reload: () => setLoads(loads + 1), stopLoading: () => {} }));

  const tell = (loading: boolean) => {
    const state = { url: shown.current, title: '', loading, canGoBack: false, canGoForward: false };
    latest.current.onNavigationStateChange?.(state as WebViewNavigation);
  };

  useEffect(() => {
    shown.current = address;
    latest.current.onLoadStart?.({ nativeEvent: {} } as never);
    tell(true);
  }, [address, loads]);

  useEffect(() => {
    const receive = ({ source: sender, origin, data }: MessageEvent) => {
      if (sender !== frame.current?.contentWindow) return;
      if (typeof data?.address === 'string') {
        shown.current = data.address;
        tell(false);
      } else if (typeof data === 'string') {
        const url = origin === 'null' ? shown.current : origin;
        latest.current.onMessage?.({ nativeEvent: { data, url } } as WebViewMessageEvent);
      }
    };
    window.addEventListener('message', receive);
    return () => window.removeEventListener('message', receive);
  }, []);

  const end = () => {
    latest.current.onLoadEnd?.({ nativeEvent: {} } as never);
    tell(false);
  };
  return (
    <View style={style}>
      <iframe
        key={`${loads} ${address}`} // a frame that goes elsewhere adds a step to the browser's history
        ref={frame}
        title={address}
        {...frameOf(source, props.injectedJavaScript)}
        onLoad={end}
        style={{ flex: 1, border: 'none' }}
      />
    </View>
  );
};
