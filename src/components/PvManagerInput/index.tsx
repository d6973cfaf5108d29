import { type Ref, useId, useImperativeHandle, useRef } from 'react';
import {
  type StyleProp,
  StyleSheet,
  Text,
  type TextInputInstance,
  type TextInputProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { color, font, fontSize, IS_IOS, wx } from '~/theme';
import { t } from '~/translations';
import { BorderedInput } from '../BorderedInput';
import { FieldLabel, type FieldLabelProps } from '../FieldLabel';
import { PvImage } from '../PvImage';
import { PvTouchable } from '../PvTouchable';
import { useAnnouncement } from '../useAnnouncement';
import { getBottomMargin, getRemaining } from './fieldRules';

export interface PvManagerInputHandle {
  focus(): void;
}

export interface PvManagerInputProps<Data = unknown>
  extends FieldLabelProps,
    Omit<TextInputProps, 'editable' | 'style' | 'testID'> {
  ref?: Ref<PvManagerInputHandle>;
  hideCurrentLength?: boolean;
  /** False draws the border red. */
  isValid?: boolean;
  /** What is wrong with the value, told under the field. */
  error?: string;
  isEditable?: boolean;
  textStyle?: StyleProp<TextStyle>;
  inputTestID?: string;
  containerStyle?: StyleProp<ViewStyle>;
  /** The field's own text: while there is any, a button beside it clears the field (on iOS `clearButtonMode` does). */
  clearButtonAndroid?: string | false | null;
  clearState?: () => void;
  /** A picture beside the field that can be pressed. */
  buttonImage?: { image: string; label?: string; callback: (data: Data) => void; data: Data };
}

/** A text field with its label, and under it what is wrong with the value or how many characters still fit. */
export const PvManagerInput = <Data,>({
  ref,
  label,
  labelStyle,
  labelTestID,
  required,
  requiredLongLabel,
  optional,
  hideCurrentLength,
  isValid = true,
  error,
  isEditable = true,
  textStyle,
  inputTestID,
  containerStyle,
  clearButtonAndroid,
  clearState,
  buttonImage,
  ...inputProps
}: PvManagerInputProps<Data>) => {
  const input = useRef<TextInputInstance>(null);
  const lineId = useId();
  useImperativeHandle(ref, () => ({ focus: () => input.current?.focus() }));
  useAnnouncement(error);

  const isWrong = !isValid || Boolean(error);
  const remaining = hideCurrentLength ? undefined : getRemaining(inputProps.maxLength, inputProps.value);
  const canClear = Boolean(clearButtonAndroid) && !IS_IOS;

  return (
    <View style={[containerStyle, { marginBottom: getBottomMargin(containerStyle, lineHeight) }]}>
      <FieldLabel {...{ label, labelStyle, labelTestID, required, requiredLongLabel, optional }} />
      <View style={styles.row}>
        <View style={styles.field}>
          <BorderedInput
            aria-label={label}
            aria-required={required || requiredLongLabel}
            accessibilityHint={error}
            aria-describedby={lineId}
            {...inputProps}
            ref={input}
            testID={inputTestID}
            editable={isEditable}
            isWrong={isWrong}
            style={[styles.input, canClear && styles.besideButton, textStyle]}
          />
          {canClear && (
            <PvTouchable
              style={styles.clear}
              aria-label={t('CLEAR')}
              onPress={() => {
                clearState?.();
                input.current?.clear();
              }}
            >
              <PvImage name="close" size={15} color={color.text.lightGray} />
            </PvTouchable>
          )}
        </View>
        {buttonImage && (
          <PvTouchable
            style={styles.button}
            aria-label={buttonImage.label}
            onPress={() => buttonImage.callback(buttonImage.data)}
          >
            <PvImage name={buttonImage.image} />
          </PvTouchable>
        )}
      </View>
      {/* Screen readers say at once what is wrong, but don't count at every key. */}
      <Text
        id={lineId}
        style={[styles.line, error ? styles.error : styles.remaining]}
        accessibilityLiveRegion={error ? 'polite' : 'none'}
      >
        {error ?? (remaining === undefined ? '' : `${remaining} ${t('CHARACTERS_REMAINING')}`)}
      </Text>
    </View>
  );
};

const lineHeight = wx(3 + fontSize.FONT_SIZE_SMALLER);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  field: { flex: 1, justifyContent: 'center' },
  input: {
    paddingVertical: wx(10),
    borderRadius: 20,
    fontFamily: font.other.regular,
    fontSize: fontSize.FONT_SIZE,
    color: color.text.primary,
  },
  besideButton: { paddingRight: 44 },
  clear: { position: 'absolute', right: 0, width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  line: { minHeight: lineHeight, fontFamily: font.other.regular, fontSize: fontSize.FONT_SIZE_SMALLER },
  remaining: { color: color.text.lightGray, textAlign: 'right' },
  error: { color: color.status.red, paddingHorizontal: wx(16) },
});
