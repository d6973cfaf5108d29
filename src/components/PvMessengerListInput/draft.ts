import type { PickedFile, StoredEntry } from '~/server/attachments';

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
