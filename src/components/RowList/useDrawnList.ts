import { type Ref, useImperativeHandle, useRef, useState } from 'react';

export interface RowListHandle {
  scrollToTop(): void;
  /** By the row's key. A row that has yet to come, such as a comment just sent, is waited for a while. */
  scrollToRow(key: string, isAnimated?: boolean): void;
}

/** For a component that draws a `RowList` only once it has rows: the handle reaches the one that is there. */
export const useDrawnList = (ref?: Ref<RowListHandle>) => {
  const drawn = useRef<RowListHandle>(null);
  const [handle] = useState<RowListHandle>(() => ({
    scrollToTop: () => drawn.current?.scrollToTop(),
    scrollToRow: (key, isAnimated) => drawn.current?.scrollToRow(key, isAnimated),
  }));
  useImperativeHandle(ref, () => handle, [handle]);
  return { drawn, handle };
};
