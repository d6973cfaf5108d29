import { useCallback, useEffect, useId, useSyncExternalStore } from 'react';
import type { CondoId } from '~/core/buildings';
import { Reservation } from './Reservation';

type Domains = typeof Reservation.data;

/** What a domain holds for a building. */
type DomainData<Key extends keyof Domains> = Domains[Key]['data'][string];

/**
 * What the store holds of a building, kept current: nothing before it was loaded, which is the screen's task. While
 * somebody looks, bookings made elsewhere come in too.
 */
export function useResa<Key extends keyof Domains>(condoId: CondoId, key: Key): DomainData<Key>;
export function useResa<Key extends keyof Domains, Selected>(
  condoId: CondoId,
  key: Key,
  select: (data: DomainData<Key>) => Selected,
): Selected;
export function useResa<Key extends keyof Domains>(
  condoId: CondoId,
  key: Key,
  select: (data: DomainData<Key>) => unknown = (data) => data,
) {
  const id = `hook-${useId()}`;
  const subscribe = useCallback(
    (onChange: () => void) => {
      Reservation.appendOnChangeCallBack(id, onChange);
      return () => Reservation.removeOnChangeCallBack(id);
    },
    [id],
  );
  useEffect(() => (condoId ? Reservation.watcher.subscribe(condoId) : undefined), [condoId]);
  const read = (): DomainData<Key> => (condoId ? Reservation.data[key].data[condoId] : undefined) as DomainData<Key>;
  return select(useSyncExternalStore(subscribe, read));
}
