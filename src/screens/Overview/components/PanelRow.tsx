import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { color, gStyles, wx } from '~/theme';

interface PanelRowProps {
  onPress: () => void;
  date?: string;
  hideBorder?: boolean;
  children: ReactNode;
}

/** An entry of a panel, which leads somewhere. */
export const PanelRow = ({ onPress, date, hideBorder, children }: PanelRowProps) => (
  <PvTouchable style={[styles.row, !hideBorder && gStyles.border.bottom]} onPress={onPress}>
    <View style={styles.content}>{children}</View>
    <View style={styles.end}>
      {date ? <PvText title={date} style={gStyles.text.gray12} /> : null}
      <View style={styles.chevron}>
        <PvImage name="chevron" size={24} color={color.text.primary} />
      </View>
    </View>
  </PvTouchable>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    gap: wx(8),
    minHeight: 52,
    marginHorizontal: wx(16),
    paddingVertical: wx(12),
  },
  content: { flex: 1, justifyContent: 'center', gap: wx(4) },
  end: { alignItems: 'flex-end' },
  chevron: { flex: 1, justifyContent: 'center' },
});
