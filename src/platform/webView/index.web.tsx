import { type Ref, useEffect, useId, useImperativeHandle, useRef, useState } from 'react';
import { View } from 'react-native';
import type { WebViewMessageEvent, WebViewNavigation, WebViewProps } from 'react-native-webview';
import { pageBridge, toRequest } from './pageBridge.web';

export type { WebViewMessageEvent, WebViewNavigation, WebViewProps } from 'react-native-webview';
export { decodeMessage, getInjectableJSMessage, getWebviewScript, toLiteral } from './pageScripts';

type Source = NonNullable<WebViewProps['source']>;

export interface WebViewHandle {
  reload(): void;
  stopLoading(): void;
  /** Runs a script in the page; one of another site runs it only if it brings the way to do so. */
  injectJavaScript(script: string): void;
  /** The page gets it as the data of a message event of its window. */
  postMessage(data: string): void;
  requestFocus(): void;
}

interface Props extends WebViewProps {
  ref?: Ref<WebViewHandle>;
}

const addressOf = (source: Source) => ('uri' in source ? source.uri : source.baseUrl || 'about:blank');

/** A text from anywhere runs in a frame without an origin, so that it reaches nothing of this page. */
const frameOf = (source: Source, runsScripts: boolean) => {
  const rights = `${runsScripts ? 'allow-scripts ' : ''}allow-forms allow-popups`;
  return 'uri' in source
    ? { src: source.method === 'POST' ? undefined : source.uri, sandbox: `${rights} allow-modals allow-same-origin` }
    : {
        srcDoc: `<base href="${encodeURI(source.baseUrl ?? '')}">${runsScripts ? pageBridge : ''}${source.html}`,
        sandbox: `${rights} allow-popups-to-escape-sandbox`, // what its links open are pages of their own
      };
};

/** Sends a form into the frame, as a phone's view does for a source with a body. */
const sendForm = ({ uri, body = '' }: { uri: string; body?: string }, target: string) => {
  const form = document.createElement('form');
  Object.assign(form, { method: 'post', action: uri, target, hidden: true });
  for (const [name, value] of new URLSearchParams(body)) {
    const field = document.createElement('input');
    Object.assign(field, { type: 'hidden', name, value });
    form.append(field);
  }
  document.body.append(form);
  form.submit();
  form.remove();
};

/**
 * A frame. A browser doesn't tell where a page of another origin leads, nor lets it be steered: only pages that post
 * their own `{ address }`, or the one that they lead to, are followed.
 */
export const WebView = ({ ref, source = { uri: 'about:blank' }, style, javaScriptEnabled = true, ...props }: Props) => {
  const frame = useRef<HTMLIFrameElement>(null);
  const [loads, setLoads] = useState(0);
  const latest = useRef(props);
  latest.current = props;
  const address = addressOf(source);
  const content = 'html' in source ? source.html : '';
  const shown = useRef(address);

  const post = (data: unknown) => frame.current?.contentWindow?.postMessage(data, '*');
  useImperativeHandle(ref, () => ({
    reload: () => setLoads((before) => before + 1),
    stopLoading: () => {},
    injectJavaScript: (script) => post(toRequest(script)),
    postMessage: post,
    requestFocus: () => frame.current?.focus(),
  }));

  const tell = (loading: boolean) => {
    const state = { url: shown.current, title: '', loading, canGoBack: false, canGoForward: false };
    latest.current.onNavigationStateChange?.(state as WebViewNavigation);
  };

  const frameName = useId();
  const form = 'uri' in source && source.method === 'POST' ? source : undefined;
  useEffect(() => {
    if (form) sendForm(form, frameName);
  }, [form?.uri, form?.body, frameName, loads]);

  // Another text is another page, and a reload loads again.
  useEffect(() => {
    shown.current = address;
    latest.current.onLoadStart?.({ nativeEvent: {} } as never);
    tell(true);
  }, [address, content, loads]);

  useEffect(() => {
    const receive = ({ source: sender, origin, data }: MessageEvent) => {
      if (sender !== frame.current?.contentWindow) return;
      if (typeof data?.address === 'string') {
        shown.current = data.address;
        tell(false);
      } else if (typeof data === 'string') {
        // A page made of a text has no origin: it is what it was made as, whatever it says.
        const url = origin === 'null' ? address : origin;
        latest.current.onMessage?.({ nativeEvent: { data, url } } as WebViewMessageEvent);
      }
    };
    window.addEventListener('message', receive);
    return () => window.removeEventListener('message', receive);
  }, [address]);

  const end = () => {
    const { injectedJavaScript } = latest.current;
    if (injectedJavaScript) post(toRequest(injectedJavaScript));
    latest.current.onLoadEnd?.({ nativeEvent: {} } as never);
    tell(false);
  };
  return (
    <View style={style}>
      <iframe
        key={`${loads} ${address}`} // a frame that goes elsewhere adds a step to the browser's history
        ref={frame}
        name={frameName}
        title={address}
        {...frameOf(source, javaScriptEnabled)}
        onLoad={end}
        style={{ flex: 1, border: 'none' }}
      />
    </View>
  );
};
