import { useEffect, useState } from 'react';
import { PvSpinner } from '~/components/PvSpinner';
import { DovraPortal } from '~/core/regions';
import { Meteor } from '~/server/meteor';
import type { LogoutOptions } from '~/server/session';
import { PvNoInternet } from './gates/PvNoInternet';

interface Props extends LogoutOptions {
  /** A stored session waits for the connection. */
  isWaiting?: boolean;
}

const patience = 10_000;

/** Stands between two roots. Where another region or account follows, it goes on once the new connection is there. */
export const LogoutScreen = ({ isWaiting, ...options }: Props) => {
  const { regionChange, sessionSwitch, newSession } = options;
  const isChange = Boolean(regionChange || sessionSwitch);
  const [isCutOff, setIsCutOff] = useState(isWaiting);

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
    const timer = setTimeout(() => setIsCutOff(!Meteor.getStatus().connected), patience);
    return () => {
      statuses.unsubscribe();
      clearTimeout(timer);
    };
  }, [isChange]);

  return isCutOff ? <PvNoInternet onRetry={() => Meteor.retryConnection()} /> : <PvSpinner visible />;
};
