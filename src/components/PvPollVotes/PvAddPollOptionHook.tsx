import { useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { useCondoColors } from '~/core/buildings';
import { useAttempt } from '~/core/hooks';
import { color, gStyles, IS_ANDROID, noFocusRing, wx } from '~/theme';
import { t } from '~/translations';
import { CheckMark } from '../PvCheckbox';
import { PvText } from '../PvText';

interface PvAddPollOptionHookProps {
  /** The texts of the options that there are. */
  optionsPoll: readonly string[];
  /** Answers whether the server took the option. */
  onAdd: (option: string) => Promise<boolean>;
  isFocus?: (isFocused: boolean) => void;
  /** Takes the focus when it is first shown. */
  focusInput?: boolean;
}

const maxLength = 30;

/** The field with which users add an option of their own to a poll. */
export const PvAddPollOptionHook = ({ optionsPoll, onAdd, isFocus, focusInput }: PvAddPollOptionHookProps) => {
  const { primary } = useCondoColors();
  const [text, setText] = useState('');
  const { isBusy, attempt } = useAttempt();
  const [isFocused, setFocused] = useState(Boolean(focusInput));
  const option = text.trim();
  const isDuplicate = optionsPoll.includes(option);

  const changeFocus = (hasFocus: boolean) => {
    setFocused(hasFocus);
    isFocus?.(hasFocus);
  };
  const send = () => {
    if (!option || isDuplicate) return;
    void attempt(async () => {
      if (await onAdd(option)) setText('');
    });
  };

  const lineColor = isFocused ? primary : color.cardBorder;
  return (
    <View style={styles.row}>
      <CheckMark checked={text !== ''} />
      <View style={gStyles.utils.flex1}>
        <TextInput
          value={text}
          onChangeText={setText}
          maxLength={maxLength}
          aria-label={t('POLL_ADD_OTHER_OPTION')}
          placeholder={t('POLL_ADD_OTHER_OPTION')}
          placeholderTextColor={color.text.lightGray}
          returnKeyType="send"
          submitBehavior="blurAndSubmit"
          onSubmitEditing={send}
          multiline={IS_ANDROID}
          editable={!isBusy}
          autoFocus={focusInput}
          onFocus={() => changeFocus(true)}
          onBlur={() => changeFocus(false)}
          aria-invalid={isDuplicate}
          style={[styles.input, noFocusRing, { borderColor: isDuplicate ? color.status.red : lineColor }]}
        />
        <PvText title={`${maxLength - text.length} ${t('CHARACTERS_REMAINING')}`} style={styles.remaining} />
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: wx(12), paddingTop: wx(8) },
  input: { ...gStyles.text.regular14, minHeight: 44, borderBottomWidth: 1 },
  remaining: { ...gStyles.text.gray12, textAlign: 'right' },
});
