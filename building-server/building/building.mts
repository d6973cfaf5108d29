export interface Row {
  readonly _id: string;
}

/** Makes something for each building when it is first asked for, such as posts that bring their comments and views. */
export const once = <T,>(make: (building: Building) => T) => {
  const made = new WeakMap<Building, T>();
  return (building: Building): T => {
    if (!made.has(building)) made.set(building, make(building));
    return made.get(building) as T;
  };
};

/** A kind of things in the building. Its fixtures, those that are there from the start, are made when first asked for. */
export interface Table<R extends Row> {
  fixtures(building: Building): R[];
  /** Adds fixtures to those of another file, as a feature does with the comments under its posts, or their pictures. */
  bring(more: (building: Building) => R[]): void;
}
export const table = <R extends Row>(fixtures: (building: Building) => R[] = () => []): Table<R> => {
  const sources = [fixtures];
  return {
    fixtures: once((building) => sources.flatMap((source) => source(building))),
    bring: (more) => void sources.push(more),
  };
};

interface Change<R extends Row> {
  before?: R;
  after?: R;
}
type Listener = (change: Change<Row>) => void;

const freeze = (value: unknown) => {
  if (typeof value !== 'object' || value === null || Object.isFrozen(value) || ArrayBuffer.isView(value)) return;
  Object.freeze(value);
  for (const member of Object.values(value)) freeze(member);
};

/**
 * Everything that the servers know, in memory. Rows are never changed in place but replaced, so that every change is
 * told to those who watch.
 */
export class Building {
  /** The label of the region in the servers' names; the main region has none. */
  readonly region: string;
  readonly #port: number;
  readonly #tables = new Map<object, Map<string, Row>>();
  readonly #listeners = new Map<object, Set<Listener>>();
  #tablesRead: Set<Table<Row>> | undefined;

  constructor(region = '', port = 8080) {
    this.region = region;
    this.#port = port;
  }

  /** Where one of its servers is reached, such as `api` or `files`. */
  addressOf(server: string) {
    const host = [server, this.region, 'localhost'].filter(Boolean).join('.');
    return `http://${host}:${this.#port}`;
  }

  list<R extends Row>(table: Table<R>): R[] {
    return [...this.#rows(table).values()];
  }

  get<R extends Row>(table: Table<R>, id: string | null | undefined): R | undefined {
    return this.#rows(table).get(id ?? '');
  }

  find<R extends Row>(table: Table<R>, matches: (row: R) => unknown): R | undefined {
    return this.list(table).find(matches);
  }

  /** Adds a row, or replaces the one that has its id. */
  put<R extends Row>(table: Table<R>, row: R): R {
    const before = this.get(table, row._id);
    freeze(row);
    this.#rows(table).set(row._id, row);
    this.#tell(table, { before, after: row });
    return row;
  }

  update<R extends Row>(table: Table<R>, id: string, changes: Partial<R>): R | undefined {
    const row = this.get(table, id);
    return row && this.put(table, { ...row, ...changes });
  }

  remove<R extends Row>(table: Table<R>, id: string): void {
    const before = this.get(table, id);
    if (this.#rows(table).delete(id)) this.#tell(table, { before });
  }

  /** Tells the listener each change of the table, until the returned function is called. */
  watch<R extends Row>(table: Table<R>, listener: (change: Change<R>) => void): () => void {
    const listeners = this.#listeners.get(table) ?? new Set();
    this.#listeners.set(table, listeners.add(listener as Listener));
    return () => listeners.delete(listener as Listener);
  }

  /** What `read` finds now; `onChange` is called when a table that it read has changed, until `stop`. */
  follow<T>(read: () => T, onChange: () => void): { found: T; stop: () => void } {
    const tables = new Set<Table<Row>>();
    this.#tablesRead = tables;
    try {
      const found = read();
      const stops = [...tables].map((table) => this.watch(table, onChange));
      return {
        found,
        stop: () => {
          for (const stop of stops) stop();
        },
      };
    } finally {
      this.#tablesRead = undefined;
    }
  }

  #rows<R extends Row>(table: Table<R>): Map<string, R> {
    this.#tablesRead?.add(table);
    let rows = this.#tables.get(table) as Map<string, R> | undefined;
    if (!rows) {
      const fixtures = table.fixtures(this);
      freeze(fixtures);
      rows = new Map(fixtures.map((row) => [row._id, row]));
      this.#tables.set(table, rows);
    }
    return rows;
  }

  #tell<R extends Row>(table: Table<R>, change: Change<R>) {
    for (const listener of this.#listeners.get(table) ?? []) listener(change);
  }
}
