import { useRef, useState } from 'react';
import { filter, firstValueFrom, interval, race, timer } from 'rxjs';
import { tellFailure } from '~/server/errorText';
import { sendChange } from '~/server/sendOnce';

interface Turn {
  condoId: string;
  name: string;
  value: boolean;
}

const apply = (map: Readonly<Record<string, boolean>>, { name, value }: Turn) =>
  name === 'all' ? Object.fromEntries(Object.keys(map).map((key) => [key, value])) : { ...map, [name]: value };

/**
 * Switches that turn at once, and back when the server refuses. What is turned quickly one after the other is sent in
 * that order, since each answer holds all switches.
 */
export const useSwitches = <Map extends Readonly<Record<string, boolean>>>(
  condoId: string,
  known: Map,
  send: (name: string, value: boolean) => Promise<unknown>,
) => {
  const [turns, setTurns] = useState<readonly Turn[]>([]);
  const latest = useRef<Promise<unknown>>(Promise.resolve());

  const turn = async (name: string, value: boolean) => {
    const begun = { condoId, name, value };
    setTurns((others) => [...others, begun]);
    const sending = latest.current.then(() => sendChange(() => send(name, value)));
    latest.current = sending.catch(() => undefined);
    try {
      await sending;
    } catch (error) {
      tellFailure(error);
    } finally {
      setTurns((others) => others.filter((other) => other !== begun));
    }
  };
  const shown = turns.filter((begun) => begun.condoId === condoId).reduce(apply, known) as Map;
  return [shown, turn] as const;
};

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
