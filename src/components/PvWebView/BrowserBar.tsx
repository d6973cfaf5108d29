import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { PvImage } from '../PvImage';
import { PvImageTouchable } from '../PvImageTouchable';
import { PvText } from '../PvText';
import { getHost, isSecure } from './browserRules';

interface PageState {
  url: string;
  loading: boolean;
  canGoBack: boolean;
  canGoForward: boolean;
}

interface BrowserBarProps {
  page: PageState;
  hasArrow: boolean;
  onClose: () => void;
  onBack: () => void;
  onForward: () => void;
  onMenu: () => void;
  /** Lies behind the bar. */
  children?: ReactNode;
}

export const BrowserBar = ({ page, hasArrow, onClose, onBack, onForward, onMenu, children }: BrowserBarProps) => {
  const { url, loading, canGoBack, canGoForward } = page;
  const tone = isSecure(url) ? color.text.lightGreen : color.text.lightDark;
  return (
    <View style={styles.bar}>
      {children}
      <PvImageTouchable name="close" onPress={onClose} aria-label={t('CLOSE')} />
      {hasArrow && <PvImageTouchable name="leftArrow" disabled={!canGoBack} onPress={onBack} aria-label={t('BACK')} />}
      <View style={styles.address}>
        {isSecure(url) && <PvImage name="lockWhite" size={wx(14)} color={tone} />}
        <PvText
          title={loading ? url : getHost(url)}
          numberOfLines={1}
          style={[gStyles.text.regular14, gStyles.utils.flexShrink1, { color: tone }]}
        />
      </View>
      {hasArrow && (
        <PvImageTouchable name="rightArrow" disabled={!canGoForward} onPress={onForward} aria-label={t('NEXT')} />
      )}
      <PvImageTouchable name="moreHoriz" onPress={onMenu} aria-label={t('MORE_OPTIONS')} />
    </View>
  );
};

const styles = StyleSheet.create({
  bar: {
    ...gStyles.border.bottom,
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(20),
    minHeight: 48,
    paddingHorizontal: wx(16),
    backgroundColor: color.background.white,
  },
  address: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: wx(4) },
});
