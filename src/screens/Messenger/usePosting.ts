import { useRef } from 'react';
import { Alerts } from '~/components/alerts';
import { type AttachmentReference, type PickedFile, type StoredEntry, storeFiles } from '~/server/attachments';
import { getErrorText } from '~/server/errorText';
import {
  addMessageCS,
  addMessageKeeper,
  createConversation,
  postMessage,
  postMessageToAdmin,
  updateMessage,
} from '~/server/messengerService';
import { Meteor } from '~/server/meteor';
import { t } from '~/translations';

interface NewConversation {
  condoId: string;
  /** Without the user. */
  participants: string[];
  target?: string;
}

const start = (
  { condoId, participants, target = '' }: NewConversation,
  message: string,
  files: AttachmentReference[],
) => {
  const people = [Meteor.userId ?? '', ...participants];
  if (target === 'Conseil Syndical') return addMessageCS({ target, condoId, message, files, otherMembers: people });
  if (target === 'Gardien') return addMessageKeeper({ target, condoId, message, files, otherMembers: people });
  if (target.toLowerCase() === 'occupant') return createConversation(condoId, people, message, files, target);
  throw new Error(`Nobody starts a conversation with "${target}" like this`);
};

interface Posting extends NewConversation {
  /** None while it is still to be started. */
  conversationId?: string;
  incidentId?: string;
  onStarted: (conversationId: string) => void;
  /** Asks whether an edited message that has nothing left is to be deleted. */
  askDeletion: (messageId: string) => void;
}

/** Sends what is written. Without a conversation the first message starts one. */
export const usePosting = ({ conversationId, incidentId, onStarted, askDeletion, ...opening }: Posting) => {
  const latestId = useRef(conversationId);
  const lastSent = useRef<Promise<unknown>>(Promise.resolve());

  const send = async (text: string, files: AttachmentReference[]) => {
    const id = latestId.current;
    if (id) return (incidentId ? postMessageToAdmin : postMessage)(id, text, files);
    const started = await start(opening, text, files);
    latestId.current = started;
    onStarted(started);
  };

  const post = async (text: string, files: (StoredEntry | PickedFile)[], editedId?: string) => {
    try {
      const { condoId } = opening;
      const references = await storeFiles('messenger', files, { condoId, userId: Meteor.userId });
      if (!text && references.length === 0) return false; // the user knows which files failed
      await (editedId ? updateMessage(editedId, text, references) : send(text, references));
      return true;
    } catch (error) {
      Alerts.alert(t('MSG_POST_ERROR_TITLE'), getErrorText(error, t('MSG_POST_ERROR_TEXT')));
      return false;
    }
  };

  /** Answers whether the message is on the server; else the thread gives it back. */
  const onReply = (text: string, kept: StoredEntry[], picked: PickedFile[], editedId?: string) => {
    const files = [...kept, ...picked];
    if (!text && files.length === 0) {
      if (editedId) askDeletion(editedId);
      return Boolean(editedId);
    }
    if (latestId.current) return post(text, files, editedId);
    // Until there is a conversation, each message waits for the one before, which may be starting it.
    const sent = lastSent.current.then(() => post(text, files));
    lastSent.current = sent;
    return sent;
  };
  return onReply;
};
