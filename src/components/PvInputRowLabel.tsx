import { type StyleProp, StyleSheet, Text, TextInput, type TextInputProps, type TextStyle, View } from 'react-native';
import { useCondoColors } from '~/core/buildings';
import { color, gStyles, IS_IOS, noFocusRing, wx } from '~/theme';
import { RequiredMark } from './RequiredMark';

interface PvInputRowLabelProps extends TextInputProps {
  label?: string;
  required?: boolean;
  disabled?: boolean;
  labelStyle?: StyleProp<TextStyle>;
}

/** A row with its label at the left and the field at the right, for short values. */
export const PvInputRowLabel = ({ label, required, disabled, labelStyle, ...inputProps }: PvInputRowLabelProps) => {
  const { primary } = useCondoColors();
  const textStyle = disabled ? gStyles.text.gray14 : gStyles.text.regular14;
  return (
    <View style={styles.row}>
      <Text style={[textStyle, gStyles.utils.flexShrink1, labelStyle]}>
        {label}
        {required && <RequiredMark />}
      </Text>
      <TextInput
        aria-label={label}
        aria-required={required}
        autoCorrect={false}
        editable={!disabled}
        keyboardType="numeric"
        placeholderTextColor={color.text.secondary}
        selectionColor={primary}
        underlineColorAndroid="transparent"
        style={[textStyle, styles.input]}
        {...inputProps}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: wx(16), paddingVertical: IS_IOS ? wx(16) : 0 },
  input: { ...noFocusRing, flex: 1, minWidth: wx(80), minHeight: 44, paddingVertical: 0, textAlign: 'right' },
});
