import { delay, filter, merge, skipWhile, take, takeUntil, timer } from 'rxjs';
import { startSinglePageApp } from '~/navigation/operations';
import { Meteor } from '~/server/meteor';
import { isComplete } from '~/server/meteor/accounts/CurrentUser';
import { followDefaultPublication } from './defaultPublication';

/** How long a login may take before the user is told what it waits for. */
const patience = 3000;
/** The server may name the buildings later than their user. */
const buildingTime = 5000;

const hasDocument = () => Meteor.user.profile !== undefined;

/** Opens the no-network page when the server is out of reach, or doesn't answer. */
export const tellSilence = () => {
  const losses = Meteor.watchStatus().pipe(filter(({ status }) => status === 'waiting' || status === 'offline'));
  return merge(losses, timer(patience))
    .pipe(
      filter(() => !hasDocument() || isComplete(Meteor.user)),
      take(1),
    )
    .subscribe(() => startSinglePageApp('logout', { isWaiting: true }));
};

const watchDepartures = () => Meteor.watchLoginStatusChange().pipe(filter(({ loggedIn }) => !loggedIn));

/** Opens the home screen for a user who was waiting for a manager's yes, once it is given. */
export const enterOnceAccepted = () =>
  Meteor.watchUser()
    .pipe(
      skipWhile(({ pending }) => !pending),
      filter(({ pending, role }) => !pending && role !== undefined),
      take(1),
      takeUntil(watchDepartures()),
    )
    .subscribe(async () => {
      await followDefaultPublication();
      await startSinglePageApp();
    });

/** Opens a page for a user without any building, whose login goes on by itself as soon as there is one. */
export const tellLackOfBuilding = () =>
  Meteor.watchUser()
    .pipe(
      filter(hasDocument),
      take(1),
      delay(buildingTime),
      takeUntil(merge(watchDepartures(), Meteor.watchUser().pipe(filter(isComplete)))),
    )
    .subscribe(() => startSinglePageApp('logout', { hasNoBuilding: true }));
