/** The traffic of one second, in characters: as a whole, and by collection or kind of message. */
export interface TrafficBucket {
  total: number;
  values: Record<string, number>;
}

const windowLength = 10;
const archiveLength = 3600;

const emptyBucket = (): TrafficBucket => ({ total: 0, values: {} });

export class MetricValues {
  #values = Array.from({ length: windowLength }, emptyBucket);
  #current = emptyBucket();
  #archive: TrafficBucket[] = [];

  /** The last ten seconds, oldest first. */
  get value() {
    return [...this.#values];
  }

  /** The last hour's seconds in which there was any traffic, newest first. */
  get allValues() {
    return [...this.#archive];
  }

  add(key: string, size: number) {
    this.#current.total += size;
    this.#current.values[key] = (this.#current.values[key] ?? 0) + size;
  }

  /** A second is over. */
  tick() {
    this.#values = [...this.#values.slice(1), this.#current];
    if (this.#current.total > 0) this.#archive = [this.#current, ...this.#archive].slice(0, archiveLength);
    this.#current = emptyBucket();
  }
}
