import { isDeepStrictEqual } from 'node:util';
import type { Row } from '../building/building.mts';

/** Documents by the client collection that they belong to. */
export type Documents = Record<string, readonly Row[]>;
type Fields = Record<string, unknown>;
interface Published {
  collection: string;
  document: Row;
}

/**
 * What one device holds. Several subscriptions may publish the same document: the device has their fields together, and
 * is only told what differs from what it has.
 */
export class SentDocuments {
  readonly #published = new Map<string, Map<string, Published>>();
  readonly #sent = new Map<string, Fields>();

  /** Replaces what a subscription publishes, and gives the messages that the device needs for it. */
  publish(subscription: string, documents: Documents): object[] {
    const before = this.#published.get(subscription) ?? new Map<string, Published>();
    const after = new Map<string, Published>();
    for (const [collection, list] of Object.entries(documents)) {
      for (const document of list) after.set(`${collection} ${document._id}`, { collection, document });
    }
    this.#published.set(subscription, after);
    const messages: (object | undefined)[] = [];
    for (const [key, published] of before) {
      if (!after.has(key)) messages.push(this.#difference(key, published));
    }
    for (const [key, published] of after) {
      if (before.get(key)?.document !== published.document) messages.push(this.#difference(key, published));
    }
    return messages.filter((message) => message !== undefined);
  }

  #difference(key: string, { collection, document: { _id: id } }: Published) {
    const documents = [...this.#published.values()].flatMap((published) => published.get(key)?.document ?? []);
    const before = this.#sent.get(key);
    if (documents.length === 0) {
      this.#sent.delete(key);
      return { msg: 'removed', collection, id };
    }
    const fields: Fields = {};
    for (const [name, value] of documents.flatMap(Object.entries)) {
      if (name !== '_id' && value !== undefined && !(name in fields)) fields[name] = value;
    }
    this.#sent.set(key, fields);
    if (!before) return { msg: 'added', collection, id, fields };

    const changed = Object.entries(fields).filter(([name, value]) => !isDeepStrictEqual(value, before[name]));
    const cleared = Object.keys(before).filter((name) => !(name in fields));
    if (changed.length === 0 && cleared.length === 0) return;
    return {
      msg: 'changed',
      collection,
      id,
      ...(changed.length > 0 && { fields: Object.fromEntries(changed) }),
      ...(cleared.length > 0 && { cleared }),
    };
  }
}
