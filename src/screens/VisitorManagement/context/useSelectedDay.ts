import { useLayoutEffect, useState } from 'react';
import { getBuildingDay } from '~/core/dates';
import { useStream } from '~/server/meteor/hooks';
import { chooseDay, chosenDays, closeHome } from './sharedState';

/** A home has a day of its own, today unless it was opened with another one. What lies over it has the same. */
export const useSelectedDay = (isHome: boolean, opened?: number | string) => {
  const [own] = useState(() => ({}));
  useLayoutEffect(() => {
    if (isHome) chooseDay(own, opened === undefined ? undefined : getBuildingDay(opened));
  }, [isHome, own, opened]);
  useLayoutEffect(() => () => closeHome(own), [own]);

  const isOpen = useStream(chosenDays, () => chosenDays.value.has(own));
  const chosen = useStream(chosenDays, () => {
    const days = chosenDays.value;
    return isHome ? days.get(own) : [...days.values()].at(-1);
  });
  const day = chosen ?? getBuildingDay(isHome && !isOpen ? opened : undefined);
  const choose = (next: string) => {
    const home = isHome ? own : ([...chosenDays.value.keys()].at(-1) ?? own);
    chooseDay(home, next);
  };
  return [day, choose] as const;
};
