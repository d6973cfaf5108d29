import { useState } from 'react';
import { isEqual, toggleValue } from '~/core/values';
import { toList } from './selection';
import type { BottomSelectInputProps } from './types';

/** What was pressed in the sheet; it counts as long as the caller's value is the one it began with. */
interface Pending<Value> {
  from: readonly Value[];
  chosen: readonly Value[];
}

/** What is chosen in the open sheet, and how it reaches the caller. */
export const useSelection = <Value>(props: BottomSelectInputProps<Value>) => {
  const { isMultiple, defaultValue } = props;
  const [pending, setPending] = useState<Pending<Value>>();
  const value = toList<Value>(props.value, isMultiple);
  const chosen = pending && isEqual(pending.from, value) ? pending.chosen : value;
  const choose = (next: readonly Value[]) => setPending({ from: value, chosen: next });

  const tell = (listener: unknown, next: readonly Value[]) =>
    (listener as ((answer: unknown) => void) | undefined)?.(isMultiple ? [...next] : next[0]);

  return {
    value,
    chosen,
    /** Answers whether the choice is made. */
    press(pressed: Value) {
      if (isMultiple) choose(toggleValue(chosen, pressed));
      else tell(props.onChange, chosen.includes(pressed) ? [] : [pressed]);
      return !isMultiple;
    },
    confirm: () => tell(props.confirmButtonPress ?? props.onChange, chosen),
    reset: () => choose(toList<Value>(defaultValue, isMultiple)),
    forget: () => setPending(undefined),
  };
};
