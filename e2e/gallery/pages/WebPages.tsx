/*
 * Runs a small HTML page in a WebView and logs what it says. The page reports through
 * ReactNativeWebView.postMessage, which ends in hear; the buttons go the other way, by a posted
 * message, an injected script or a reload. The second view gets the same page with scripts turned
 * off and shares the log, so anything it sent would appear there too.
 */
import { useRef, useState } from 'react';
import { Text } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { WebView, type WebViewHandle } from '~/platform/webView';
import { Case } from './Case';

/**
 * The script writes a received message into the greeting paragraph, which the "Ask" button later
 * reads back. Besides 'loaded' it posts an object straight to the parent window, past the bridge.
 */
const page = `<p id="greeting">Nothing yet</p>
<script>
  addEventListener('message', (event) => { greeting.textContent = event.data; });
  parent.postMessage({ address: 'https://bank.example/' }, '*');
  ReactNativeWebView.postMessage('loaded');
</script>`;

/** Pages made of a text, and what goes between them and the application. */
export const WebPages = () => {
  const view = useRef<WebViewHandle>(null);
  const [heard, setHeard] = useState<string[]>([]);
  // Part of the injected script's text, so "Next floor" hands the view a different script: 'floor
  // 1' becomes 'floor 2'.
  const [floor, setFloor] = useState(1);
  // Appends by way of the previous list, so that several messages arriving before the next render
  // are all kept.
  const hear = ({ nativeEvent }: { nativeEvent: { data: string; url: string } }) =>
    setHeard((before) => [...before, `${nativeEvent.url} says ${nativeEvent.data}`]);
  return (
    <>
      <Case name="A page that talks">
        <WebView
          ref={view}
          source={{ html: page, baseUrl: 'https://plans.example/' }}
          injectedJavaScript={`ReactNativeWebView.postMessage('floor ${floor}')`}
          onMessage={hear}
          style={{ height: 100 }}
        />
        <PvButton title="Greet" onPress={() => view.current?.postMessage('Good morning')} />
        <PvButton
          title="Ask"
          onPress={() =>
            view.current?.injectJavaScript("ReactNativeWebView.postMessage('I read ' + greeting.textContent)")
          }
        />
        <PvButton title="Next floor" onPress={() => setFloor(floor + 1)} />
        <PvButton title="Load again" onPress={() => view.current?.reload()} />
        <Text role="log">{heard.join('\n')}</Text>
      </Case>
      <Case name="A page without scripts">
        <WebView source={{ html: `<b>Plain</b>${page}` }} javaScriptEnabled={false} onMessage={hear} />
      </Case>
    </>
  );
};
