/*
 * Turns the options allowed for a conversation into a header button and the contents of a sheet.
 * The caller decides which options there are; this only gives them labels and actions. The
 * returned `ref` has to reach the sheet, because the button opens it through that. Adding people
 * and renaming lead to modals, while blocking asks for confirmation first.
 */
import { useRef } from 'react';
import { Alerts } from '~/components/alerts';
import { showModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { setBlocked } from '~/server/contactService';
import { getErrorText, tellFailure } from '~/server/errorText';
import { inviteUserToConversation } from '~/server/messengerService';
import type { UserDocument } from '~/server/meteor/documents';
import { usePictureButtons } from '~/shell/usePictureButtons';
import { t } from '~/translations';
import type { Conversation } from './conversation';
import type { ConversationOption } from './conversationRules';

/** Until the confirmation has gone. */
const pause = 200;

/** Answers whether they are in, so that the choice stays when they aren't. */
const invite = async (conversationId: string, people: UserDocument[]) => {
  try {
    const ids = people.map(({ _id }) => _id);
    await inviteUserToConversation(conversationId, ids);
    return true;
  } catch (error) {
    // The error is shown here and not thrown on, so the picker gets a plain false.
    Alerts.alert(t('ERROR_OCCURED'), getErrorText(error));
    return false;
  }
};

const confirmBlocking = (userId: string | undefined, isBlocked: boolean) => {
  // `isBlocked` is the state wanted, not the present one. The key also starts the names of the
  // other texts: true leads to 'BLOCK_USER_CONFIRM' and 'BLOCK_USER_SUCCESS'.
  const key = isBlocked ? 'BLOCK_USER' : 'UNBLOCK_USER';
  const block = async () => {
    // The first of the others may be undefined in an empty list; confirming then does nothing.
    if (!userId) return;
    try {
      await setBlocked(userId, isBlocked);
      Alerts.alert(pause, t('SUCCESS'), t(`${key}_SUCCESS`));
    } catch (error) {
      tellFailure(error);
    }
  };
  // The promise can be dropped because `block` handles a failed request itself.
  Alerts.confirm(t('CONFIRM'), t(`${key}_CONFIRM`), () => void block());
};

interface Options extends Pick<ScreenProps, 'setButtons'> {
  conversation?: Conversation;
  /** Everybody but the user. */
  others: string[];
  /**
   * Their order is the order of the sheet.
   */
  options: ConversationOption[];
}

/** What can be done with a conversation: by a button of its own when that is only to add people, else from a sheet. */
export const useConversationOptions = ({ setButtons, conversation, others, options }: Options) => {
  const sheet = useRef<{ showSelector(): void }>(null);
  const { _id: conversationId = '', condoId, participants, name = '' } = conversation ?? {};

  const addPeople = () =>
    showModal({
      screen: 'modal.addPeople',
      title: t('LIST_PARTICIPANT'),
      passProps: {
        type: 'messenger',
        condoId,
        participants,
        doneText: t('SAVE'),
        requiredParticipant: true,
        // Returns the promise of `invite`, so the modal learns whether it worked.
        onDone: (people: UserDocument[]) => invite(conversationId, people),
      },
    });
  // Keyed by option, so a new kind of option needs an entry here as well.
  const actions = {
    add: { label: t('ADD_A_PARTICIPANT'), action: addPeople },
    rename: {
      label: t('MESSENGER_CONVERSATION_NAME'),
      action: () => showModal({ screen: 'messenger.editConversationName', passProps: { conversationId, name } }),
    },
    block: { label: t('BLOCK_USER'), action: () => confirmBlocking(others[0], true) },
    unblock: { label: t('UNBLOCK_USER'), action: () => confirmBlocking(others[0], false) },
  };

  // True for a request, for instance, which can't be renamed. An empty list is not this case: it
  // gives the other button, disabled.
  const onlyAdds = options.length === 1 && options[0] === 'add';
  usePictureButtons(setButtons, [
    onlyAdds
      ? { value: 'addOccupant', 'aria-label': t('ADD_A_PARTICIPANT'), onPress: addPeople }
      : {
          value: 'more',
          'aria-label': t('MORE_OPTIONS'),
          disabled: options.length === 0,
          // Does nothing while no sheet is attached to the ref.
          onPress: () => sheet.current?.showSelector(),
        },
  ]);
  // -1 when neither is offered, which the addition below turns into 0. With 'add' and 'block' it
  // is 1, and the sheet gets 2, so positions there count from one.
  const blocking = options.findIndex((option) => option === 'block' || option === 'unblock');
  return {
    ref: sheet,
    title: t('MORE_OPTIONS'),
    actions: options.map((option) => actions[option]),
    destructiveButtonIndex: blocking + 1,
  };
};
