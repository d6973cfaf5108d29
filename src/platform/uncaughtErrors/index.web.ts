/**
 * React also reports errors from which it has recovered by drawing again, each as the cause of an error of its own with
 * this number; in development it has this text.
 */
const isRecovered = ({ message = '', cause }: Partial<Error>) =>
  cause !== undefined && /React (error #520|was able to recover)/.test(message);

export const handleUncaughtErrors = (handle: (error: unknown, isFatal: boolean) => void) =>
  window.addEventListener('error', ({ error }) => {
    // Without an error it is a remark of the browser, or comes from a foreign script.
    if (error && !isRecovered(error)) handle(error, true);
  });
