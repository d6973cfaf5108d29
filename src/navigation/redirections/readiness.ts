import { Subject } from 'rxjs';
import { watchAppState } from '~/platform/appState';
import { Meteor } from '~/server/meteor';
import type { MeteorStatus } from '~/server/meteor/types';
import { rootsWithoutUser } from '../firstScreen';
import { shownRoot } from '../shownRoot';

/** "connected" is for the screens of those who aren't signed in, "ready" for all others. */
export type ReadinessState = 'not-ready' | 'connected' | 'ready';

const conditions = { isInForeground: true, isConnected: false, isLogged: false };
const changes = new Subject<void>();

/** Tells of each change that may let a waiting request go on. */
export const readinessChanges = changes.asObservable();

export const getReadiness = (): ReadinessState => {
  const { isInForeground, isConnected, isLogged } = conditions;
  // Between two roots nothing can be opened.
  const hasRoot = shownRoot.value !== '' && shownRoot.value !== 'logout';
  if (!isInForeground || !isConnected || !hasRoot) return 'not-ready';
  return isLogged && !rootsWithoutUser.includes(shownRoot.value) ? 'ready' : 'connected';
};

const change = (changed: Partial<typeof conditions>) => {
  Object.assign(conditions, changed);
  changes.next();
};

/** A lost connection that is tried again counts as one; before the first there is none. */
const isUp = ({ status, connected, connecting }: MeteorStatus) =>
  status !== 'offline' && (connected || (connecting && status !== 'connected'));

export const setLogged = (isLogged: boolean) => change({ isLogged });

export const followReadiness = () => {
  watchAppState((state) => change({ isInForeground: state === 'active' }));
  Meteor.watchStatus().subscribe((status) => change({ isConnected: isUp(status) }));
  shownRoot.subscribe(() => changes.next());
};
