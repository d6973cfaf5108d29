interface StickyHeight {
  /** The height of the whole header. */
  height: number;
  /** How much of it comes back while the list is scrolled back far from its top. */
  step: number;
}

/** Where a collapsing header is: moved up by as much as the list is scrolled beyond `start`, by `extent` at most. */
export interface HeaderState {
  extent: number;
  start: number;
  /** Where the header last began to come or to go. */
  anchor: number;
  offset: number;
  isForwards: boolean;
  /** The list is so near its top that the whole header shows. */
  isNearTop: boolean;
}

export const openHeader = ({ height, step }: StickyHeight): HeaderState => ({
  extent: height,
  start: 0,
  anchor: 0,
  offset: 0,
  isForwards: true,
  isNearTop: height !== step,
});

/** The header leaves while the list is scrolled on, and comes back as soon as it is scrolled back. */
export const followScroll = (state: HeaderState, scrolled: number, { height, step }: StickyHeight): HeaderState => {
  const extent = scrolled <= height - step ? height : step;
  const isNearTop = extent !== step;
  const isForwards = scrolled > state.offset;
  const offset = Math.max(scrolled, 0);
  const next = { ...state, offset, isForwards, isNearTop };
  if (!isForwards && isNearTop !== state.isNearTop) return { ...next, extent, anchor: 0, start: 0 };
  if (isForwards === state.isForwards) return next;
  if (!isForwards && offset - state.anchor > extent) {
    return { ...next, extent, anchor: offset, start: offset - extent };
  }
  if (isForwards && state.anchor - offset > extent) return { ...next, extent, anchor: offset, start: offset };
  return next;
};

/** By how much the header is moved up. */
export const shiftOf = ({ offset, start, extent }: HeaderState) => Math.min(Math.max(offset - start, 0), extent);
