import type { FileEntry } from '~/components/FileTile';
import type { AttachmentReference } from '~/server/attachments';
import type { UserDocument } from '~/server/meteor/documents';
import { t } from '~/translations';
import { rolePrefix } from './recipientOptions';
import type { CustomShareGroup, ShareData, ShareGroup } from './shareData';

export interface GroupMessage {
  message: string;
  files: FileEntry[];
}

/** People chosen one by one, with a message of their own. */
export interface OtherPeopleGroup {
  people: UserDocument[];
  msg: string;
  files?: FileEntry[];
}

/** Who is to be told, and what. */
export interface Recipients {
  /** Which groups are ticked, by their codes, in the order of the first tick. */
  listToSend: Readonly<Record<string, boolean>>;
  /** What has been written for groups, ticked or not. */
  listMessages: Readonly<Record<string, GroupMessage>>;
  otherPeople: readonly OtherPeopleGroup[];
}

export const noRecipients: Recipients = { listToSend: { intern: true }, listMessages: {}, otherPeople: [] };

export const hasRecipients = ({ listToSend, otherPeople }: Recipients) =>
  otherPeople.length > 0 || Object.values(listToSend).some(Boolean);

type StoreFiles = (files: FileEntry[]) => Promise<AttachmentReference[]>;

/** Files without a word are announced as such. */
const getComment = ({ message, files }: GroupMessage) => message || (files.length > 0 ? t('ATTACHMENT') : '');

/**
 * What the server is told of them. Messages of unticked groups go along as such. A validation is always told to the one
 * who has reported the incident.
 */
export const readShare = async (
  { listToSend, listMessages, otherPeople }: Recipients,
  action: string | undefined,
  storeFiles: StoreFiles,
): Promise<ShareData> => {
  const readGroup = async (code: string, state = listToSend[code] === true): Promise<ShareGroup> => {
    const written = listMessages[code];
    if (!written) return { state, comment: '', files: [] };
    return { state, comment: getComment(written), files: await storeFiles(written.files) };
  };
  const readPeople = async ({ people, msg, files = [] }: OtherPeopleGroup): Promise<CustomShareGroup> => ({
    users: people.map(({ _id }) => _id),
    state: people.length > 0,
    comment: msg,
    files: await storeFiles(files),
  });

  const share: ShareData = {
    intern: await readGroup('intern'),
    declarer: await readGroup('declarer', action === 'validation' || undefined),
    all: await readGroup('all'),
    custom: await Promise.all(otherPeople.map(readPeople)),
  };
  for (const code of Object.keys(listToSend)) {
    if (!code.startsWith(rolePrefix) || !listToSend[code]) continue;
    share[code.slice(rolePrefix.length)] = await readGroup(code);
  }
  return share;
};

/** Several messages, from the newest, as the one that the group reads. */
export const joinMessages = (messages: readonly GroupMessage[]): GroupMessage => {
  const inOrder = [...messages].reverse();
  return {
    message: inOrder.map(({ message }) => message).join(' '),
    files: inOrder.flatMap(({ files }) => files),
  };
};
