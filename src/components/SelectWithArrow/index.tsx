import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { PvSection } from '../PvSection';
import { PvSelect } from '../PvSelect';
import type { OptionId, SelectOption } from '../selectOptions';

export {
  buildRightObject,
  findCompanies,
  getCondoSubBuildings,
  getDefaultCondoData,
  momentToNumberDate,
  type OccupantCondoData,
} from './occupantForm';

export interface SelectWithArrowProps<Id extends OptionId = string> {
  label?: string;
  placeholder?: string;
  options?: readonly SelectOption<Id>[];
  selected?: Id | '' | null;
  onSelect?: (id: Id | '') => void;
  required?: boolean;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<TextStyle>;
}

/** A select between two lines, with its label at the left and the choice and an arrow at the right. */
export const SelectWithArrow = <Id extends OptionId = string>({ style, ...selectProps }: SelectWithArrowProps<Id>) => (
  <PvSection borderTop borderBottom paddingHorizontal style={style}>
    <PvSelect<Id> displayArrow {...selectProps} style={styles.noBorder} />
  </PvSection>
);

const styles = StyleSheet.create({ noBorder: { borderBottomWidth: 0 } });
