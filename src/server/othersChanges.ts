import { mergeRecord } from '~/core/values/merge';
import { isGone } from './errorText';
import { inTime } from './sendOnce';

/** In milliseconds: a server that doesn't answer shall not keep the user waiting for this as well as for the saving. */
const patience = 4000;

/** The record as the server has it now, or nothing if it can't be read. Rejects when the server says that it is gone. */
export const readNow = <Stored>(read: () => Promise<Stored>) =>
  inTime(read(), patience).catch((error) => {
    if (isGone(error)) throw error;
    return undefined;
  });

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
  const stored = await readNow(read);
  return stored ? mergeRecord(opened, edited, toValues(stored), together) : edited;
};
