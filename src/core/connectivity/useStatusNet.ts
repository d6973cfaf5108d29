import { useCallback, useEffect, useState } from 'react';
import { combineLatest, distinctUntilChanged, map, of, shareReplay, switchMap, timer } from 'rxjs';
import { Alerts } from '~/components/alerts';
import { hasNetwork, watchNetwork } from '~/platform/network';
import { ApolloClient } from '~/server/graphql';
import { Meteor } from '~/server/meteor';
import { t } from '~/translations';

let isUpdateTold = false;

const tellUpdateRequired = () => {
  if (!isUpdateTold) Alerts.alert(t('UPDATE_APP'), t('TEXT_UPDATE_APP'));
  isUpdateTold = true;
};

/** A shorter loss, as when the phone wakes up, isn't worth a word. */
const patience = 3000;

/** Whether the servers are within reach, all screens at once. */
const reach = combineLatest([Meteor.watchStatus(), ApolloClient.unanswered]).pipe(
  map(([{ connected }, unanswered]) => connected && unanswered === 0),
  distinctUntilChanged(),
  switchMap((isReached) => (isReached ? of(true) : timer(patience).pipe(map(() => false)))),
  shareReplay({ bufferSize: 1, refCount: true }),
);

/**
 * Whether the servers and the network are there. Once lost, the network counts as lost until `onRetry` finds it, unless
 * the caller follows it back.
 */
export const useStatusNet = (followsNetwork = false) => {
  const [statusOnline, setStatusOnline] = useState(true);
  const [onlineMeteor, setOnlineMeteor] = useState(true);

  const checkNetwork = useCallback(async () => setStatusOnline(await hasNetwork()), []);
  const onRetry = useCallback(() => {
    Meteor.retryConnection();
    ApolloClient.init();
    void checkNetwork();
  }, [checkNetwork]);

  useEffect(() => {
    void checkNetwork();
    const stopWatching = watchNetwork((isOnline) => {
      if (!isOnline || followsNetwork) setStatusOnline(isOnline);
    });
    const changes = reach.subscribe(setOnlineMeteor);
    changes.add(Meteor.watchStatus().subscribe(({ error }) => error === 'update_required' && tellUpdateRequired()));
    return () => {
      stopWatching();
      changes.unsubscribe();
    };
  }, [checkNetwork, followsNetwork]);

  return { statusOnline, onlineMeteor, onRetry };
};
