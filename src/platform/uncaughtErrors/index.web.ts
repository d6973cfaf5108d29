export const handleUncaughtErrors = (handle: (error: unknown, isFatal: boolean) => void) =>
  window.addEventListener('error', ({ error }) => {
    // Without an error it is a remark of the browser, or comes from a foreign script.
    if (error) handle(error, true);
  });
