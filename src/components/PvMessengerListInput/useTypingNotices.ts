import { useEffect, useRef } from 'react';
import { Meteor } from '~/server/meteor';

const pause = 5000;

// A notice that doesn't arrive is no loss.
const notify = (method: string, ...args: string[]) => void Meteor.call(method, ...args).catch(() => undefined);

/** Tells the others of a conversation that the user is writing, until the keys have rested for a while. */
export const useTypingNotices = (conversationId?: string | null) => {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const end = () => {
    clearTimeout(timer.current);
    timer.current = undefined;
    notify('userIsNotTyping');
  };
  const latestEnd = useRef(end);
  useEffect(() => () => latestEnd.current(), []);

  const type = () => {
    if (!conversationId) return;
    if (!timer.current) notify('userIsTyping', conversationId);
    clearTimeout(timer.current);
    timer.current = setTimeout(end, pause);
  };
  return { type, end };
};
