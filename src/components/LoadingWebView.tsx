import { type Ref, useState } from 'react';
import { View } from 'react-native';
import { openWithSystem } from '~/platform/linking';
import { WebView, type WebViewHandle, type WebViewProps } from '~/platform/webView';
import { gStyles } from '~/theme';
import { PvSpinner } from './PvSpinner';
import { isSystemLink } from './PvWebView/browserRules';

interface LoadingWebViewProps
  extends Omit<WebViewProps, 'cacheEnabled' | 'originWhitelist' | 'onLoadStart' | 'onLoadEnd' | 'style'> {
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
          if (!isSystemLink(request.url)) return true;
          void openWithSystem(request.url).catch(() => undefined); // a phone without mail, say
          return false;
        }}
        onLoadStart={() => setLoading(true)}
        onLoadEnd={() => setLoading(false)}
        style={gStyles.utils.flex1}
      />
      <PvSpinner visible={isLoading} />
    </View>
  );
};
