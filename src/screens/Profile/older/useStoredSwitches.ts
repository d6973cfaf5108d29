import { useRef } from 'react';
import { filter, firstValueFrom, interval, race, timer } from 'rxjs';
import { useSwitches } from '../Context/useSwitches';

const pause = 50;
const longestWait = 2000;

/**
 * Switches over records that the server publishes. Its answer comes before the changed record, so a switch keeps its new
 * value until that is there: it would turn back for a moment.
 */
export const useStoredSwitches = <Map extends Readonly<Record<string, boolean>>>(
  condoId: string,
  known: Map,
  send: (name: string, value: boolean) => Promise<unknown>,
) => {
  const latest = useRef(known);
  latest.current = known;
  return useSwitches(condoId, known, async (name, value) => {
    await send(name, value);
    const isKnown = () => latest.current[name] === value;
    await firstValueFrom(race(interval(pause).pipe(filter(isKnown)), timer(longestWait)));
  });
};
