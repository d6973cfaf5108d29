import { type Ref, useState } from 'react';
import { View } from 'react-native';
import { WebView, type WebViewHandle, type WebViewProps } from '~/platform/webView';
import { gStyles } from '~/theme';
import { PvSpinner } from './PvSpinner';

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
        onLoadStart={() => setLoading(true)}
        onLoadEnd={() => setLoading(false)}
        style={gStyles.utils.flex1}
      />
      <PvSpinner visible={isLoading} />
    </View>
  );
};
