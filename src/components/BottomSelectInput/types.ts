import type { ComponentType, ReactElement, ReactNode } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';

export interface SheetOption<Value = unknown> {
  label: string;
  value: Value;
  /** The name of a picture. */
  icon?: string;
  /** Drawn before the label. */
  iconComponent?: ReactNode;
  unselectable?: boolean;
}

// The values have the type that the options give them.
interface OneValue<Value> {
  isMultiple?: false;
  value?: NoInfer<Value> | null;
  defaultValue?: NoInfer<Value>;
  /** Receives nothing when the chosen option is pressed again. */
  onChange?: (value?: NoInfer<Value>) => void;
  confirmButtonPress?: (value?: NoInfer<Value>) => void;
}

interface SeveralValues<Value> {
  isMultiple: true;
  value?: readonly NoInfer<Value>[] | null;
  defaultValue?: readonly NoInfer<Value>[];
  onChange?: (values: NoInfer<Value>[]) => void;
  /** Receives what is chosen in the sheet, in place of `onChange`. */
  confirmButtonPress?: (values: NoInfer<Value>[]) => void;
}

/** What stands in the form and opens the sheet. */
export interface TriggerLook<Value = unknown> {
  modalTitle?: string;
  placeholder?: string;
  /** Builds the text of what is chosen. */
  renderValue?: (chosen: SheetOption<Value>[]) => string;
  required?: boolean;
  placeholderIcon?: string;
  isChevronEnabled?: boolean;
  numberOfLines?: number;
  placeHolderViewStyle?: StyleProp<ViewStyle>;
  placeholderTextStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  disabled?: boolean;
  /** Draws a disabled row dimmed. */
  disabledStyle?: boolean;
  variant?: 'rounded';
  renderTrigger?: () => ReactNode;
}

export interface SheetLook {
  searchable?: boolean;
  isLoading?: boolean;
  /** Stands above the options. */
  notice?: ReactElement;
  /** Options are shown but can't be pressed. */
  locked?: boolean;
  /** Takes the place of the options. */
  renderBody?: () => ReactNode;
  /** Holds that content; a scroll view, unless it scrolls by itself. */
  renderBodyRootElement?: ComponentType<{ children?: ReactNode }>;
  rightActionEnabled?: boolean;
  rightActionTitle?: string;
  rightActionPress?: () => void;
  confirmButtonTitle?: string;
  confirmButtonStyle?: StyleProp<ViewStyle>;
}

export type BottomSelectInputProps<Value = string> = (OneValue<Value> | SeveralValues<Value>) &
  TriggerLook<Value> &
  SheetLook & {
    options?: readonly SheetOption<Value>[];
    /** Only name the current value, and are never offered. */
    extendedOptions?: readonly SheetOption<Value>[];
    /** Lists what is chosen first. */
    isSortable?: boolean;
    onHide?: () => void;
    myRef?: (handle: { dismiss(): void }) => void;
  };
