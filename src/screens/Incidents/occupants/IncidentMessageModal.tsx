/*
 * Lets an occupant write the first message about an incident and then moves on to the conversation
 * it began. Picked files are stored first, then the message is sent through a sender that can look
 * for a conversation already begun when the answer is lost. Only with the conversation's id does
 * the page change.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Cmp, useForm } from '~/components/Form';
import { FilesField } from '~/components/Form/FilesField';
import { PostForm } from '~/components/Form/PostForm';
import { dismissModal, pushScreen } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { type PickedFile, storeFiles } from '~/server/attachments';
import { findBegunConversations } from '~/server/messengerService';
import { createSender } from '~/server/sendOnce';
import { useFormButton } from '~/shell/useFormButton';
import { wx } from '~/theme';
import { t } from '~/translations';
import type { Incident } from '../incident';
import { incidentService, type MessageToManagers } from '../incidentService';

interface IncidentMessageProps extends Pick<ScreenProps, 'componentId' | 'setButtons'> {
  incident: Incident;
}

interface Letter {
  message: string;
  files: PickedFile[];
}

/** Writes the first message to the managers about an incident, which begins a conversation with them. */
const IncidentMessageModal = ({ incident, componentId, setButtons }: IncidentMessageProps) => {
  const { _id: incidentId, condoId = '', info = {} } = incident;
  const form = useForm<Letter>({
    defaultValues: { message: '', files: [] },
    // Either part is enough: a single file without words passes, while an empty letter gets an
    // error for the form as a whole, as neither field is wrong by itself.
    validate: ({ message, files }) => (message || files.length > 0 ? {} : { root: 'REQUIRED' }),
  });
  useFormButton(setButtons, form, { value: t('INCIDENT_VALIDATE') });

  // The function itself is handed to `useState`, which calls it once on mounting. The same sender
  // thus serves every attempt from this modal; a new one on each render would forget the earlier
  // attempts.
  const [sendOnce] = useState(createSender<string | undefined>);
  const send = async (letter: Letter) => {
    const { message, files } = letter;
    // Built anew on every attempt, with the files stored again. That is why the letter as written,
    // and not this object, is given as the `choice` below.
    const written: MessageToManagers = {
      target: 'manager',
      condoId,
      details: info.type,
      urgent: info.priority,
      message,
      sujet: info.title,
      statut: 'Locataire',
      lot: 'nc',
      files: await storeFiles('messenger', files, { msgId: null, condoId }),
      incidentId,
    };
    const messageId = await sendOnce({
      choice: letter,
      // `written` is complete by now, so a file that can't be stored stops everything before a
      // message goes out.
      send: () => incidentService.ContactGestionnaireFromIncidents(written),
      look: () => findBegunConversations(condoId, true),
    });
    // Without an id there is nothing to open. Throwing here leaves the modal standing with the
    // letter in it.
    if (!messageId) throw new Error('No conversation has begun');
    // The conversation is opened before the modal goes, so if opening fails the modal is still
    // there.
    await pushScreen({ screen: 'messenger.conversation', passProps: { messageId, condoId } });
    await dismissModal(componentId);
  };

  return (
    <PostForm form={form} onData={send}>
      <Cmp.ManagerInput
        required
        multiline
        autoFocus
        numberOfLines={6}
        config={{ name: 'message' }}
        label={t('MESSAGE_HERE')}
        placeholder={t('MESSAGE_HERE')}
        textStyle={styles.message}
      />
      <FilesField config={{ name: 'files' }} section="messenger" />
    </PostForm>
  );
};
export default IncidentMessageModal;

// On phones, the lines of a field only say how far it grows.
const styles = StyleSheet.create({ message: { minHeight: wx(120) } });
