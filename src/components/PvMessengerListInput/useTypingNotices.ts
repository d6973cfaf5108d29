import { useEffect, useRef } from 'react';
import { amNotTyping, amTyping } from '~/server/messengerService';

const pause = 5000;

const ignoreLoss = () => undefined; // the next notice makes up for it

/** Tells the others of a conversation that the user is writing, until the keys have rested for a while. */
export const useTypingNotices = (conversationId?: string | null) => {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const end = () => {
    clearTimeout(timer.current);
    timer.current = undefined;
    amNotTyping().catch(ignoreLoss);
  };
  const latestEnd = useRef(end);
  useEffect(() => () => latestEnd.current(), []);

  const type = () => {
    if (!conversationId) return;
    if (!timer.current) amTyping(conversationId).catch(ignoreLoss);
    clearTimeout(timer.current);
    timer.current = setTimeout(end, pause);
  };
  return { type, end };
};
