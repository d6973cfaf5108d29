import { useSecond } from '~/core/hooks';
import type { LaundryMachine } from './laundryMachine';

/** When each machine's document came; a new one takes its place whenever the machine changes. */
const arrivals = new WeakMap<LaundryMachine, number>();

/** Milliseconds left in the machine's cycle now, by the clock. */
export const getRemaining = (machine: LaundryMachine) => {
  const arrived = arrivals.get(machine) ?? Date.now();
  arrivals.set(machine, arrived);
  return machine.remaining_time - (Date.now() - arrived);
};

/** The same, drawn again each second. */
export const useRemaining = (machine: LaundryMachine) => {
  useSecond();
  return getRemaining(machine);
};
