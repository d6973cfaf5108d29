import { StyleSheet, TextInput, View } from 'react-native';
import { PvRowButton } from '~/components/PvRowButton';
import { useMessageInput } from '~/components/useMessageInput';
import { useCondoColors } from '~/core/buildings';
import { color, gStyles, noFocusRing, wx } from '~/theme';

interface TextRowProps {
  title: string;
  /** Stands where nothing has been written. */
  placeholder: string;
  value: string;
  onChange: (text: string) => void;
  maxLength: number;
  /** How high the field is. */
  lines?: number;
  isNumber?: boolean;
  disabled?: boolean;
}

/** Shows what was written in one line, and turns into a field when it is pressed. */
export const TextRow = ({ title, placeholder, value, onChange, maxLength, lines = 1, ...row }: TextRowProps) => {
  const { isNumber, disabled } = row;
  const { primary } = useCondoColors();
  const { showLabel, onTogglePress } = useMessageInput();
  if (showLabel || disabled) {
    return (
      <PvRowButton
        title={title}
        rightText={value || placeholder}
        rightTextStyle={!value && styles.empty}
        hideArrow
        borderBottom
        disabled={disabled}
        onPress={onTogglePress}
        style={styles.row}
      />
    );
  }
  return (
    <View style={[styles.row, styles.field, gStyles.border.bottom]}>
      <TextInput
        autoFocus
        aria-label={title}
        value={value}
        onChangeText={onChange}
        onBlur={onTogglePress}
        placeholder={placeholder}
        placeholderTextColor={color.text.secondary}
        selectionColor={primary}
        maxLength={maxLength}
        multiline={lines > 1}
        numberOfLines={lines}
        keyboardType={isNumber ? 'numeric' : undefined}
        style={[gStyles.text.regular14, styles.input]}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  row: { paddingRight: wx(16) },
  field: { marginLeft: wx(16) },
  empty: { color: color.text.lightGray },
  input: { ...noFocusRing, minHeight: 44, paddingVertical: wx(12) },
});
