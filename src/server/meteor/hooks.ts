import { useCallback, useLayoutEffect, useMemo, useState, useSyncExternalStore } from 'react';
import type { Observable } from 'rxjs';
import { Meteor } from './singleton';
import { holdSubscription } from './subscriptions/holdSubscription';
import type { OneQuery, Selector, SubscriptionState } from './types';

/** What `read` gives: the latest value of the stream or a part of it, which draws again only when that part changes. */
export const useStream = <Value>(stream: Observable<unknown>, read: () => Value) => {
  const subscribe = useCallback(
    (onChange: () => void) => {
      const subscription = stream.subscribe(onChange);
      return () => subscription.unsubscribe();
    },
    [stream],
  );
  return useSyncExternalStore(subscribe, read);
};

/** The documents that match, kept current. */
export const useCollection = <N extends string>(name: N, selector?: Selector) => {
  const cursor = Meteor.collection(name).find(selector);
  return useStream(cursor.watch(), () => cursor.fetch());
};

/** One document, kept current. */
export const useOneFromCollection = <N extends string>(name: N, ...query: OneQuery) => {
  const collection = Meteor.collection(name);
  return useStream(collection.watchOne(...query), () => collection.findOne(...query));
};

/** All documents by id, kept current. */
export const useRawCollection = <N extends string>(name: N) =>
  useStream(Meteor.watchRawCollection(name), () => Meteor.rawCollection(name));

/** Follows a publication while the component is there, and says whether its documents have come. */
export const useMeteorSub = (name: string, ...args: unknown[]) => {
  const subscription = Meteor.subscribe(name, ...args);
  // Asking took a reference that drawing can't keep: the subscription rests a while before it ends, and is held below.
  subscription.release();
  const readiness = useMemo(() => holdSubscription(subscription), [subscription]);
  return useStream(readiness, () => subscription.ready());
};

/**
 * Follows a publication while the component is there, and tells when the server refuses it; `Loaded` of
 * `~/components/Loaded` shows that. Without a name nothing is asked for.
 */
export const usePublication = (name: string | false | null | undefined, ...args: unknown[]) => {
  const [tries, setTries] = useState(0);
  const asked = JSON.stringify([name, args, tries]);
  const [latest, setLatest] = useState<{ asked: string } & SubscriptionState>();

  useLayoutEffect(() => {
    if (!name) return;
    const subscription = Meteor.subscribe(name, ...args);
    const states = subscription.watchStatus().subscribe((status) => setLatest({ asked, ...status }));
    return () => {
      states.unsubscribe();
      subscription.release();
    };
  }, [asked]);

  const state = latest?.asked === asked ? latest.state : 'waiting';
  return {
    isLoading: Boolean(name) && state === 'waiting',
    hasFailed: Boolean(name) && (state === 'error' || state === 'stopped'),
    retry: () => setTries(tries + 1),
  };
};
