import { useEffect, useRef } from 'react';
import { useLoadable } from '~/core/hooks';
import { watchForeground } from '~/platform/appState';
import { type Channel, getCommentsAndHistory } from './ticketConversation';

const shown = new Set<() => Promise<void>>();

/** Reads the conversation on the screen anew, after something was done to its ticket. Never rejects. */
export const refresh = async () => {
  await Promise.all([...shown].map((reload) => reload()));
};

/** What was said about a ticket and done to it, the newest first. */
export const useConversation = (condoId: string, ticketId: string, canSeeNotes: boolean) => {
  const channels: Channel[] = canSeeNotes ? ['internal', 'public'] : ['public'];
  const conversation = useLoadable(
    () => getCommentsAndHistory(condoId, ticketId, channels, true),
    [condoId, ticketId, canSeeNotes],
  );
  const reload = useRef(conversation.refresh);
  reload.current = conversation.refresh;
  useEffect(() => {
    const reloadThis = () => reload.current();
    shown.add(reloadThis);
    const stopWatching = watchForeground(() => void reloadThis());
    return () => {
      shown.delete(reloadThis);
      stopWatching();
    };
  }, []);

  /** Adds the next older entries; when they can't be had, what is there stays. */
  const readOn = async () => {
    const entries = await getCommentsAndHistory(condoId, ticketId, channels).catch(() => undefined);
    if (entries) conversation.mutate(entries);
  };
  return { conversation, readOn };
};
