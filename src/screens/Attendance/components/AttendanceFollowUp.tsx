import { StyleSheet, View } from 'react-native';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { withLabel } from '~/core/texts';
import { color, gStyles, wx } from '~/theme';

interface AttendanceFollowUpProps {
  indicatorColor?: string;
  title: string;
  /** A link when it can be pressed. */
  rightText?: string | null;
  onPress?: () => void;
}

/** One limit of a policy, or all in one line. */
export const AttendanceFollowUp = ({ indicatorColor, title, rightText, onPress }: AttendanceFollowUpProps) => (
  <View style={styles.row}>
    {indicatorColor && <View style={[styles.dot, { backgroundColor: indicatorColor }]} />}
    <PvText title={title} numberOfLines={2} style={[gStyles.text.bold14, gStyles.utils.flex1]} />
    {rightText && !onPress ? <PvText title={rightText} style={gStyles.text.regular14} /> : null}
    {rightText && onPress ? (
      <PvTouchable role="link" onPress={onPress} aria-label={withLabel(title, rightText)} style={styles.link}>
        <PvText title={rightText} style={styles.linkText} />
      </PvTouchable>
    ) : null}
  </View>
);

const styles = StyleSheet.create({
  row: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(8),
    paddingHorizontal: wx(16),
    borderRadius: wx(8),
    backgroundColor: color.background.gray,
  },
  dot: { width: wx(10), height: wx(10), borderRadius: wx(5) },
  link: { minWidth: 44, minHeight: 44, alignItems: 'flex-end', justifyContent: 'center' },
  linkText: { ...gStyles.text.regular14, color: color.text.lightBlue, textDecorationLine: 'underline' },
});
