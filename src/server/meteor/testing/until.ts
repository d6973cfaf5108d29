/** Waits until the condition holds, also under a fake clock. */
export const until = async (condition: () => unknown) => {
  while (!condition()) await new Promise((resolve) => setImmediate(resolve));
};
