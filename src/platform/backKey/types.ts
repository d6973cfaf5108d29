export interface Screens {
  /** How often there is something to close. */
  getDepth(): number;
  /** Answers whether there was something to close. */
  goBack(): boolean;
}
