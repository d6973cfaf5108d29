/*
 * Draws one titled form value in two states: a row that can be pressed, and a focused text field
 * in its place. The text belongs to the caller, who passes `value` and receives every change
 * through `onChange`; `useMessageInput` supplies the state that picks between the two. Pressing
 * the row toggles that state, and so does leaving the field, after a wait of `mousePressTime`.
 */
import { StyleSheet, TextInput, View } from 'react-native';
import { PvRowButton } from '~/components/PvRowButton';
import { PvText } from '~/components/PvText';
import { useMessageInput } from '~/components/useMessageInput';
import { useCondoColors } from '~/core/buildings';
import { mousePressTime } from '~/core/values';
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
  /**
   * Picks the numeric keyboard and nothing more: `onChange` still receives text, which the caller
   * has to parse.
   */
  isNumber?: boolean;
  disabled?: boolean;
}

/** Shows what was written in one line, and turns into a field when it is pressed. */
export const TextRow = ({ title, placeholder, value, onChange, maxLength, lines = 1, ...row }: TextRowProps) => {
  const { isNumber, disabled } = row;
  const { primary } = useCondoColors();
  const { showLabel, onTogglePress } = useMessageInput();
  // A disabled row stays a row whatever `showLabel` says, so its field can't be opened.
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
  // One line keeps the title and the right-aligned text side by side, while more lines put a
  // multiline field below the title.
  const isLine = lines === 1;
  return (
    <View style={[styles.field, isLine && styles.line, gStyles.border.bottom]}>
      <PvText aria-hidden title={title} style={gStyles.text.regular14} />
      <TextInput
        autoFocus
        aria-label={title}
        value={value}
        onChangeText={onChange}
        onBlur={() => setTimeout(onTogglePress, mousePressTime)}
        placeholder={placeholder}
        placeholderTextColor={color.text.secondary}
        selectionColor={primary}
        maxLength={maxLength}
        multiline={!isLine}
        numberOfLines={lines}
        keyboardType={isNumber ? 'numeric' : undefined}
        style={[gStyles.text.regular14, styles.input, isLine && styles.besideTitle]}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  row: { paddingRight: wx(16) },
  empty: { color: color.text.lightGray },
  field: { minHeight: 44, marginLeft: wx(16), paddingRight: wx(16), paddingTop: wx(12) },
  /** The row stays as it was, and its text can be changed. */
  line: { flexDirection: 'row', alignItems: 'center', gap: wx(8), paddingTop: 0 },
  input: { ...noFocusRing, paddingVertical: wx(12) },
  besideTitle: { flex: 1, alignSelf: 'stretch', paddingVertical: 0, textAlign: 'right' },
});
