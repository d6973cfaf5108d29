import { useMemo } from 'react';
import { StyleSheet } from 'react-native';
import type { WebViewMessageEvent } from '~/platform/webView';
import { t } from '~/translations';
import { writeCaptchaPage } from '../captchaRules';
import { AutoHeightWebView } from './AutoHeightWebView';

interface RNReCaptchaProps {
  siteKey: string;
  /** Address of the widget's script. */
  script: string;
  /** The address that the page pretends to have, for which the key is good. */
  url: string;
  /** Gets the token, "expired" or "error". */
  onMessage: (event: WebViewMessageEvent) => void;
  isCaptchaOk: boolean;
}

/** Has the user show that they are no robot. */
export const RNReCaptcha = ({ siteKey, script, url, onMessage, isCaptchaOk }: RNReCaptchaProps) => {
  const source = useMemo(
    () => ({ html: writeCaptchaPage({ siteKey, script, language: t('LANG') }), baseUrl: url }),
    [siteKey, script, url],
  );
  return <AutoHeightWebView source={source} onMessageEvent={onMessage} isDone={isCaptchaOk} style={styles.page} />;
};

const styles = StyleSheet.create({ page: { backgroundColor: 'transparent' } });
