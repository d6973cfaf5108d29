import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { color, font, fontSize, gStyles, wx } from '~/theme';
import { ChoiceChips } from './ChoiceChips';
import { PvImage } from './PvImage';
import { PvText } from './PvText';
import { PvTouchable } from './PvTouchable';
import { RequiredMark } from './RequiredMark';
import { type Choice, findLabel, getChosen, type OptionId, openSelectList, type SelectOption } from './selectOptions';

type PvSimpleSelectProps<Id extends OptionId = string> = Choice<Id> & {
  options?: readonly SelectOption<Id>[];
  placeholder?: string;
  label?: string;
  required?: boolean;
  /** Shows what is selected as it is, instead of the label of its entry. */
  showValue?: boolean;
  roundedContainer?: boolean;
  hideBottomBorder?: boolean;
  rightText?: boolean;
  showArrow?: boolean;
  /** The name of the picture that `showArrow` shows. */
  arrowType?: string;
  disabled?: boolean;
  /** Called instead of opening the list. */
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  styleText?: StyleProp<TextStyle>;
};

/** The lighter select: its label stands above the value. */
export const PvSimpleSelect = <Id extends OptionId = string>(props: PvSimpleSelectProps<Id>) => {
  const { options = [], placeholder, label, required, roundedContainer, hideBottomBorder, rightText } = props;
  const [first, ...others] = getChosen<Id>(props);

  const renderValue = () => {
    if (props.multiple && first !== undefined) {
      return <ChoiceChips chosen={[first, ...others]} options={options} onChange={props.onSelect} />;
    }
    const value = first === undefined ? placeholder : props.showValue ? `${first}` : findLabel(options, first);
    return (
      <PvText
        title={value}
        numberOfLines={1}
        style={[
          gStyles.text.regular14,
          roundedContainer && styles.small,
          first === undefined && styles.placeholder,
          gStyles.utils.flex1,
          rightText && gStyles.text.right,
          props.styleText,
        ]}
      />
    );
  };

  return (
    <PvTouchable
      disabled={props.disabled}
      onPress={props.onPress ?? (() => openSelectList(props))}
      style={[
        styles.block,
        roundedContainer ? styles.rounded : !hideBottomBorder && gStyles.border.bottom,
        props.style,
      ]}
    >
      {label ? (
        <Text style={styles.label}>
          {label.toUpperCase()}
          {required && <RequiredMark />}
        </Text>
      ) : null}
      <View style={styles.value}>
        {renderValue()}
        {props.showArrow && <PvImage name={props.arrowType ?? 'chevron'} size={24} />}
      </View>
    </PvTouchable>
  );
};

const styles = StyleSheet.create({
  block: { minHeight: 44, justifyContent: 'center' },
  rounded: { ...gStyles.border.borderedRound, borderRadius: 50, paddingHorizontal: wx(16) },
  label: {
    marginBottom: 3,
    fontFamily: font.other.regular,
    fontSize: fontSize.FONT_SIZE_SMALLER,
    color: color.text.lightGray,
  },
  value: { flexDirection: 'row', alignItems: 'center' },
  small: { fontSize: fontSize.FONT_SIZE_SMALLER },
  placeholder: { color: color.text.secondary },
});
