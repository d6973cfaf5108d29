import { useEffect, useState } from 'react';
import { usePvToast } from '~/components/PvToast';
import { type EnvironmentNotes, fetchNotes, type Platform, saveNote } from './environmentNotes';

export const useEnvironmentNotes = () => {
  const toast = usePvToast();
  const [notes, setNotes] = useState<Record<string, EnvironmentNotes | undefined>>({});
  const [isBusy, setIsBusy] = useState(true);

  /** Without the notes the environments can still be chosen. */
  const attempt = async (request: () => Promise<void>) => {
    setIsBusy(true);
    await request().catch((error) => console.warn('The notes are out of reach', error));
    setIsBusy(false);
  };
  useEffect(() => void attempt(async () => setNotes(await fetchNotes())), []);

  const save = (environment: string, text: string, platform?: Platform) =>
    attempt(async () => {
      const isSaved = await saveNote(environment, text, platform);
      toast?.current?.show(
        isSaved
          ? { type: 'success', text: 'Changes successfully saved' }
          : { type: 'error', text: 'Oops, something went wrong' },
      );
      const change = platform ? { [platform]: text } : { mobile: text, web: text };
      if (isSaved) setNotes((current) => ({ ...current, [environment]: { ...current[environment], ...change } }));
    });
  return { notes, isBusy, save };
};
