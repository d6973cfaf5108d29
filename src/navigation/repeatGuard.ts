/** How long a screen that was just opened can't be opened again, in milliseconds: the second half of a double tap. */
const pauseAfterOpening = 100;

const inProgress = new Set<string>();
/** By the clock: a busy phone ends a timer too late, and would ignore the next real tap. */
const openedAt = new Map<string, number>();

/** Runs the operation unless one with the same key is under way; a refused or failed one can be asked for again. */
export const onlyOnce = async (key: string, operation: () => Promise<boolean>, isOpening = false) => {
  const isPause = performance.now() - (openedAt.get(key) ?? Number.NEGATIVE_INFINITY) < pauseAfterOpening;
  if (isPause || inProgress.has(key)) return false;
  inProgress.add(key);
  try {
    const isDone = await operation();
    if (isDone && isOpening) openedAt.set(key, performance.now());
    else if (isDone) openedAt.clear(); // what was closed again is opened by another tap
    return isDone;
  } finally {
    inProgress.delete(key);
  }
};

export const allowAll = () => {
  inProgress.clear();
  openedAt.clear();
};
