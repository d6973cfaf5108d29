import { Text, TextInput } from 'react-native';
import type { StyledInputProps } from './types';

export type { StyledRun, TextSelection } from './types';

/** A field whose text has styles. It only shows the runs: the owner changes them as the text changes. */
export const StyledInput = ({ runs, looks, selection, onSelect, onToggle: _, ...inputProps }: StyledInputProps) => (
  <TextInput multiline onSelectionChange={({ nativeEvent }) => onSelect(nativeEvent.selection)} {...inputProps}>
    {runs.map(({ text, styles }, place) => (
      <Text key={place} style={styles.map((name) => looks[name])}>
        {text}
      </Text>
    ))}
  </TextInput>
);

/** For buttons that act on the field: here a press on them leaves it the focus anyway. */
export const keepsFocus = {};
