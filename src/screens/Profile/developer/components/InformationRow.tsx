/*
 * Shows a line of text beside an icon; the text can be selected, so that a value can be copied. A
 * border separates it from the next row unless `isLast` is set.
 */
import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { gStyles, wx } from '~/theme';

export const InformationRow = ({ text, isLast }: { text: string; isLast?: boolean }) => (
  <View style={[styles.row, !isLast && gStyles.border.bottom]}>
    <PvImage name="mobileAccess" size={24} />
    <PvText selectable title={text} style={[gStyles.text.primary14, gStyles.utils.flex1]} />
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: wx(16), minHeight: 44, padding: wx(16) },
});
