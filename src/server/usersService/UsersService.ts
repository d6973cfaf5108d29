/*
 * Keeps the signed-in user's starred people and reported content in two subjects, and sends
 * changes to both. After a first load from the network, init watches the two lists in the Apollo
 * cache and copies each answer into its subject; unload stops that and empties them. Mutations
 * write their results into the same cached queries, so a confirmed change comes back through the
 * watchers. Stars are also marked before the server answers, while a report shows up once the
 * server has it.
 */
import type { TypedDocumentNode } from '@apollo/client';
import { BehaviorSubject, distinctUntilChanged, filter, map, type Observable, Subscription } from 'rxjs';
import {
  AddFavoritesDocument,
  MyFavoritesDocument,
  RemoveFavoritesDocument,
  ReportContentDocument,
  UserReportedContentDocument,
  type UserReportedContentQuery,
} from '~/graphql/generated/links';
import type { ReportInput } from '~/graphql/generated/schema';
import { ApolloClient, handleApolloError, type ToastRef } from '~/server/graphql';
import { createSenders, SendingDoubt, sendChange } from '~/server/sendOnce';
import { t } from '~/translations';
import { deleteMyAccount } from './deleteMyAccount';

type Report = NonNullable<UserReportedContentQuery['query']>[number];
/** The user's reports by the id of the post, ad or comment. */
export type ReportedContent = ReadonlyMap<string, Report>;

/** The server's list, and then what the changes make of it in the cache. */
const watchAnswers = <Data>(query: TypedDocumentNode<Data, Record<string, never>>) =>
  ApolloClient.Client.watchQuery({ query, fetchPolicy: 'network-only' }).pipe(
    filter(({ dataState }) => dataState === 'complete'),
    map(({ data }) => data as Data),
  );

const sendReport = async (report: ReportInput) => {
  await ApolloClient.Client.mutate({
    mutation: ReportContentDocument,
    variables: { report },
    // Adds what the mutation returned to the cached list, from which the watcher set up in init
    // passes it on. If no list is cached yet, the new reports make up the whole list.
    update(cache, { data }) {
      cache.updateQuery({ query: UserReportedContentDocument }, (known) => ({
        query: [...(known?.query ?? []), ...(data?.mutation ?? [])],
      }));
    },
  });
  return report.contentId;
};

/**
 * A null message and an undefined one count as equal, since both sides are normalised first.
 */
const isSame = (report: ReportInput) => (other: Report) =>
  other.contentId === report.contentId && (other.message ?? '') === (report.message ?? '');

const readReports = async () => {
  // Doesn't read from the cache but still writes the answer to it, so a report found here also
  // reaches the watcher of this query.
  const { data } = await ApolloClient.Client.query({ query: UserReportedContentDocument, fetchPolicy: 'network-only' });
  return data?.query ?? [];
};

/** What the user has said about other people and about what they wrote. */
class UsersServiceClass {
  readonly #favorites = new BehaviorSubject<readonly string[]>([]);
  /**
   * Kept through unload: the streams derive from #favorites, so they turn false when it is emptied
   * and go on working after the next init.
   */
  readonly #stars = new Map<string, Observable<boolean>>();
  readonly #sendReport = createSenders<string>();
  readonly #reports = new BehaviorSubject<ReportedContent>(new Map());
  #queries = new Subscription();

  /** The ids of the people whom the user has starred. */
  readonly favoritesList = this.#favorites.asObservable();
  readonly deleteMyAccount = deleteMyAccount;

  init() {
    this.#queries.unsubscribe();
    // A closed Subscription ends at once whatever is added to it, so each init needs a new one.
    this.#queries = new Subscription();
    this.#queries.add(
      watchAnswers(MyFavoritesDocument).subscribe(({ query }) =>
        this.#favorites.next(query?.map(({ _id }) => _id) ?? []),
      ),
    );
    this.#queries.add(
      watchAnswers(UserReportedContentDocument).subscribe(({ query }) =>
        this.#reports.next(new Map(query?.map((report) => [report.contentId ?? '', report]))),
      ),
    );
  }

  unload() {
    // Comes first, so that no late answer fills the lists again after they were emptied.
    this.#queries.unsubscribe();
    this.#favorites.next([]);
    this.#reports.next(new Map());
  }

  isFavorite({ _id }: { _id: string }) {
    return this.#favorites.value.includes(_id);
  }

  /** The same stream for all who ask about one person. */
  watchIsFavorite(userId: string) {
    // A star that is marked at once and then confirmed by the server is told one time, because
    // distinctUntilChanged drops the repeat.
    const star =
      this.#stars.get(userId) ??
      this.#favorites.pipe(
        map((ids) => ids.includes(userId)),
        distinctUntilChanged(),
      );
    this.#stars.set(userId, star);
    return star;
  }

  toggleFavorite(userId: string, toastRef?: ToastRef) {
    return this.isFavorite({ _id: userId })
      ? this.removeFromFavorites([userId], toastRef)
      : this.addToFavorites([userId], toastRef);
  }

  addToFavorites(userIds: string[], toastRef?: ToastRef) {
    return this.#changeFavorites(userIds, true, toastRef);
  }

  removeFromFavorites(userIds: string[], toastRef?: ToastRef) {
    return this.#changeFavorites(userIds, false, toastRef);
  }

  /**
   * Hands out the subject itself, because useReportedContent reads its current value as well as
   * its changes.
   */
  watchReportedContent() {
    return this.#reports;
  }

  /** Answers whether the server took the report. */
  async reportContent(report: ReportInput, toastRef?: ToastRef) {
    try {
      await this.#sendReport({
        choice: report,
        send: () => sendReport(report),
        // The ids of equal reports that the server holds now, to set beside the known ones when an
        // answer got lost.
        look: async () => (await readReports()).filter(isSame(report)).map(({ _id }) => _id),
        known: () => [...this.#reports.value.values()].map(({ _id }) => _id),
      });
      return true;
    } catch (error) {
      if (error instanceof SendingDoubt) toastRef?.current?.show({ type: 'error', text: t(error.message) });
      else handleApolloError(error, toastRef);
      return false;
    }
  }

  /** A star turns at once, and back when the server refuses. */
  async #changeFavorites(userIds: string[], isFavorite: boolean, toastRef?: ToastRef) {
    // Runs before the first await, so isFavorite gives the new state as soon as the call returns,
    // and a second toggle goes the other way.
    this.#mark(userIds, isFavorite);
    try {
      await sendChange(() =>
        ApolloClient.Client.mutate({
          mutation: isFavorite ? AddFavoritesDocument : RemoveFavoritesDocument,
          variables: { userIds },
          update(cache, { data }) {
            if (data?.mutation) cache.writeQuery({ query: MyFavoritesDocument, data: { query: data.mutation } });
          },
        }),
      );
    } catch (error) {
      handleApolloError(error, toastRef);
      // Works on the list as it is now, not on a copy from before the request, so stars of other
      // people that changed meanwhile are kept.
      this.#mark(userIds, !isFavorite);
    }
  }

  #mark(userIds: string[], isFavorite: boolean) {
    // Taking the ids out first avoids doubles: with [a, b] starred, marking [b, c] gives [a, b,
    // c], and unmarking them gives [a].
    const others = this.#favorites.value.filter((id) => !userIds.includes(id));
    this.#favorites.next(isFavorite ? [...others, ...userIds] : others);
  }
}

export const UsersService = new UsersServiceClass();
