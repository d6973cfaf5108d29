import { useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { PvFilePickerErrorManagement } from '~/core/files';
import { isMedium, mostFiles, type PickedFile, type StoredEntry } from '~/server/attachments';
import { t } from '~/translations';
import { Alerts } from '../alerts';
import { FilePicker } from '../FilePicker';
import { countFiles, type Draft, emptyDraft, giveBack } from './draft';

/**
 * Gets the text, the stored files that were kept and the new ones, and sends them. What it rejects, or answers with
 * false, comes back into the input.
 */
export type Submit = (text: string, files: StoredEntry[], newFiles: PickedFile[]) => unknown;

export const useDraft = (onSubmit?: Submit) => {
  const [draft, setDraft] = useState(emptyDraft);
  const latest = useRef(draft);
  latest.current = draft;
  const change = (changes: Partial<Draft>) => setDraft((before) => ({ ...before, ...changes }));

  const submit = async () => {
    const sent = latest.current;
    setDraft(emptyDraft);
    try {
      if ((await onSubmit?.(sent.text.trim(), sent.files, sent.newFiles)) !== false) return;
    } catch (error) {
      console.warn('A message was not sent', error);
    }
    setDraft((since) => giveBack(sent, since));
  };

  const pickFiles = async () => {
    Keyboard.dismiss();
    try {
      const picked = [await FilePicker.showPicker({ multiple: true })].flat().filter(isMedium);
      const { newFiles } = latest.current;
      if (countFiles(latest.current) + picked.length > mostFiles) Alerts.alert(t('FILE_ERROR'), t('FILE_ERROR_LEN'));
      else change({ newFiles: [...newFiles, ...picked] });
    } catch (error) {
      PvFilePickerErrorManagement(error as Error);
    }
  };
  return { draft, change, submit, pickFiles, clear: () => setDraft(emptyDraft) };
};
