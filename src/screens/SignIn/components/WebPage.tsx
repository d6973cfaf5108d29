import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvSpinner } from '~/components/PvSpinner';
import { WebView, type WebViewProps } from '~/platform/webView';

/** A page of the web that fills its place, under a spinner until it is there. */
export const WebPage = (props: WebViewProps) => {
  const [isLoading, setIsLoading] = useState(true);
  return (
    <View style={styles.page}>
      <WebView {...props} style={styles.page} onLoadEnd={() => setIsLoading(false)} />
      <PvSpinner visible={isLoading} />
    </View>
  );
};

const styles = StyleSheet.create({ page: { flex: 1 } });
