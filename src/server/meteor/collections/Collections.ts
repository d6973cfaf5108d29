import type { DocumentKeeper } from '../connection/Connection';
import type { DocumentMessage } from '../connection/messages';
import type { MeteorStore } from '../types';
import { type Documents, Draft } from './Documents';
import { LiveCollection } from './LiveCollection';
import { updateCollections } from './state';

const none: Documents = {};

/** Drafts by the name of their collection. */
class Drafts extends Map<string, Draft> {
  readonly #getDocuments: (name: string) => Documents;

  constructor(getDocuments: (name: string) => Documents) {
    super();
    this.#getDocuments = getDocuments;
  }

  of(name: string) {
    const draft = this.get(name) ?? new Draft(this.#getDocuments(name));
    this.set(name, draft);
    return draft;
  }
}

/** The client collections: what the server publishes, kept in the state store. */
export class Collections implements DocumentKeeper {
  readonly #collections = new Map<string, LiveCollection<unknown>>();
  /** What this session has published so far, while the store still holds the former session's documents too. */
  #published?: Drafts;
  readonly #store: MeteorStore;

  constructor(store: MeteorStore) {
    this.#store = store;
  }

  get(name: string) {
    const collection = this.#collections.get(name) ?? new LiveCollection(name, () => this.documents(name));
    this.#collections.set(name, collection);
    return collection;
  }

  documents(name: string) {
    return this.#held[name]?.items ?? none;
  }

  receive(messages: DocumentMessage[]) {
    const drafts = new Drafts((name) => this.documents(name));
    for (const message of messages) {
      drafts.of(message.collection).apply(message);
      this.#published?.of(message.collection).apply(message);
    }
    this.#publish(drafts);
  }

  beginSession() {
    this.#published = new Drafts(() => none);
  }

  settle() {
    const published = this.#published;
    this.#published = undefined;
    if (published) this.#replace((name) => published.of(name).after);
  }

  clear() {
    this.#replace(() => none);
  }

  get #held() {
    return this.#store.getState().meteor.collection;
  }

  /** Documents that stay the same stay the same objects, so nobody who watches them is woken. */
  #replace(getDocuments: (name: string) => Documents) {
    const drafts = new Drafts((name) => this.documents(name));
    for (const [name, { items }] of Object.entries(this.#held)) {
      const documents = getDocuments(name);
      for (const [id, held] of Object.entries(items)) {
        const document = documents[id];
        // What is held has every field of the new document, and perhaps some of before.
        const isSame = document && Object.keys(document).length === Object.keys(held).length;
        if (!isSame) drafts.of(name).set(id, document);
      }
    }
    this.#publish(drafts);
  }

  #publish(drafts: Drafts) {
    const changed = [...drafts].filter(([, { before, after }]) => before !== after);
    if (changed.length === 0) return;
    this.#store.dispatch(
      updateCollections(Object.fromEntries(changed.map(([name, { after }]) => [name, { items: after }]))),
    );
    for (const [name, draft] of changed) this.#collections.get(name)?.announce(draft);
  }
}
