import { useCallback, useEffect, useState } from 'react';
import { Alerts } from '~/components/alerts';
import { hasNetwork, watchNetwork } from '~/platform/network';
import { Meteor } from '~/server/meteor';
import type { MeteorStatus } from '~/server/meteor/types';
import { t } from '~/translations';

let isUpdateTold = false;

const tellUpdateRequired = () => {
  if (!isUpdateTold) Alerts.alert(t('UPDATE_APP'), t('TEXT_UPDATE_APP'));
  isUpdateTold = true;
};

const isLost = ({ connected, connecting, status }: MeteorStatus) =>
  !connected && !(connecting && (status === 'waiting' || status === 'connection'));

/**
 * Whether the realtime server and the network are there. Once lost, the network counts as lost until `onRetry` finds
 * it, unless the caller follows it back.
 */
export const useStatusNet = (followsNetwork = false) => {
  const [statusOnline, setStatusOnline] = useState(true);
  const [onlineMeteor, setOnlineMeteor] = useState(true);

  const onRetry = useCallback(async () => {
    setOnlineMeteor(Meteor.getStatus().status === 'connected');
    setStatusOnline(await hasNetwork());
  }, []);

  useEffect(() => {
    onRetry();
    const stopWatching = watchNetwork((isOnline) => {
      if (!isOnline || followsNetwork) setStatusOnline(isOnline);
    });
    const statuses = Meteor.watchStatus().subscribe((status) => {
      if (status.error === 'update_required') tellUpdateRequired();
      if (isLost(status)) setOnlineMeteor(false);
      else if (!Meteor.userId) setOnlineMeteor(true);
    });
    const logins = Meteor.watchLoginStatusChange().subscribe(({ loggedIn }) => loggedIn && setOnlineMeteor(true));
    return () => {
      stopWatching();
      statuses.unsubscribe();
      logins.unsubscribe();
    };
  }, [onRetry, followsNetwork]);

  return { statusOnline, onlineMeteor, onRetry };
};
