import { defer, distinctUntilChanged, filter, map, merge, Observable, share, skip } from 'rxjs';
import { watchNetwork } from '~/platform/network';
import { Meteor } from '~/server/meteor';

const network = new Observable<boolean>((changes) => watchNetwork((isOnline) => changes.next(isOnline)));

/** The first state is that of now, and no return. */
const servers = defer(() => Meteor.watchStatus()).pipe(
  map(({ connected }) => connected),
  distinctUntilChanged(),
  skip(1),
);

/** Tells each time that the network or the servers are back. */
export const connectionReturns = merge(network, servers).pipe(filter(Boolean), share());
