import type { PickedFile, StoredEntry } from '~/server/attachments';
import type { LateSearch } from '~/server/sendOnce';

/** What stands in the input. */
export interface Draft {
  text: string;
  /** Stored files of the message that is edited. */
  files: StoredEntry[];
  newFiles: PickedFile[];
  /** What an edited message had before. */
  textBefore: string;
  fileCountBefore: number;
}

export const emptyDraft: Draft = { text: '', files: [], newFiles: [], textBefore: '', fileCountBefore: 0 };

export const countFiles = ({ files, newFiles }: Draft) => files.length + newFiles.length;

/** Whether there is something to send, and something new about it. Some owners also take an edited message without any. */
export const canSend = (draft: Draft, takesEmptied = false) => {
  const text = draft.text.trim();
  const hasContent = text !== '' || countFiles(draft) > 0 || takesEmptied;
  const hasOtherFiles = draft.newFiles.length > 0 || draft.files.length !== draft.fileCountBefore;
  return hasContent && (text !== draft.textBefore.trim() || hasOtherFiles);
};

/** Gives back what was not sent, before what was written since. */
export const giveBack = (unsent: Draft, since: Draft): Draft => ({
  ...unsent,
  text: [unsent.text, since.text].filter(Boolean).join('\n'),
  files: [...unsent.files, ...since.files],
  newFiles: [...unsent.newFiles, ...since.newFiles],
});

/** A message that came back. */
export interface Returned {
  message: Draft;
  /** Grows with each press, since the messages may come back in another order. */
  number: number;
  /** Where the server may have it all the same. */
  search?: LateSearch;
}

export interface Writing {
  written: Draft;
  /** All that came back into `written`, in its order. The user may have changed it since. */
  returned: readonly Returned[];
}

const takeAway = ({ text, newFiles }: Draft, draft: Draft): Draft | undefined => {
  const isThere = !text || draft.text === text || draft.text.startsWith(`${text}\n`);
  if (!isThere || !newFiles.every((file) => draft.newFiles.includes(file))) return undefined;
  return {
    ...draft,
    text: text ? draft.text.slice(text.length + 1) : draft.text,
    newFiles: draft.newFiles.filter((file) => !newFiles.includes(file)),
  };
};

/** Tells what came back and still stands as it did from what the user has made of the rest. */
export const takeApart = ({ written, returned }: Writing) => {
  let rest = written;
  const standing = returned.filter(({ message }) => {
    const below = takeAway(message, rest);
    rest = below ?? rest;
    return below;
  });
  return { standing, rest };
};

const compose = (returned: readonly Returned[], rest: Draft): Writing => ({
  returned,
  written: returned.reduceRight((since, { message }) => giveBack(message, since), rest),
});

export const putBack = (writing: Writing, messages: readonly Returned[]) => {
  const { standing, rest } = takeApart(writing);
  return compose(
    [...standing, ...messages].sort((one, other) => one.number - other.number),
    rest,
  );
};

/** Takes one out that still stands there. */
export const takeOut = (writing: Writing, message: Returned) => {
  const { standing, rest } = takeApart(writing);
  return compose(
    standing.filter((other) => other !== message),
    rest,
  );
};
