import { useState } from 'react';
import { WebView, type WebViewMessageEvent, type WebViewProps } from '~/platform/webView';
import { getCaptchaHeight, heightReporter, readCaptchaMessage } from '../captchaRules';

interface AutoHeightWebViewProps extends WebViewProps {
  /** Gets what the page posts, but for the reports of its height. */
  onMessageEvent: (event: WebViewMessageEvent) => void;
  /** The page has done its work, and needs little room. */
  isDone: boolean;
}

/** A page that is as high as it says. */
export const AutoHeightWebView = ({ onMessageEvent, isDone, style, ...props }: AutoHeightWebViewProps) => {
  const [webViewHeight, setWebViewHeight] = useState(0);
  return (
    <WebView
      cacheEnabled={false}
      originWhitelist={['*']}
      automaticallyAdjustContentInsets
      scrollEnabled={false}
      injectedJavaScript={heightReporter}
      onMessage={(event) => {
        const { height, answer } = readCaptchaMessage(event.nativeEvent.data);
        if (height !== undefined) setWebViewHeight(height);
        if (answer) onMessageEvent(event);
      }}
      style={[{ height: getCaptchaHeight(webViewHeight, isDone) }, style]}
      {...props}
    />
  );
};
