import { Subject } from 'rxjs';
import type { StoreNamespace } from '~/core/storage';
import { Meteor } from '~/server/meteor';

/** A building's id; null for all the user's buildings at once; undefined while none is known. */
export type CondoId = string | null | undefined;

const storedKey = 'Condo$selectedCondo';

let selected: CondoId;
let store: StoreNamespace | undefined;
const changes = new Subject<void>();

/** Tells of each change of the selected building, after it. */
export const condoChangedObserver = changes.asObservable();

export const setCondoStore = (condoStore: StoreNamespace) => {
  store = condoStore;
};

/** The selected building; at first the one that the user had last, else the first one. */
export const getSelectedCondoId = (): CondoId => {
  // Between two logins the former user's buildings may still be here.
  if (selected === undefined && Meteor.userId)
    selected = Meteor.user.lastCondoId ?? Object.keys(Meteor.rawCollection('condos'))[0];
  return selected;
};

/** Answers whether the selection was made. `changeToCondo` is the way to change the building. */
export const selectCondo = (id: string | null, force = false) => {
  if (id === selected && !force) return false;
  selected = id;
  // The building chosen now counts, whether or not it can be kept for the next start.
  store?.setItem(storedKey, String(id)).catch(() => undefined);
  changes.next();
  return true;
};

/** Takes up the selection of the run before, unless a building is selected already. */
export const initCondoData = async () => {
  const before = selected;
  if (typeof before === 'string') return;
  const stored = await store?.getItem(storedKey);
  if (stored && selected === before) selected = stored === 'null' ? null : stored;
};

export const unloadCondoData = async () => {
  selected = undefined;
  await store?.removeItem(storedKey).catch(() => undefined); // the next user's own selection takes its place
};
