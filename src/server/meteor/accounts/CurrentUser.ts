import { distinctUntilChanged, map, merge, type Observable, startWith } from 'rxjs';
import type { Collections } from '../collections/Collections';
import type { ResidentDocument, UserDocument } from '../documents';
import type { MeteorStore, MeteorUser } from '../types';

const nobody: MeteorUser = {};

/** Whether the server has told all that the application needs of a user. */
export const isComplete = ({ profile, pending, condos }: MeteorUser) =>
  profile !== undefined && (pending === true || Boolean(condos?.length));

/** The logged user, put together from several documents; the same object as long as none of them changes. */
export class CurrentUser {
  /** What the server told at login, for users whose document lacks it. */
  known?: { lastCondoId?: string | null };
  readonly changes: Observable<MeteorUser>;
  #user = nobody;
  #parts: unknown[] = [];
  readonly #store: MeteorStore;
  readonly #collections: Collections;

  constructor(store: MeteorStore, collections: Collections, sessionChanges: Observable<unknown>) {
    this.#store = store;
    this.#collections = collections;
    const documentChanges = ['users', 'residents'].map((name) => collections.get(name).changes);
    this.changes = merge(sessionChanges, ...documentChanges).pipe(
      startWith(undefined),
      map(() => this.read()),
      distinctUntilChanged(),
    );
  }

  get id() {
    return this.#store.getState().meteor.session.id;
  }

  read(): MeteorUser {
    const { id } = this;
    if (!id) return nobody;
    const document = this.#collections.get('users').findOne(id) as UserDocument | undefined;
    const resident = this.#collections.get('residents').findOne({ userId: id }) as ResidentDocument | undefined;
    const lastCondoId = this.#findLastCondo(document);
    const parts = [document, resident, lastCondoId];
    if (parts.some((part, index) => part !== this.#parts[index])) {
      this.#parts = parts;
      this.#user = { ...document, resident, lastCondoId };
    }
    return this.#user;
  }

  /** Null in the document is a choice of the user's: all buildings. */
  #findLastCondo({ lastCondoId, condos }: Partial<UserDocument> = {}) {
    return lastCondoId !== undefined ? lastCondoId : (this.known?.lastCondoId ?? condos?.[0] ?? null);
  }
}
