import type { StyleProp, TextStyle, ViewStyle } from 'react-native';

export interface StyledRun {
  text: string;
  /** Names of `looks`. */
  styles: readonly string[];
}

/** From the first to behind the last character; both are equal where only the cursor stands. */
export interface TextSelection {
  start: number;
  end: number;
}

export interface StyledInputProps {
  runs: readonly StyledRun[];
  /** How each style looks. */
  looks: Record<string, TextStyle>;
  selection: TextSelection;
  onChangeText: (text: string) => void;
  onSelect: (selection: TextSelection) => void;
  /** Asked for by its key, as Ctrl+B for "bold", where there are such keys. */
  onToggle: (look: string) => void;
  onFocus?: () => void;
  onBlur?: () => void;
  placeholder?: string;
  /** Takes the focus when it appears. */
  autoFocus?: boolean;
  style?: StyleProp<ViewStyle & TextStyle>;
  testID?: string;
  'aria-label'?: string;
}
