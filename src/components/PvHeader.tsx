import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { color, gStyles, wx } from '~/theme';
import { PvImage, type PvImageProps } from './PvImage';
import { PvText } from './PvText';

interface PvHeaderProps {
  title?: string;
  textStyle?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  required?: boolean;
  icon?: string;
  iconProps?: PvImageProps;
}

/** The heading of a section. */
export const PvHeader = ({ title, textStyle, containerStyle, required, icon, iconProps }: PvHeaderProps) => (
  <View style={[styles.row, containerStyle]}>
    <PvText role="heading" aria-level={2} title={title} style={[gStyles.text.bold14, textStyle]} />
    {required && <PvImage name="requiredStar" size={wx(6)} style={gStyles.utils.alignSelfStart} />}
    {icon ? <PvImage name={icon} size={wx(20)} style={styles.icon} {...iconProps} /> : null}
  </View>
);

const styles = StyleSheet.create({
  row: { ...gStyles.pv8h16, flexDirection: 'row', alignItems: 'center', backgroundColor: color.mainBackground },
  icon: { marginLeft: wx(8) },
});
