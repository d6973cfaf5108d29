import { mergeRecord } from '~/core/values/merge';
import { isGone } from './errorText';
import { inTime } from './sendOnce';

interface Edit<Stored, Values> {
  /** What the form began with. */
  opened: Values;
  edited: Values;
  /** Asks the server for the record as it is now. */
  read: () => Promise<Stored | null | undefined>;
  toValues: (stored: Stored) => Values;
  /** Members that only make sense together. */
  together?: readonly (keyof Values)[];
}

/**
 * For a form that saves a record whole: what the user left as it was stays as others have changed it meanwhile. What
 * can't be read is saved as the form has it. Rejects with the refusal of a server that says it is gone.
 */
export const keepOthersChanges = async <Stored, Values extends object>(edit: Edit<Stored, Values>): Promise<Values> => {
  const { opened, edited, read, toValues, together } = edit;
  const stored = await inTime(read()).catch((error) => {
    if (isGone(error)) throw error;
  });
  return stored ? mergeRecord(opened, edited, toValues(stored), together) : edited;
};
