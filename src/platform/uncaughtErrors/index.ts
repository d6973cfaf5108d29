/** Takes over the errors that nothing catches. Those of drawing components don't come here: a boundary has to. */
export const handleUncaughtErrors = (handle: (error: unknown, isFatal: boolean) => void) =>
  ErrorUtils.setGlobalHandler((error, isFatal) => handle(error, isFatal === true));
