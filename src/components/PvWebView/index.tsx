import { type ComponentRef, useEffect, useRef, useState } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { copyText } from '~/platform/clipboard';
import { openAddress, openWithSystem } from '~/platform/linking';
import { WebView, type WebViewMessageEvent, type WebViewNavigation } from '~/platform/webView';
import { color, gStyles, IS_IOS, ifIphoneX, wx } from '~/theme';
import { t } from '~/translations';
import { Alerts } from '../alerts';
import { Overlay } from '../Overlay';
import { PageFailure } from '../PageFailure';
import { PagePlace } from '../PagePlace';
import { PvImage } from '../PvImage';
import { PvText } from '../PvText';
import { BrowserBar } from './BrowserBar';
import { BrowserMenu } from './BrowserMenu';
import { getHost, isFromSite, isStoreLink, isSystemLink } from './browserRules';
import { LoadingLine } from './LoadingLine';
import { Popping } from './Popping';

interface PvWebViewProps {
  isVisible: boolean;
  source: { uri: string };
  /** Shows the arrows back and forward. */
  hasArrow?: boolean;
  scrollEnabled?: boolean;
  style?: StyleProp<ViewStyle>;
  /** The user closes the sheet: whoever opened it hides it. */
  onClose?: () => void;
  onNavigationStateChange?: (state: WebViewNavigation) => void;
  /** Gets what the opened site posts; other sites that it leads to aren't heard. */
  onMessageEvent?: (event: WebViewMessageEvent) => void;
}

const noPage = { url: '', loading: true, canGoBack: false, canGoForward: false };

const Browser = ({ source, hasArrow = false, scrollEnabled = false, style, onClose, ...events }: PvWebViewProps) => {
  const view = useRef<ComponentRef<typeof WebView>>(null);
  const [page, setPage] = useState(noPage);
  const [progress, setProgress] = useState(0);
  const [isMenuOpen, setMenuOpen] = useState(false);
  const [isCopied, setCopied] = useState(false);
  const { bottom } = useSafeAreaInsets();
  const setLoading = (loading: boolean) => setPage((before) => ({ ...before, loading }));

  useEffect(() => {
    if (!isCopied) return;
    const timer = setTimeout(() => setCopied(false), 1200);
    return () => clearTimeout(timer);
  }, [isCopied]);

  const command = (run: (view: ComponentRef<typeof WebView>) => void) => () => {
    if (view.current) run(view.current);
    setMenuOpen(false);
  };
  const openOutside = async (address: string) => {
    try {
      await openWithSystem(address);
      if (isStoreLink(address)) onClose?.();
    } catch (error) {
      Alerts.alert(t('ERROR'), error instanceof Error ? error.message : String(error));
    }
  };
  const copy = async () => {
    if (!page.url) return;
    await copyText(page.url);
    setMenuOpen(false);
    setCopied(true);
  };

  return (
    <View style={[styles.sheet, !IS_IOS && { paddingBottom: bottom }]}>
      <BrowserBar
        page={page}
        hasArrow={hasArrow}
        onClose={() => onClose?.()}
        onBack={command((shown) => shown.goBack())}
        onForward={command((shown) => shown.goForward())}
        onMenu={() => setMenuOpen(!isMenuOpen)}
      >
        {IS_IOS && <LoadingLine progress={progress} />}
      </BrowserBar>
      <PagePlace style={gStyles.utils.flex1}>
        <WebView
          ref={view}
          source={source}
          originWhitelist={['*']}
          mixedContentMode="never"
          cacheEnabled={false}
          domStorageEnabled
          javaScriptEnabled
          automaticallyAdjustContentInsets
          scrollEnabled={scrollEnabled}
          renderError={() => <PageFailure onRetry={() => view.current?.reload()} />}
          onLoadStart={() => setLoading(true)}
          onLoadEnd={() => setLoading(false)}
          onLoadProgress={({ nativeEvent }) => setProgress(nativeEvent.progress)}
          onNavigationStateChange={(state) => {
            setPage(state);
            events.onNavigationStateChange?.(state);
          }}
          onMessage={(event) => {
            if (isFromSite(event.nativeEvent.url, source.uri)) events.onMessageEvent?.(event);
          }}
          onShouldStartLoadWithRequest={({ url }) => {
            if (!isSystemLink(url)) return true;
            void openOutside(url);
            return false;
          }}
          style={[gStyles.utils.flex1, style]}
        />
      </PagePlace>
      {isMenuOpen && <Pressable accessible={false} onPress={() => setMenuOpen(false)} style={styles.underMenu} />}
      <BrowserMenu
        isOpen={isMenuOpen}
        isLoading={page.loading}
        onStop={() => {
          view.current?.stopLoading();
          setLoading(false);
        }}
        onReload={() => view.current?.reload()}
        onCopy={copy}
        onOpenOutside={() => {
          setMenuOpen(false);
          void openAddress(page.url);
        }}
      />
      <View style={styles.middle}>
        <Popping isShown={isCopied} style={styles.copied}>
          <PvImage name="tick" size={wx(40)} color={color.text.whiteText} />
          <PvText title={t('COPY')} style={gStyles.text.white14} />
        </Popping>
      </View>
    </View>
  );
};

/** A web page in a sheet over the screen, with a small browser's bar. */
export const PvWebView = (props: PvWebViewProps) => {
  const [isDisplayed, setDisplayed] = useState(false);
  if (!props.isVisible && isDisplayed) setDisplayed(false);
  const { top } = useSafeAreaInsets();
  const paddingTop = Math.max(ifIphoneX(wx(70), wx(35)), top);
  return (
    <Overlay
      aria-label={getHost(props.source.uri)}
      animationType="slide"
      visible={props.isVisible}
      onShow={() => setDisplayed(true)}
    >
      <View style={[styles.backdrop, { paddingTop }]}>{isDisplayed && <Browser {...props} />}</View>
    </Overlay>
  );
};
export default PvWebView;

const styles = StyleSheet.create({
  backdrop: { flex: 1, backgroundColor: color.greyAlpha },
  sheet: {
    flex: 1,
    overflow: 'hidden',
    borderTopLeftRadius: wx(12),
    borderTopRightRadius: wx(12),
    backgroundColor: color.background.white,
  },
  underMenu: { position: 'absolute', top: 48, right: 0, bottom: 0, left: 0 },
  middle: { ...StyleSheet.absoluteFill, ...gStyles.utils.flexCenter, pointerEvents: 'none' },
  copied: {
    ...gStyles.utils.flexCenter,
    width: wx(120),
    height: wx(120),
    borderRadius: wx(16),
    backgroundColor: color.blackAlpha8,
  },
});
