/*
 * Draws one text field for a poll option and, where the option may be deleted, a button laid over
 * the field's right end. It holds no state: each change goes out through onChangeText, and the
 * parent passes the text back in as value.
 */
import { StyleSheet, View } from 'react-native';
import { BorderedInput } from '~/components/BorderedInput';
import { PvImage } from '~/components/PvImage';
import { PvTouchable, touchArea } from '~/components/PvTouchable';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';

interface PollInputProps {
  value?: string;
  onChangeText: (text: string) => void;
  placeholder: string;
  isValid?: boolean;
  /**
   * Locks the field and the delete button alike; the button stays in view.
   */
  disabled?: boolean;
  canDeletePoll?: boolean;
  removeOption?: () => void;
}

const longestOption = 30;

/** The field for an option of a poll. */
export const PollInput = ({
  value = '',
  onChangeText,
  placeholder,
  isValid = true,
  disabled,
  canDeletePoll,
  removeOption,
}: PollInputProps) => (
  <View>
    <BorderedInput
      value={value}
      onChangeText={onChangeText}
      placeholder={placeholder}
      aria-label={placeholder}
      maxLength={longestOption}
      editable={!disabled}
      isWrong={!isValid}
      style={canDeletePoll && styles.besideButton}
    />
    {canDeletePoll && (
      <View style={styles.corner}>
        <PvTouchable
          aria-label={`${t('DELETE')}, ${placeholder}`}
          disabled={disabled}
          onPress={removeOption}
          style={touchArea(buttonSize)}
        >
          <View style={styles.button}>
            <PvImage name="close" size={wx(8)} />
          </View>
        </PvTouchable>
      </View>
    )}
  </View>
);

/**
 * Read only when PollInput renders, after the whole module has run, so it may stand below the
 * component.
 */
const buttonSize = wx(20);

/**
 * The field keeps wx(44) free on its right, more than the button's inset of wx(12) and its width
 * of wx(20) together, so long text ends before the button.
 */
const styles = StyleSheet.create({
  besideButton: { paddingRight: wx(44) },
  corner: { position: 'absolute', top: 0, bottom: 0, right: wx(12), justifyContent: 'center' },
  button: {
    ...gStyles.utils.flexCenter,
    width: buttonSize,
    height: buttonSize,
    borderRadius: buttonSize,
    backgroundColor: color.lightGray,
  },
});
