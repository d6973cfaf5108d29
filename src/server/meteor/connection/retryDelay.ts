const shortest = 500;
const longest = 10_000;

/** Spread at random, so that after a restart of the server its devices don't all come at once. */
export const retryDelay = (failedAttempts: number, chance = Math.random()) =>
  Math.min(shortest * 2 ** failedAttempts, longest) * (0.5 + chance / 2);
