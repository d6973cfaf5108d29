import { BehaviorSubject, type Subscription } from 'rxjs';
import { Condo, type CondoId } from '~/core/buildings';
import { GetUniqLinkByCondoDocument } from '~/graphql/generated/links';
import { ApolloClient } from '~/server/graphql';
import { toMenuEntry, type UniqueLinkEntry, type UniqueLinkRecord } from './uniqueLinkEntry';

/** Nothing when the server is out of reach; what it answers beside errors counts. */
const query = async (condoId: string): Promise<UniqueLinkRecord[] | undefined> => {
  const { data } = await ApolloClient.Client.query({
    query: GetUniqLinkByCondoDocument,
    variables: { condoId, consumer: 'mobile' },
    errorPolicy: 'ignore',
  });
  return data && (data.query ?? []);
};

/** Keeps the partner links of the selected building, as records and as entries of the menus. */
class MenuServiceClass {
  readonly entries = new BehaviorSubject<UniqueLinkEntry[]>([]);
  #links: UniqueLinkRecord[] = [];
  /** The building that was asked for last, and the one whose links are published. */
  #condoId: CondoId;
  #owner: CondoId;
  #condos: Subscription | undefined;

  init() {
    this.#condos?.unsubscribe();
    this.#condoId = undefined;
    this.#condos = Condo.watch().subscribe(({ id }) => {
      if (id !== this.#condoId) this.#load(id);
    });
  }

  unload() {
    this.#condos?.unsubscribe();
    this.#condoId = undefined;
    this.#publish(undefined, []);
  }

  watch() {
    return this.entries.asObservable();
  }

  getRecord(id: string | undefined): Partial<UniqueLinkRecord> {
    return this.#links.find((link) => link._id === id) ?? {};
  }

  /** The record of a link, asked for when none of that building is held yet. */
  async getUniqueLinkData(condoId: CondoId, id: string | undefined): Promise<Partial<UniqueLinkRecord>> {
    if (this.#links.length === 0 && condoId) {
      const links = (await query(condoId)) ?? [];
      if (this.#links.length === 0) this.#links = links;
    }
    return this.getRecord(id);
  }

  async #load(condoId: CondoId) {
    this.#condoId = condoId;
    const links = condoId ? await query(condoId) : [];
    // Another building may have been selected while the answer was on its way.
    if (condoId !== this.#condoId) return;
    if (links) this.#publish(condoId, links);
    else if (condoId !== this.#owner) this.#publish(undefined, []);
  }

  #publish(owner: CondoId, links: UniqueLinkRecord[]) {
    this.#owner = owner;
    this.#links = links;
    this.entries.next(links.map(toMenuEntry));
  }
}

export const MenuService = new MenuServiceClass();
