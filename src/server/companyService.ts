import { BehaviorSubject, distinctUntilChanged, filter, map, of, type Subscription, startWith, switchMap } from 'rxjs';
import { Condo } from '~/core/buildings';
import { useSubscribeToObservable } from '~/core/hooks';
import { GetUsersCompanyByCondoDocument } from '~/graphql/generated/capacity';
import { GQLBaseClass } from './GQLBaseClass';
import { ApolloClient } from './graphql';
import { Meteor } from './meteor';
import type { CreditSettings } from './occupantService';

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
        // The former building's company isn't that of the next one, however long its answer takes.
        switchMap((condoId) => (condoId ? this.watch(condoId).pipe(startWith(undefined)) : of(null))),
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
        map((data) => data?.getUserCompanyId ?? null),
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

/** What the user's company grants for a room, a desk or a service. */
interface CompanyMeans {
  /** Company credits that the user may spend on it. */
  credits: number;
  /** What is left on the company's tab, in units of the currency. */
  tab: number;
  creditsValues?: CreditSettings;
  /** The user's own credits, in hundredths. */
  persoCredits?: number;
}

export interface PromoCodeCheck {
  valid: boolean;
  /** A percentage, or an amount in units of the currency. */
  promo: number;
  isPercent: boolean;
}

/** The means may differ by day: that of the booking or the order. */
export const getTabAndCredits = (
  condoId: string,
  resourceOrServiceId: string,
  day?: { year: number; month: number; day: number; time?: string } | null,
) =>
  Meteor.call<CompanyMeans>(
    'companies-get-tab-and-credits-for-resource',
    condoId,
    resourceOrServiceId,
    null,
    day ?? null,
  );

/** Null when the check fails: the code then doesn't apply. */
export const validatePromoCode = (condoId: string, resourceOrServiceId: string, code: string) =>
  Meteor.call<PromoCodeCheck>('companies-validate-promo-code', condoId, resourceOrServiceId, code).catch(() => null);
