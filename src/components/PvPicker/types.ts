import type { RefObject } from 'react';
import type { LayoutChangeEvent, ScrollViewInstance, StyleProp, TextStyle, ViewStyle } from 'react-native';
import type { OptionId, SelectOption } from '../selectOptions';

/** What the picker looks like. */
interface PickerLook {
  title?: string;
  required?: boolean;
  isEditable?: boolean;
  hideBorder?: boolean;
  textStyle?: StyleProp<TextStyle>;
  placeHolderTextStyle?: StyleProp<TextStyle>;
  pickerStyle?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  /** Closes the wheel after each choice. */
  closeOnSelect?: boolean;
  onOpen?: (isOpen: boolean) => void;
  onLayout?: (event: LayoutChangeEvent) => void;
  /** What scrolls to its end when the wheel opens. */
  parentRef?: RefObject<ScrollViewInstance | null>;
}

export interface PvPickerProps<Id extends OptionId = string> extends PickerLook {
  options?: readonly { id: Id; label: string }[];
  selected?: Id | '' | null;
  /** Receives nothing when the choice is taken back. The picker is busy until the promise that it may return settles. */
  onValueChange: (id?: Id, index?: number) => unknown;
  /** Shown instead of the label of what is selected. */
  displayValue?: string;
  sortAlphabetically?: boolean;
}

export interface PickerFaceProps<Id extends OptionId> extends PickerLook {
  /** Begins with an entry that takes the choice back, unless sorted otherwise. */
  list: readonly SelectOption<Id>[];
  selected?: Id | '' | null;
  value?: string;
  isBusy: boolean;
  choose: (option?: SelectOption<Id>) => void;
}
