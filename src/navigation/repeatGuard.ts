/** How long a screen that was just opened can't be opened again: the second half of a double tap. */
const pauseAfterOpening = 100;

const inProgress = new Set<string>();

/** Runs the operation unless one with the same key is under way; a refused or failed one can be asked for again. */
export const onlyOnce = async (key: string, operation: () => Promise<boolean>, isOpening = false) => {
  if (inProgress.has(key)) return false;
  inProgress.add(key);
  let isDone = false;
  try {
    isDone = await operation();
    return isDone;
  } finally {
    if (isDone && isOpening) setTimeout(() => inProgress.delete(key), pauseAfterOpening);
    else inProgress.delete(key);
  }
};

export const allowAll = () => inProgress.clear();
