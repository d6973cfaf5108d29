import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { PvHeader } from '~/components/PvHeader';
import { PvSwitch } from '~/components/PvSwitch';
import { PvText } from '~/components/PvText';
import { dismissModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { KeyboardScrollView } from '~/platform/keyboard';
import { useDoneButton } from '~/shell/useDoneButton';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { OptionItemInput } from './components/OptionItemInput';
import type { PollData } from './kesuPost';
import { isMissing, newOption, numberOptions } from './pollDraft';

interface AddPollScreenProps extends Pick<ScreenProps, 'componentId' | 'setButtons'> {
  pollData: PollData | null;
  onDonePoll: (pollData: PollData) => void;
  /** Otherwise the poll can only be looked at. */
  editable: boolean;
}

/** Writes the poll of a post. */
const AddPollScreen = ({ componentId, setButtons, pollData, onDonePoll, editable }: AddPollScreenProps) => {
  const [allowMultipleAnswers, setMultiple] = useState(pollData?.allowMultipleAnswers ?? false);
  const [options, setOptions] = useState(() => pollData?.options ?? [newOption(), newOption()]);
  const [wasRefused, setRefused] = useState(false);
  const isRefused = wasRefused && options.some(isMissing);

  const finish = async () => {
    setRefused(true);
    if (options.some(isMissing)) return;
    onDonePoll({ allowMultipleAnswers, options: numberOptions(options) });
    await dismissModal(componentId);
  };
  useDoneButton(editable ? setButtons : undefined, finish, { testID: 'done-button-id' });

  return (
    <KeyboardScrollView style={styles.page} contentContainerStyle={styles.content}>
      <View style={styles.options}>
        {options.map((item, index) => (
          <OptionItemInput
            key={index}
            item={item}
            index={index}
            totalPost={options.length}
            isMissing={isRefused && isMissing(item, index)}
            disabled={!editable}
            onChangeText={(option) =>
              setOptions(options.map((other) => (other === item ? { ...item, option } : other)))
            }
            removeOption={() => setOptions(options.filter((other) => other !== item))}
          />
        ))}
        {isRefused && <PvText title={t('ADD_POLL_WARNING1')} role="alert" style={styles.warning} />}
        <PvButton
          borderFlat
          useDisabledStyle
          disabled={!editable}
          title={`+ ${t('ADD_POLL_OPTION')}`}
          onPress={() => setOptions([...options, newOption()])}
        />
      </View>
      <PvHeader title={t('SETTINGS')} />
      <PvSwitch
        title={t('POLL_ALLOW_MULTIPLE_ANSWERS')}
        value={allowMultipleAnswers}
        onValueChange={setMultiple}
        disabled={!editable}
      />
    </KeyboardScrollView>
  );
};
export default AddPollScreen;

const styles = StyleSheet.create({
  page: { backgroundColor: color.mainBackground },
  content: { paddingBottom: wx(24) },
  options: { gap: wx(12), padding: wx(16) },
  warning: { ...gStyles.text.regular14, color: color.status.red },
});
