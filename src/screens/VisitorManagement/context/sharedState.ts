import { BehaviorSubject, Subject } from 'rxjs';
import { registerSessionService } from '~/server/session/services';

// What the screens of the feature have in common: a form or a visit lies over the home, and not inside it.

/** The day chosen on each home that is open, the topmost last: a pushed one may lie over the tab. */
export const chosenDays = new BehaviorSubject<ReadonlyMap<object, string | undefined>>(new Map());
export const chooseDay = (home: object, day: string | undefined) =>
  chosenDays.next(new Map(chosenDays.value).set(home, day));
export const closeHome = (home: object) =>
  chosenDays.next(new Map([...chosenDays.value].filter(([other]) => other !== home)));

/** The page of the home: the visits, or the saved visitors. */
export const activeTabs = new BehaviorSubject(0);

/** Tells the lists of saved visitors to read them again. */
export const visitorsChanged = new Subject<void>();

registerSessionService({
  unload() {
    chosenDays.next(new Map());
    activeTabs.next(0);
  },
});
