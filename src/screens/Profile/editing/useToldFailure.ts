import { useState } from 'react';

/** Runs what a form sends, and keeps the text that tells why it failed until the next attempt. */
export const useToldFailure = (read: (error: unknown) => string) => {
  const [error, setError] = useState<string>();
  const attempt = async (send: () => Promise<unknown>) => {
    setError(undefined);
    try {
      await send();
    } catch (failure) {
      setError(read(failure));
      throw failure; // the form can then be sent again
    }
  };
  return { error, attempt };
};
