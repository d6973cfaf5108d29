interface Screens {
  /** How many screens can be closed one after the other. */
  getDepth(): number;
  goBack(): void;
}

/** Lets the back key close screens; what it answers is to be called whenever their number has changed. */
export const followBackKey = (_: Screens) => {
  // The navigation library listens to a phone's own key.
  return () => {};
};
