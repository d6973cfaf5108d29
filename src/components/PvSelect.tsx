import { useEffect, useEffectEvent, useState } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { useAttempt } from '~/core/hooks';
import { color, gStyles, wx } from '~/theme';
import { ChoiceChips } from './ChoiceChips';
import { PvImage } from './PvImage';
import { PvText } from './PvText';
import { PvTouchable } from './PvTouchable';
import { RequiredMark } from './RequiredMark';
import { findLabel, getChosen, type OptionId, openSelectList, type SelectListProps } from './selectOptions';

type PvSelectProps<Id extends OptionId = string> = SelectListProps<Id> & {
  placeholder?: string;
  /** Shown in place of the label of what is selected. */
  displayValue?: string;
  label?: string;
  labelStyle?: StyleProp<TextStyle>;
  required?: boolean;
  /** Of several values, shows only how many they are. */
  displayCount?: boolean;
  displayArrow?: boolean;
  disabled?: boolean;
  multiline?: boolean;
  /** What must be done before the list opens; it stays closed if that fails. */
  onPress?: () => unknown;
  style?: StyleProp<ViewStyle>;
  buttonStyle?: StyleProp<ViewStyle>;
  styleText?: StyleProp<TextStyle>;
  selectedItemStyle?: StyleProp<ViewStyle>;
};

/** A row with what is chosen; a press opens the list to choose from. */
export const PvSelect = <Id extends OptionId = string>(props: PvSelectProps<Id>) => {
  const { options = [], placeholder, label, required, displayCount, displayArrow, disabled, multiline } = props;
  const { attempt } = useAttempt();
  const [isDue, setDue] = useState(false);
  const prepare = async () => {
    try {
      await props.onPress?.();
      setDue(true);
    } catch (error) {
      console.warn('The list to choose from stays closed', error);
    }
  };
  // Opens after the next drawing: `onPress` may have fetched the options.
  const open = useEffectEvent(() => {
    setDue(false);
    openSelectList({ ...props, title: props.title ?? label });
  });
  useEffect(() => {
    if (isDue) open();
  }, [isDue]);

  const chosen = getChosen<Id>(props);
  const value =
    props.multiple && chosen.length > 0 ? (
      <ChoiceChips
        chosen={chosen}
        options={options}
        onChange={props.onSelect}
        displayCount={displayCount}
        chipStyle={props.selectedItemStyle}
      />
    ) : (
      <PvText
        title={props.displayValue || (chosen[0] === undefined ? placeholder : findLabel(options, chosen[0]))}
        numberOfLines={1}
        style={[
          gStyles.text.regular14,
          gStyles.utils.flexShrink1,
          props.styleText,
          (chosen[0] === undefined || disabled) && styles.gray,
        ]}
      />
    );

  return (
    <View style={[gStyles.border.bottom, label ? gStyles.pv4 : gStyles.pv8, props.style]}>
      <PvTouchable
        disabled={disabled}
        onPress={() => void attempt(prepare)}
        style={[styles.row, label ? styles.spread : styles.atEnd, multiline && styles.multiline, props.buttonStyle]}
      >
        {label ? (
          <Text style={[gStyles.text.regular14, props.labelStyle]}>
            {label}
            {required && <RequiredMark />}
          </Text>
        ) : null}
        <View style={styles.value}>
          {value}
          {displayArrow && (
            <PvImage name="chevron" size={wx(24)} color={color.outline.iconSecondaryGray} style={gStyles.ml8} />
          )}
        </View>
      </PvTouchable>
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 44, gap: wx(8) },
  spread: { justifyContent: 'space-between' },
  atEnd: { justifyContent: 'flex-end' },
  multiline: { paddingTop: wx(10), paddingBottom: wx(7) },
  value: { flexShrink: 1, flexDirection: 'row', alignItems: 'center' },
  gray: { color: color.text.lightGray },
});
