import { BehaviorSubject, distinctUntilChanged } from 'rxjs';

/** Which of the managers' orders are shown; "" is all. */
export type OrderDateFilter = 'upcoming' | 'today' | 'past' | '';

const filter = new BehaviorSubject<OrderDateFilter>('today');
const changes = filter.pipe(distinctUntilChanged());

/** The choice outlives the list. */
export const mpMenuSub = {
  watch: () => changes,
  update: (value: OrderDateFilter) => filter.next(value),
};
