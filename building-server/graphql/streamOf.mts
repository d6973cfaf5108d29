/** What `start` sends, as a stream that ends at once when its reader leaves, also while it waits. */
export const streamOf = <T,>(start: (send: (value: T) => void) => () => void): AsyncIterableIterator<T> => {
  const ready: T[] = [];
  const readers: ((result: IteratorResult<T>) => void)[] = [];
  let isOver = false;
  const stop = start((value) => {
    const reader = readers.shift();
    if (reader) reader({ value, done: false });
    else ready.push(value);
  });
  const end = { value: undefined, done: true } as const;
  return {
    next: async () => {
      if (isOver) return end;
      const value = ready.shift();
      return value === undefined ? new Promise((resolve) => readers.push(resolve)) : { value, done: false };
    },
    return: async () => {
      isOver = true;
      stop();
      for (const reader of readers.splice(0)) reader(end);
      return end;
    },
    [Symbol.asyncIterator]() {
      return this;
    },
  };
};
