/*
 * Edits the name in a modal with one input and a done button. Saving runs through `useAttempt`,
 * whose busy flag disables the button meanwhile. Success closes the modal; a failure shows an
 * alert and leaves the typed name in place for another try.
 */
import { useState } from 'react';
import { Alerts } from '~/components/alerts';
import { PvManagerInput } from '~/components/PvManagerInput';
import { PvPageContent } from '~/components/PvPageContent';
import { useAttempt } from '~/core/hooks';
import { dismissModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { getErrorText } from '~/server/errorText';
import { setConversationName } from '~/server/messengerService';
import { useDoneButton } from '~/shell/useDoneButton';
import { gStyles } from '~/theme';
import { t } from '~/translations';

interface EditConversationNameProps extends Pick<ScreenProps, 'componentId' | 'setButtons'> {
  conversationId: string;
  /** The one that it has. */
  name?: string;
}

/** Gives a group a name; blanks alone take it away. */
const EditConversationNameScreen = (props: EditConversationNameProps) => {
  const { conversationId, componentId, setButtons } = props;
  // The prop is only the starting value; later changes to it don't overwrite what is being typed.
  const [name, setName] = useState(props.name ?? '');
  const { attempt, isBusy } = useAttempt();
  const save = async () => {
    try {
      await setConversationName(conversationId, name.trim());
      // Awaited inside the `try`, so that a failure to close is reported like a failure to save.
      return await dismissModal(componentId);
    } catch (error) {
      Alerts.alert(t('ERROR_OCCURED'), getErrorText(error));
    }
  };
  // Compared untrimmed: an empty input disables the button, but "  " passes and is saved as an
  // empty name, which is how a name is removed.
  useDoneButton(setButtons, () => void attempt(save), { disabled: name === '' || isBusy });
  return (
    <PvPageContent border style={gStyles.p16}>
      <PvManagerInput
        autoFocus
        multiline
        required
        label={t('SUJET')}
        placeholder={t('MESSENGER_CONVERSATION_NAME_PLACEHOLDER')}
        maxLength={64}
        value={name}
        onChangeText={setName}
      />
    </PvPageContent>
  );
};
export default EditConversationNameScreen;
