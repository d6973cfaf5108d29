import { type Ref, useState } from 'react';
import { openApplicationOfPage } from '~/platform/linking';
import { WebView, type WebViewHandle, type WebViewProps } from '~/platform/webView';
import { gStyles, IS_ANDROID } from '~/theme';
import { PageFailure } from './PageFailure';
import { PagePlace } from './PagePlace';
import { PvSpinner } from './PvSpinner';
import { isForOthers } from './PvWebView/browserRules';

interface LoadingWebViewProps
  extends Omit<
    WebViewProps,
    'cacheEnabled' | 'originWhitelist' | 'onLoadStart' | 'onLoadProgress' | 'onLoadEnd' | 'style'
  > {
  ref?: Ref<WebViewHandle>;
  /** The spinner is only there until the first page is. */
  spinsOnce?: boolean;
}

/** A page that fills its place, with a spinner over it while it loads. What is for other applications opens there. */
export const LoadingWebView = ({ spinsOnce = false, ...props }: LoadingWebViewProps) => {
  const [isLoading, setLoading] = useState(true);
  /** Each has a view of its own: Android's doesn't load a page again that came for a form. */
  const [attempts, setAttempts] = useState(1);
  const retry = () => {
    setLoading(true);
    setAttempts((before) => before + 1);
  };
  return (
    <PagePlace style={gStyles.utils.flex1}>
      <WebView
        key={attempts}
        renderError={() => <PageFailure onRetry={retry} />}
        {...props}
        cacheEnabled={false}
        originWhitelist={['*']}
        onShouldStartLoadWithRequest={(request) => {
          if (props.onShouldStartLoadWithRequest?.(request) === false) return false;
          if (!isForOthers(request.url)) return true;
          void openApplicationOfPage(request.url);
          return false;
        }}
        onLoadStart={({ nativeEvent }) => {
          // Android also tells a start, without an end, when a page that is there only changes its own address.
          if (!spinsOnce && (!IS_ANDROID || nativeEvent.loading)) setLoading(true);
        }}
        // An iPhone tells no other end when what was asked for is no page but a file.
        onLoadProgress={({ nativeEvent }) => nativeEvent.progress === 1 && setLoading(false)}
        onLoadEnd={() => setLoading(false)}
        style={gStyles.utils.flex1}
      />
      <PvSpinner visible={isLoading} />
    </PagePlace>
  );
};
