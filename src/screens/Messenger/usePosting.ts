import { useRef, useState } from 'react';
import { type AttachmentReference, type PickedFile, type StoredEntry, storeFiles } from '~/server/attachments';
import { tellUnsent } from '~/server/errorText';
import {
  addMessageCS,
  addMessageKeeper,
  createConversation,
  postMessage,
  postMessageToAdmin,
  readMessage,
  readThread,
  updateMessage,
} from '~/server/messengerService';
import { Meteor } from '~/server/meteor';
import { readNewest } from '~/server/pagedPublications';
import { createMessageSender, getUnsent } from '~/server/sendOnce';
import { t } from '~/translations';
import type { ConversationMessage } from './conversation';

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

/** Those of the user's conversations with these people that end with this text of theirs. */
const findStarted = async ({ condoId, participants }: NewConversation, message: string) => {
  const feed = { subscription: 'messenger-feed', condoId, pageSize: 15 };
  return (await readNewest('conversations', feed))
    .filter(({ lastMsgUserId, lastMsgString = '' }) => lastMsgUserId === Meteor.userId && lastMsgString === message)
    .filter((conversation) => participants.every((id) => conversation.participants?.includes(id)))
    .map(({ _id }) => _id);
};

/** Whether the user's message says just that. */
const says = (text: string, files: unknown[]) => (message: ConversationMessage) =>
  message.userId === Meteor.userId &&
  (message.text ?? '') === text &&
  (message.attachments?.length ?? 0) === files.length;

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
  /** While messages without a conversation are on their way: whether one of them may have started it unheard. */
  const starting = useRef<Promise<boolean>>(undefined);
  const [sendMessage] = useState(createMessageSender<unknown>);
  const [editOnce] = useState(createMessageSender<unknown>);
  const [startOnce] = useState(createMessageSender<string>);

  const begin = (started: string) => {
    latestId.current = started;
    onStarted(started);
  };

  const send = async (text: string, files: AttachmentReference[], choice: unknown) => {
    const id = latestId.current;
    if (id) {
      const isSame = says(text, files);
      return sendMessage({
        choice,
        send: () => (incidentId ? postMessageToAdmin : postMessage)(id, text, files),
        look: async () => (await readThread(id)).filter(isSame),
        known: () => Object.keys(Meteor.rawCollection('conversation-messages')),
      });
    }
    const started = await startOnce({
      choice,
      send: () => start(opening, text, files),
      look: () => findStarted(opening, text),
      onLate: begin,
    });
    begin(started);
  };

  const edit = (messageId: string, text: string, files: AttachmentReference[]) => {
    const isSame = says(text, files);
    return editOnce({
      choice: [messageId, text, files],
      send: () => updateMessage(messageId, text, files),
      look: async () => {
        const message = await readMessage(latestId.current ?? '', messageId);
        return message && isSame(message) ? [message] : [];
      },
      known: () => [],
    });
  };

  const post = async (text: string, files: (StoredEntry | PickedFile)[], editedId?: string) => {
    try {
      const { condoId } = opening;
      const references = await storeFiles('messenger', files, { condoId, userId: Meteor.userId });
      if (!text && references.length === 0) return false; // the user knows which files failed
      await (editedId ? edit(editedId, text, references) : send(text, references, [text, files]));
      return true;
    } catch (error) {
      tellUnsent(error, t('MSG_POST_ERROR_TEXT'));
      return getUnsent(error);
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
    // Until there is a conversation, each message waits for the one before, which may be starting it. If nobody knows
    // whether it has, a further one would start another.
    const isInDoubt = starting.current;
    const sending = (async () => !(await isInDoubt) && post(text, files))();
    const following = (async () => typeof (await sending) === 'function' || Boolean(await isInDoubt))();
    starting.current = following;
    void following.then(() => {
      if (starting.current === following) starting.current = undefined;
    });
    return sending;
  };
  return onReply;
};
