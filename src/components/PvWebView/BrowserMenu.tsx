import { StyleSheet } from 'react-native';
import { color, gStyles, IS_IOS, wx } from '~/theme';
import { t } from '~/translations';
import { PvImageTouchable } from '../PvImageTouchable';
import { PvText } from '../PvText';
import { PvTouchable } from '../PvTouchable';
import { Popping } from './Popping';

interface BrowserMenuProps {
  isOpen: boolean;
  isLoading: boolean;
  onStop: () => void;
  onReload: () => void;
  onCopy: () => void;
  onOpenOutside: () => void;
}

export const BrowserMenu = ({ isOpen, isLoading, onStop, onReload, onCopy, onOpenOutside }: BrowserMenuProps) => (
  <Popping isShown={isOpen} style={styles.menu}>
    {isLoading ? (
      <PvImageTouchable name="close" onPress={onStop} aria-label={t('STOP')} containerStyle={styles.icon} />
    ) : (
      <PvImageTouchable name="refresh" onPress={onReload} aria-label={t('REFRESH')} containerStyle={styles.icon} />
    )}
    <PvTouchable onPress={onCopy} style={styles.row}>
      <PvText title={t('COPY_LINK')} style={gStyles.text.regular14} />
    </PvTouchable>
    <PvTouchable onPress={onOpenOutside} style={styles.row}>
      <PvText title={t(IS_IOS ? 'OPEN_IN_SAFARI' : 'OPEN_IN_NAVIGATOR')} style={gStyles.text.regular14} />
    </PvTouchable>
  </Popping>
);

const styles = StyleSheet.create({
  menu: {
    ...gStyles.utils.borderShadow,
    position: 'absolute',
    top: 44,
    right: wx(8),
    minWidth: wx(180),
    paddingHorizontal: wx(16),
    borderRadius: wx(8),
    backgroundColor: color.background.white,
    transformOrigin: 'top right',
  },
  icon: { marginVertical: wx(12) },
  row: { ...gStyles.border.top, minHeight: 44, justifyContent: 'center' },
});
