import { useEffect, useState } from 'react';
import { distinctUntilChanged, exhaustMap, filter, map, skipWhile } from 'rxjs';
import { PvSpinner } from '~/components/PvSpinner';
import { DovraPortal } from '~/core/regions';
import { Meteor } from '~/server/meteor';
import type { LogoutOptions } from '~/server/session';
import { NoBuilding } from './gates/NoBuilding';
import { PvNoInternet } from './gates/PvNoInternet';

interface Props extends LogoutOptions {
  /** A stored session waits for the connection. */
  isWaiting?: boolean;
  /** The user who has signed in belongs to no building. */
  hasNoBuilding?: boolean;
}

const patience = 10_000;

/** A server that is there and doesn't let the user in has lost the question: only a new connection asks it again. */
const tryAgain = () => (Meteor.getStatus().connected ? Meteor.reconnect() : Meteor.retryConnection());

/** Stands between two roots. Where another region or account follows, it goes on once the new connection is there. */
export const LogoutScreen = ({ isWaiting, hasNoBuilding, ...options }: Props) => {
  const { regionChange, sessionSwitch, newSession } = options;
  const isChange = Boolean(regionChange || sessionSwitch);
  const [isCutOff, setIsCutOff] = useState(isWaiting);

  useEffect(() => {
    if (!isChange) return;
    const changes = Meteor.watchStatus()
      .pipe(
        map(({ connected }) => connected),
        // While the former user is still signed in, the connection is the former one too.
        skipWhile((connected) => connected && Boolean(Meteor.userId)),
        distinctUntilChanged(),
        filter(Boolean),
        exhaustMap(() => DovraPortal.handleRegionChanged(true, options, Boolean(sessionSwitch), Boolean(newSession))),
      )
      .subscribe();
    const timer = setTimeout(() => setIsCutOff(!Meteor.getStatus().connected), patience);
    return () => {
      changes.unsubscribe();
      clearTimeout(timer);
    };
  }, [isChange]);

  if (hasNoBuilding) return <NoBuilding />;
  return isCutOff ? <PvNoInternet onRetry={tryAgain} /> : <PvSpinner visible />;
};
