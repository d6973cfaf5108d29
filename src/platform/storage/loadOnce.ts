/** Shares one load between all callers; after a failure the next call tries again. */
export const loadOnce = <Result>(load: () => Promise<Result>) => {
  let loading: Promise<Result> | undefined;
  return () => {
    loading ??= load().catch((error) => {
      loading = undefined;
      throw error;
    });
    return loading;
  };
};
