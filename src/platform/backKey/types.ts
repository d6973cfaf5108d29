export interface Screens {
  /** How often there is something to close. */
  getDepth(): number;
  goBack(): void;
}
