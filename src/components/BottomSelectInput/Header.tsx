import { StyleSheet, View } from 'react-native';
import { useCondoColors } from '~/core/buildings';
import { getTextColor } from '~/core/colors';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { PvImageTouchable } from '../PvImageTouchable';
import { PvText } from '../PvText';
import { PvTouchable } from '../PvTouchable';

interface HeaderProps {
  title?: string;
  onClose: () => void;
  action?: { title: string; onPress: () => void };
}

export const Header = ({ title, onClose, action }: HeaderProps) => {
  const { primary } = useCondoColors();
  return (
    <View style={styles.header}>
      <PvImageTouchable name="close" aria-label={t('CLOSE')} onPress={onClose} />
      <PvText role="heading" title={title} numberOfLines={1} style={styles.title} />
      {action && (
        <PvTouchable onPress={action.onPress} style={styles.action}>
          <PvText
            title={action.title}
            numberOfLines={1}
            style={[gStyles.text.regular14, { color: getTextColor(primary) }]}
          />
        </PvTouchable>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  header: {
    ...gStyles.border.bottom,
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(16),
    minHeight: wx(48),
    paddingHorizontal: wx(16),
  },
  title: { ...gStyles.text.bold16, flex: 1 },
  action: { flexShrink: 1, minHeight: 44, justifyContent: 'center' },
});
