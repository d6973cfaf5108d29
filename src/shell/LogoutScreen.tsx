import { useEffect } from 'react';
import { PvSpinner } from '~/components/PvSpinner';
import { DovraPortal } from '~/core/regions';
import { Meteor } from '~/server/meteor';
import type { LogoutOptions } from '~/server/session';
import { PvNoInternet } from './gates/PvNoInternet';

interface Props extends LogoutOptions {
  /** A stored session waits for the connection. */
  isWaiting?: boolean;
}

/** Stands between two roots. Where another region or account follows, it goes on once the new connection is there. */
export const LogoutScreen = ({ isWaiting, ...options }: Props) => {
  const { regionChange, sessionSwitch, newSession } = options;
  const isChange = Boolean(regionChange || sessionSwitch);

  useEffect(() => {
    if (!isChange) return;
    // While the former user is still signed in, the connection is the former one too.
    let isNew = !Meteor.userId;
    const statuses = Meteor.watchStatus().subscribe(({ connected }) => {
      if (connected && isNew) {
        isNew = false;
        DovraPortal.handleRegionChanged(true, options, Boolean(sessionSwitch), Boolean(newSession));
      } else if (!connected) isNew = true;
    });
    return () => statuses.unsubscribe();
  }, [isChange]);

  return isWaiting ? <PvNoInternet onRetry={() => Meteor.retryConnection()} /> : <PvSpinner visible />;
};
