import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { linkTo } from '~/platform/linking';
import { gStyles, wx } from '~/theme';
import { PvImage } from './PvImage';
import { PvText } from './PvText';
import { PvTouchable } from './PvTouchable';

interface ContactRowProps {
  icon?: string;
  text: string;
  /** What a press opens; without one the text can be selected. */
  address?: string;
  style?: StyleProp<ViewStyle>;
}

/** How somebody can be reached, or what is known of them. */
export const ContactRow = ({ icon, text, address, style }: ContactRowProps) => {
  const content = (
    <>
      <PvImage name={icon} size={wx(24)} />
      <PvText title={text} selectable={!address} style={styles.text} />
    </>
  );
  if (!address) return <View style={[styles.row, style]}>{content}</View>;
  return (
    <PvTouchable {...linkTo(address)} style={[styles.row, style]}>
      {content}
    </PvTouchable>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: wx(16), minHeight: 44, paddingVertical: wx(8) },
  text: { ...gStyles.text.regular14, flexShrink: 1, minWidth: 0 }, // a long address breaks, also in a browser
});
