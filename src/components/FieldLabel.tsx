import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { color, font, fontSize, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { RequiredMark } from './RequiredMark';

export interface FieldLabelProps {
  label?: string;
  labelStyle?: StyleProp<TextStyle>;
  labelTestID?: string;
  required?: boolean;
  /** A larger mark, for labels that are whole sentences. */
  requiredLongLabel?: boolean;
  optional?: boolean;
}

/** The label above a field. */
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
      {requiredLongLabel && <Text style={styles.largeMark}>*</Text>}
      {required && <RequiredMark />}
      {optional && <Text style={styles.optional}> {t('OPTIONAL')}</Text>}
    </Text>
  ) : null;

const styles = StyleSheet.create({
  label: { ...gStyles.text.regular14, marginBottom: wx(8) },
  largeMark: { color: color.status.red, fontFamily: font.other.bolder, fontSize: fontSize.FONT_SIZE_MEDIUM },
  optional: { color: color.text.lightGray },
});
