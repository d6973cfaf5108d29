import { useEffect, useRef, useState } from 'react';
import { StidAuthentificationState } from '../AccessControl';

const { INITIAL_STATE, AUTHENTIFICATION_IN_PROGRESS, AUTHENTIFICATION_DONE, AUTHENTIFICATION_ERROR } =
  StidAuthentificationState;
const outcomeTime = 3000;

/** The door before which the phone is. Its outcome shows for a while, then the cards are back. */
export const useDoor = (tellError: (key: string) => void) => {
  const [connectState, setConnectState] = useState<number>(INITIAL_STATE);
  const back = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(back.current), []);

  const change = (state: number) => {
    clearTimeout(back.current);
    setConnectState(state);
  };
  return {
    connectState,
    /** The phone has met a reader; the message is the key of what came of it. */
    detect(message = 'STID_SUCCESSFUL') {
      const hasFailed = message !== 'STID_SUCCESSFUL';
      if (hasFailed) tellError(message);
      change(hasFailed ? INITIAL_STATE : AUTHENTIFICATION_IN_PROGRESS);
    },
    complete(code?: number) {
      change(code === 0 ? AUTHENTIFICATION_DONE : AUTHENTIFICATION_ERROR);
      back.current = setTimeout(() => setConnectState(INITIAL_STATE), outcomeTime);
    },
    reset: () => change(INITIAL_STATE),
  };
};
