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
