import { useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { PvFilePickerErrorManagement } from '~/core/files';
import { useIsOpen } from '~/core/hooks';
import { tryUntilDone } from '~/core/values';
import { isMedium, mostFiles, type PickedFile, type StoredEntry } from '~/server/attachments';
import { isUnsent, type Unsent } from '~/server/sendOnce';
import { t } from '~/translations';
import { Alerts } from '../alerts';
import { FilePicker } from '../FilePicker';
import {
  canSend,
  countFiles,
  type Draft,
  emptyDraft,
  giveBack,
  putBack,
  type Returned,
  takeApart,
  takeOut,
  type Writing,
} from './draft';
import { useLeftMessages } from './useLeftMessages';

/**
 * Gets the text, the stored files that were kept and the new ones, and sends them. What it rejects, or answers with an
 * `Unsent`, comes back into the input, and leaves it again if it turns out to be on the server.
 */
export type Submit = (text: string, files: StoredEntry[], newFiles: PickedFile[]) => unknown;

interface Drafts extends Writing {
  /** The message that is being edited. What was written before is there again after it. */
  edited?: Draft;
}

const getDraft = ({ edited, written }: Drafts) => edited ?? written;

/**
 * What fails after its writer has left is there again when they come back to the same `thread`, and to the same `kind`
 * where it takes several.
 */
export const useDraft = (onSubmit?: Submit, thread?: string | null, kind = '') => {
  const latestKind = useRef(kind);
  latestKind.current = kind;
  const [shown, setShown] = useState<Drafts>({ written: emptyDraft, returned: [] });
  /** A press may come before what was typed last is drawn. */
  const latest = useRef(shown);
  const replace = (changes: Partial<Drafts>) => {
    latest.current = { ...latest.current, ...changes };
    setShown(latest.current);
  };
  const change = (changes: Partial<Draft>) => {
    const draft = { ...getDraft(latest.current), ...changes };
    replace(latest.current.edited ? { edited: draft } : { written: draft });
  };
  const clear = () => replace(latest.current.edited ? { edited: undefined } : { written: emptyDraft });

  const isOpen = useIsOpen();

  /** Answers how it came back, if it did. */
  const send = async ({ text, files, newFiles }: Draft): Promise<Unsent | undefined> => {
    try {
      const answer = await onSubmit?.(text.trim(), files, newFiles);
      return isUnsent(answer) ? answer : undefined;
    } catch (error) {
      console.warn('A message was not sent', error);
      return false;
    }
  };

  /** Takes it out again once it is known to be on the server, unless the user has changed it. */
  const follow = (message: Returned) => {
    const stands = () => isOpen.current && takeApart(latest.current).standing.includes(message);
    return tryUntilDone(async () => {
      if (!message.search || !stands()) return true;
      const isFound = await message.search(stands);
      if (isFound) replace(takeOut(latest.current, message));
      return isFound;
    });
  };

  const leave = useLeftMessages(thread && `${thread} ${kind}`, (message) => {
    const { edited } = latest.current;
    if (!edited) return replace(putBack(latest.current, [{ message, number: 0 }]));
    // Both have the stored files of the same message.
    replace({ edited: canSend(edited, true) ? giveBack(message, { ...edited, files: [] }) : message });
  });

  const lastNumber = useRef(0);
  const submitWritten = async () => {
    const { written } = latest.current;
    const { standing, rest } = takeApart(latest.current);
    const number = ++lastNumber.current;
    // What may be there already is sent as the message that it was, so that it is recognised.
    const messages = standing.some(({ search }) => search)
      ? [...standing, ...(canSend(rest) ? [{ message: rest, number }] : [])]
      : [{ message: written, number }];
    replace({ written: emptyDraft, returned: [] });
    for (const [place, current] of messages.entries()) {
      const unsent = await send(current.message);
      if (unsent === undefined) continue;
      const others = messages.slice(place + 1).map((other) => ({ ...other })); // whoever followed them before has ended
      const back = [{ ...current, search: unsent || undefined }, ...others];
      if (!isOpen.current || latestKind.current !== kind) {
        for (const { message, search } of back) await leave(message, search);
        return;
      }
      replace(putBack(latest.current, back));
      for (const one of back) void follow(one);
      return;
    }
  };

  const submitEdited = async (sent: Draft) => {
    replace({ edited: undefined });
    const unsent = await send(sent);
    if (unsent === undefined) return;
    if (!isOpen.current || latest.current.edited) await leave(sent, unsent || undefined);
    else replace({ edited: sent });
  };

  const pickFiles = async () => {
    Keyboard.dismiss();
    try {
      const picked = [await FilePicker.showPicker({ multiple: true })].flat().filter(isMedium);
      const draft = getDraft(latest.current);
      if (countFiles(draft) + picked.length > mostFiles) Alerts.alert(t('FILE_ERROR'), t('FILE_ERROR_LEN'));
      else change({ newFiles: [...draft.newFiles, ...picked] });
    } catch (error) {
      PvFilePickerErrorManagement(error as Error);
    }
  };

  return {
    draft: getDraft(shown),
    /** With what isn't drawn yet. */
    read: () => getDraft(latest.current),
    change,
    /** Begins with the text of a message; its files follow by `change`. */
    edit: (text: string) => replace({ edited: { ...emptyDraft, text, textBefore: text } }),
    submit: () => (latest.current.edited ? submitEdited(latest.current.edited) : submitWritten()),
    pickFiles,
    clear,
  };
};
