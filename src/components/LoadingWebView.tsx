import { type Ref, useState } from 'react';
import { View } from 'react-native';
import { openWithSystem } from '~/platform/linking';
import { WebView, type WebViewHandle, type WebViewProps } from '~/platform/webView';
import { gStyles, IS_ANDROID } from '~/theme';
import { PvSpinner } from './PvSpinner';
import { isForOthers } from './PvWebView/browserRules';

interface LoadingWebViewProps
  extends Omit<
    WebViewProps,
    'cacheEnabled' | 'originWhitelist' | 'onLoadStart' | 'onLoadProgress' | 'onLoadEnd' | 'style'
  > {
  ref?: Ref<WebViewHandle>;
}

/** A page that fills its place, with a spinner over it while it loads. */
export const LoadingWebView = (props: LoadingWebViewProps) => {
  const [isLoading, setLoading] = useState(true);
  return (
    <View style={gStyles.utils.flex1}>
      <WebView
        {...props}
        cacheEnabled={false}
        originWhitelist={['*']}
        onShouldStartLoadWithRequest={(request) => {
          if (props.onShouldStartLoadWithRequest?.(request) === false) return false;
          if (!isForOthers(request.url)) return true;
          void openWithSystem(request.url).catch(() => undefined); // a phone without mail, say
          return false;
        }}
        // Android also tells a start, without an end, when a page that is there only changes its own address.
        onLoadStart={({ nativeEvent }) => setLoading(!IS_ANDROID || nativeEvent.loading)}
        onLoadProgress={({ nativeEvent }) => nativeEvent.progress === 1 && setLoading(false)}
        onLoadEnd={() => setLoading(false)}
        style={gStyles.utils.flex1}
      />
      <PvSpinner visible={isLoading} />
    </View>
  );
};
