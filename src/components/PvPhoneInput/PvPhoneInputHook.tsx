import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { showModal } from '~/navigation/operations';
import { gStyles, wx } from '~/theme';
import { PvImage } from '../PvImage';
import { PvText } from '../PvText';
import { PvTouchable } from '../PvTouchable';
import type { CountryOption } from './phoneRules';

interface PvPhoneInputHookProps {
  selected?: string;
  options: readonly CountryOption[];
  onSelect: (code: string) => void;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The dialling code; a press opens the list of countries. */
export const PvPhoneInputHook = ({ selected = '', options, onSelect, disabled, style }: PvPhoneInputHookProps) => (
  <PvTouchable
    disabled={disabled}
    onPress={() =>
      showModal({
        screen: 'modal.phoneSelect',
        passProps: { selected, options, onSelect, isEmptyChoiceAllowed: false },
      })
    }
    style={[styles.button, style]}
  >
    <PvText title={selected} numberOfLines={1} style={gStyles.text.regular14} />
    <PvImage name="chevronDown" size={wx(16)} />
  </PvTouchable>
);

const styles = StyleSheet.create({
  button: {
    ...gStyles.border.bordered,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    width: wx(104),
    minHeight: 44,
    paddingHorizontal: wx(12),
    borderRadius: wx(18),
  },
});
