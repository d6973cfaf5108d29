import { useEffect, useEffectEvent } from 'react';
import { Subject } from 'rxjs';
import { Meteor } from '~/server/meteor';
import type { LateSearch } from '~/server/sendOnce';
import type { Draft } from './draft';

/** Messages that weren't sent, and whose writers had left by then; by writer and thread. */
const left = new Map<string, readonly Draft[]>();
const additions = new Subject<string>();

/**
 * Takes what was left in a thread, and gives the function that leaves something there. What may be on the server waits
 * until that is known: no input has it that could lose it again.
 */
export const useLeftMessages = (thread: string | null | undefined, take: (message: Draft) => void) => {
  // Another user of this device may come to the same thread.
  const home = thread && `${Meteor.userId} ${thread}`;
  const takeAll = useEffectEvent(() => {
    const messages = left.get(home ?? '') ?? [];
    left.delete(home ?? '');
    messages.forEach(take);
  });
  useEffect(() => {
    takeAll();
    const watching = additions.subscribe((changed) => changed === home && takeAll());
    return () => watching.unsubscribe();
  }, [home]);

  return async (message: Draft, search?: LateSearch) => {
    if (!home || (await search?.(() => true))) return;
    left.set(home, [...(left.get(home) ?? []), message]);
    additions.next(home);
  };
};
