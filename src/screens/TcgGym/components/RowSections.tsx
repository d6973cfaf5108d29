import { StyleSheet, View } from 'react-native';
import { PvArrowContainer } from '~/components/PvArrowContainer';
import { PvHeader } from '~/components/PvHeader';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { gStyles, wx } from '~/theme';

interface Row {
  text: string;
  endText?: string;
  onPress?: () => void;
  /** The name of a picture. */
  icon?: string;
}

/** Titled rows in a frame. */
export const RowSections = ({ sectionTitle, rows }: { sectionTitle: string; rows: readonly Row[] }) => (
  <View>
    <PvHeader title={sectionTitle} />
    <View style={styles.frame}>
      {rows.map(({ text, endText, onPress, icon }, index) => (
        <PvArrowContainer
          key={text}
          hideBorder
          borderTop={index > 0}
          paddingHorizontal={16}
          onPress={onPress}
          endText={endText !== undefined && <PvText title={endText} style={gStyles.text.gray14} />}
        >
          {icon && <PvImage name={icon} size={wx(24)} style={gStyles.mr8} />}
          <PvText title={text} style={gStyles.text.regular14} />
        </PvArrowContainer>
      ))}
    </View>
  </View>
);

const styles = StyleSheet.create({
  frame: { ...gStyles.border.bordered, marginHorizontal: wx(16), borderRadius: wx(8), overflow: 'hidden' },
});
