import { BehaviorSubject, distinctUntilChanged, map, of, type Subscription, startWith, switchMap } from 'rxjs';
import { Condo, type CondoId } from '~/core/buildings';
import { GetMenuShortcutsDocument } from '~/graphql/generated/links';
import { ApolloClient } from '~/server/graphql';
import type { Shortcut } from './moduleShortcuts';

interface ShortcutSet {
  /** Missing when nobody has chosen any, or the server can't be asked. */
  shortcuts?: Shortcut[];
  isLoading: boolean;
}

const loading: ShortcutSet = { isLoading: true };

const watchShortcuts = (condoId: CondoId) => {
  if (!condoId) return of<ShortcutSet>({ isLoading: false });
  const query = ApolloClient.Client.watchQuery({
    query: GetMenuShortcutsDocument,
    variables: { condoId, type: 'kesuMobile' },
    fetchPolicy: 'cache-and-network',
  });
  return query.pipe(
    map(({ data, loading }): ShortcutSet => {
      const shortcuts = data?.getMenuShortcuts?.shortcuts;
      return {
        shortcuts: shortcuts?.flatMap(({ module, key, color }) => (module ? [{ module, key, color }] : [])),
        isLoading: loading && !data,
      };
    }),
    startWith(loading),
  );
};

/** Keeps the shortcuts that the managers of the selected building have put on its home screen. */
class MenuShortcutsDataClass {
  readonly set = new BehaviorSubject(loading);
  #condos: Subscription | undefined;

  init() {
    this.#condos ??= Condo.watch()
      .pipe(
        map(({ id }) => id),
        distinctUntilChanged(),
        switchMap(watchShortcuts),
      )
      .subscribe((set) => this.set.next(set));
  }

  unload() {
    this.#condos?.unsubscribe();
    this.#condos = undefined;
    this.set.next(loading);
  }
}

export const MenuShortcutsData = new MenuShortcutsDataClass();

/** Whether the selected building has people book on its floor plan instead of in the booking form. */
export const hasKioskMap = () =>
  MenuShortcutsData.set.value.shortcuts?.some(
    ({ module, key }) => module === 'reservations' && key === 'floorMapKiosk',
  ) ?? false;
