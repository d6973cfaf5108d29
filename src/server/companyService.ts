import { BehaviorSubject, distinctUntilChanged, filter, map, of, type Subscription, switchMap } from 'rxjs';
import { Condo } from '~/core/buildings';
import { useSubscribeToObservable } from '~/core/hooks';
import { GetUsersCompanyByCondoDocument } from '~/graphql';
import { GQLBaseClass } from './GQLBaseClass';
import { ApolloClient } from './graphql';

/** An id; null for somebody without a company there; undefined until the server has answered. */
type CompanyId = string | null | undefined;

/** Knows the company that the user belongs to in the selected building. */
class CompanyServiceBase extends GQLBaseClass {
  readonly #current = new BehaviorSubject<CompanyId>(undefined);
  readonly #view = this.#current.asObservable();
  #following?: Subscription;

  init() {
    this.#following?.unsubscribe();
    this.#following = Condo.watch()
      .pipe(
        map(({ id }) => id),
        distinctUntilChanged(),
        switchMap((condoId) => (condoId ? this.watch(condoId) : of(null))),
      )
      .subscribe((companyId) => this.#current.next(companyId));
  }

  unload() {
    this.#following?.unsubscribe();
    this.#current.next(undefined);
  }

  watchCurrent() {
    return this.#view;
  }

  getCurrent() {
    return this.#current.value;
  }

  /** The company in one building; silent while the server hasn't answered, or has failed to. */
  watch(condoId: string) {
    return this.client
      .watchQuery({
        query: GetUsersCompanyByCondoDocument,
        variables: { condoId },
        nextFetchPolicy: 'cache-and-network',
      })
      .pipe(
        map(({ data }) => data),
        filter((data) => data !== undefined),
        map(({ getUserCompanyId }) => getUserCompanyId ?? null),
      );
  }

  async get(condoId = Condo.getSelectedCondoId()) {
    if (!condoId) return null;
    const { data } = await this.client.query({ query: GetUsersCompanyByCondoDocument, variables: { condoId } });
    return data?.getUserCompanyId ?? null;
  }
}

export const companyService = new CompanyServiceBase(ApolloClient.Client);

export const useCurrentCompany = () =>
  useSubscribeToObservable(companyService.watchCurrent(), companyService.getCurrent());
