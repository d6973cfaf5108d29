import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { color, font, fontSize, gStyles, wx } from '~/theme';
import { t } from '~/translations';

export interface FieldLabelProps {
  label?: string;
  labelStyle?: StyleProp<TextStyle>;
  labelTestID?: string;
  required?: boolean;
  /** A larger mark, for labels that are whole sentences. */
  requiredLongLabel?: boolean;
  optional?: boolean;
}

export const FieldLabel = ({
  label,
  labelStyle,
  labelTestID,
  required,
  requiredLongLabel,
  optional,
}: FieldLabelProps) =>
  label ? (
    <Text style={[styles.label, labelStyle]} testID={labelTestID}>
      {label}
      {requiredLongLabel && <Text style={[styles.mark, styles.largeMark]}>*</Text>}
      {required && <Text style={styles.mark}> *</Text>}
      {optional && <Text style={styles.optional}> {t('OPTIONAL')}</Text>}
    </Text>
  ) : null;

const styles = StyleSheet.create({
  label: { ...gStyles.text.regular14, marginBottom: wx(8) },
  mark: { color: color.status.red },
  largeMark: { fontFamily: font.other.bolder, fontSize: fontSize.FONT_SIZE_MEDIUM },
  optional: { color: color.text.lightGray },
});
