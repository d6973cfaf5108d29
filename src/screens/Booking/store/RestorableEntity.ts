type DataByCondo<Data> = Partial<Record<string, Data>>;

/** Where a domain can keep its data beyond the run. */
interface DataStore {
  get(key: string): unknown;
  set(key: string, data: unknown): void;
}

/** One kind of things that the store knows, by building. */
export class RestorableEntity<Data> {
  readonly #key: string;
  readonly #onUpdate?: (key: string) => void;
  readonly #dataStore?: DataStore;
  #data: DataByCondo<Data>;
  /** Another one for each user. */
  #visit = {};

  constructor(key: string, onUpdate?: (key: string) => void, dataStore?: DataStore) {
    this.#key = key;
    this.#onUpdate = onUpdate;
    this.#dataStore = dataStore;
    this.#data = (dataStore?.get(key) as DataByCondo<Data> | undefined) ?? {};
  }

  get data(): Readonly<DataByCondo<Data>> {
    return this.#data;
  }

  /** Takes over what is new of some buildings. The records themselves are never changed, so nothing is copied. */
  store(partial: DataByCondo<Data>) {
    return this.#replace({ ...this.#data, ...partial });
  }

  /** The user leaves. */
  forget() {
    this.#visit = {};
    this.#replace({});
  }

  /** What the servers answer to one user is nothing to the next. */
  protected async ask<Answer>(request: Promise<Answer>) {
    const visit = this.#visit;
    const answer = await request;
    if (visit !== this.#visit) throw new Error('Whoever asked has signed out');
    return answer;
  }

  #replace(data: DataByCondo<Data>) {
    this.#data = data;
    this.#dataStore?.set(this.#key, data);
    this.#onUpdate?.(this.#key);
    return data;
  }
}
