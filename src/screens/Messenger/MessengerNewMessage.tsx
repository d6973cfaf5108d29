/*
 * Writes the first message of a conversation between a manager and chosen people. One form holds
 * the values, and `isGlobalMessage` decides whether the subject is asked for as well. On submit
 * the files are stored first, the message is sent with them, and then the form's screen gives way
 * to the new conversation. An error on the way stops the later steps, so the form stays open.
 */
import { useEffect, useState } from 'react';
import { useWatch } from 'react-hook-form';
import { View } from 'react-native';
import { useForm } from '~/components/Form';
import { FilesField } from '~/components/Form/FilesField';
import { PostForm } from '~/components/Form/PostForm';
import { PvCondoInput } from '~/components/PvCondoInput';
import { PvErrorBox } from '~/components/PvErrorBox';
import { PvScrollInput } from '~/components/PvScrollInput';
import { useCondo } from '~/core/buildings';
import { popScreen, pushScreen } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { fileListIsValid, storeFiles } from '~/server/attachments';
import {
  addMessageAsGestionnaire,
  createConversationFromManagerMessengerGlobal,
  findBegunConversations,
} from '~/server/messengerService';
import { Meteor } from '~/server/meteor';
import { createSender } from '~/server/sendOnce';
import { useFormButton } from '~/shell/useFormButton';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { MessageSubject } from './components/MessageSubject';
import { PvUserSelect } from './components/PvUserSelect';
import { findMissing, getStartValues, type MessageValues } from './newMessageRules';

interface MessengerNewMessageProps extends Pick<ScreenProps, 'componentId' | 'setButtons'> {
  /** A private message; otherwise one of the management, which has a type and a detail as requests do. */
  isGlobalMessage: boolean;
}

/**
 * Used twice: `PostForm` receives it for the submit, and the error box above the files shows the
 * same text while the form is filled in.
 */
const findObstacle = ({ files }: Pick<MessageValues, 'files'>) =>
  fileListIsValid(files) ? undefined : t('FILE_UPLOAD_ERROR_TEMP');

/** Answers the id of the conversation that the message starts. */
const send = async (values: MessageValues, sendOnce: ReturnType<typeof createSender<string>>) => {
  const { condoId, recipients, typeId, detail, message, files: picked } = values;
  // Checked before the upload, so that no files are stored for a message that can't be sent.
  if (!condoId) throw new Error('The message has no building');
  // The files go first because the letter carries what `storeFiles` answers; there is no message
  // yet, hence the null `msgId`.
  const files = await storeFiles('messenger', picked, { msgId: null, condoId });
  // Judged by the files actually stored: blanks alone are refused, while one file without text
  // will do.
  if (!message.trim() && files.length === 0) throw new Error('Nothing is left to send');
  // The sender is a participant too: "u9" writing to "u1" and "u2" gives "u1", "u2", "u9".
  const people = [...recipients.map(({ _id }) => _id), Meteor.userId ?? ''];
  const letter = { condoId, message, files };
  // A type makes it a message of the management, no type a private one. `look` passes on the same
  // distinction, so that it asks about conversations of the kind that `send` creates.
  const messageId = await sendOnce({
    choice: values,
    send: () =>
      typeId
        ? addMessageAsGestionnaire({ ...letter, destinataires: people, typeMessage: typeId, details: detail?.label })
        : createConversationFromManagerMessengerGlobal({ ...letter, users: people }),
    look: () => findBegunConversations(condoId, Boolean(typeId)),
  });
  // A missing id counts as a failure; otherwise the form would close and a conversation without an
  // id would be opened.
  if (!messageId) throw new Error('No conversation was created');
  return messageId;
};

/** Lets a manager write to people of a building. */
const MessengerNewMessage = ({ isGlobalMessage, componentId, setButtons }: MessengerNewMessageProps) => {
  const { id: condoId } = useCondo();
  const form = useForm<MessageValues>({
    defaultValues: getStartValues(condoId),
    validate: (values) => findMissing(values, isGlobalMessage),
  });
  const [homeId, recipients, message, files] = useWatch({
    control: form.control,
    name: ['condoId', 'recipients', 'message', 'files'],
  });
  useFormButton(setButtons, form);
  // Follows the selected building. If the form already holds it, nothing is reset; if not, the
  // recipients are emptied, since they were chosen for the former one. Validation comes with the
  // last `setValue`, when all three fields have their new values.
  useEffect(() => {
    if (condoId === form.getValues('condoId')) return;
    form.setValue('condoId', condoId);
    form.setValue('typeId', null); // until it is known whether this building offers it too
    form.setValue('recipients', [], { shouldValidate: true });
  }, [condoId, form]);

  // Passed as an initializer, so React creates the sender once and later attempts from this screen
  // go through the same one.
  const [sendOnce] = useState(createSender<string>);
  // The form is popped before the conversation is pushed, so going back from the conversation
  // doesn't lead to a form already sent.
  const sendAndOpen = async (values: MessageValues) => {
    const messageId = await send(values, sendOnce);
    await popScreen(componentId);
    await pushScreen({
      screen: 'messenger.conversation',
      passProps: { messageId, condoId: values.condoId, isPrivate: isGlobalMessage },
    });
  };
  // People can't be picked before there is a building. `FilesField` hides its own error because
  // the box above it already shows one.
  return (
    <PostForm form={form} onData={sendAndOpen} findObstacle={findObstacle}>
      <View>
        <View style={gStyles.border.bottom}>
          <PvCondoInput
            required
            module="messenger"
            right={['writeAllMsgEnterprise', 'seeAllMsgEnterprise']}
            selectedCondo={homeId}
          />
        </View>
        <PvUserSelect
          required
          type="messenger-manager"
          label={t('DESTINATAIRES')}
          condoId={homeId}
          disabled={!homeId}
          selected={recipients}
          onChange={(people) => form.setValue('recipients', people, { shouldValidate: true })}
        />
        {!isGlobalMessage && <MessageSubject form={form} />}
      </View>
      <PvScrollInput
        multiline
        required
        label={t('MESSAGE')}
        placeholder={t('WRITE_A_MESSAGE')}
        value={message}
        onChangeText={(text) => form.setValue('message', text, { shouldValidate: true })}
      />
      <View>
        <PvErrorBox text={findObstacle({ files })} />
        <FilesField hidesError config={{ name: 'files' }} section="messenger" />
      </View>
    </PostForm>
  );
};
export default MessengerNewMessage;
