import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { color, fontSize, wx } from '~/theme';
import { t } from '~/translations';

/** Marks what only the occupant and the managers can read. */
export const IncidentLockVisible = ({ marginTop = 0 }: { marginTop?: number }) => (
  <View style={[styles.row, { marginTop: wx(marginTop) }]}>
    <View style={styles.pill}>
      <PvText title={t('LOCK_MESSAGE')} style={styles.text} />
      <PvImage name="lockWhite" size={wx(16)} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  pill: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(8),
    paddingVertical: wx(4),
    paddingHorizontal: wx(12),
    borderRadius: wx(25),
    backgroundColor: color.status.red,
  },
  text: { flexShrink: 1, fontSize: fontSize.FONT_SIZE_SMALLER, color: color.text.whiteText },
});
