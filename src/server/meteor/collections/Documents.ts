import type { DocumentMessage } from '../connection/messages';
import type { UntypedDocument as Document } from '../types';
import { isEqual } from './values';
import { withoutNulls } from './withoutNulls';

/** The documents of one collection by id. */
export type Documents = Record<string, Document>;

export interface Change {
  before: Documents;
  after: Documents;
  ids: ReadonlySet<string>;
}

/** Members for which null is an answer of its own; their types say `| null`. */
const answers: Partial<Record<string, readonly string[]>> = {
  users: ['lastCondoId', 'profile'],
  emergencyContact: ['civility'],
  incidents: ['comment', 'interventionConsent', 'room', 'floor'],
};

/** Lists keep their places, which may mean something, but for these. */
const gaplessLists = ['attachments', 'history', 'contactReminder'];

/** The same object when nothing about it changed. */
const applyMessage = (document: Document | undefined, message: DocumentMessage): Document | undefined => {
  if (message.msg === 'removed') return undefined;
  const { id, fields: sent = {} } = message;
  const kept = answers[message.collection] ?? [];
  const fields = withoutNulls(sent, (name, isEntry) => (isEntry ? gaplessLists.includes(name) : !kept.includes(name)));
  const emptied = Object.keys(sent).filter((name) => !(name in fields));
  if (!document) return message.msg === 'added' ? { _id: id, ...fields } : undefined;
  const isSame = Object.entries(fields).every(([name, value]) => isEqual(document[name], value));
  const gone = [...emptied, ...((message.msg === 'changed' && message.cleared) || [])];
  const cleared = gone.filter((name) => name in document);
  if (isSame && cleared.length === 0) return document;
  const changed = { ...document, ...fields };
  for (const name of cleared) delete changed[name];
  return changed;
};

/** Documents on their way to the next state; what was there before stays as it is. */
export class Draft implements Change {
  readonly before: Documents;
  after: Documents;
  readonly ids = new Set<string>();

  constructor(before: Documents) {
    this.before = before;
    this.after = before;
  }

  apply(message: DocumentMessage) {
    this.set(message.id, applyMessage(this.after[message.id], message));
  }

  set(id: string, document?: Document) {
    if (document === this.after[id]) return;
    if (this.after === this.before) this.after = { ...this.before };
    if (document) this.after[id] = document;
    else delete this.after[id];
    this.ids.add(id);
  }
}
