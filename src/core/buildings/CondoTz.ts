/** The time zone in which the days and hours of a building are read. It follows the selected building. */
export class CondoTz {
  static readonly instance = new CondoTz();
  private condoTZ = 'Europe/Paris';

  /** A building without a zone keeps that of the building before it. */
  setTZ(zone?: string | null) {
    if (zone) this.condoTZ = zone;
  }
  getTZ() {
    return this.condoTZ;
  }
}
