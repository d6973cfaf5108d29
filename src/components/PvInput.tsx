import { StyleSheet, TextInput, type TextInputProps } from 'react-native';
import { color, font, fontSize, noFocusRing, wx } from '~/theme';

/** A plain field on white, without label and border. */
export const PvInput = ({ style, ...inputProps }: TextInputProps) => (
  <TextInput
    aria-label={inputProps.placeholder}
    clearButtonMode="always"
    placeholderTextColor={color.text.secondary}
    underlineColorAndroid="transparent"
    {...inputProps}
    style={[styles.input, inputProps.value === '' && styles.placeholder, style]}
  />
);

const styles = StyleSheet.create({
  input: {
    ...noFocusRing,
    minHeight: 44,
    paddingVertical: wx(12),
    paddingHorizontal: wx(20),
    marginBottom: wx(10),
    borderRadius: 50,
    backgroundColor: color.background.white,
    fontSize: fontSize.FONT_SIZE,
    color: color.text.lightGray,
  },
  placeholder: { fontFamily: font.main.italic },
});
