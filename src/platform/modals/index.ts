import { createContext, useContext, useEffect, useState } from 'react';
import { Platform } from 'react-native';
import { awaitRest, enter, move, type Place, remove, want } from './turns';

/**
 * An iPhone opens no modal beside another, nor while one comes or leaves: it drops it, or leaves a layer over the screen
 * that takes all touches. So they take turns there.
 */
const takesTurns = Platform.OS === 'ios';

/** In milliseconds: how long the phone slides or fades a modal, with a little to spare. */
export const slideTime = 600;

export const Below = createContext<readonly Place[]>([]);

/** For a modal of ours: whether it may be open, and what it tells about itself. */
export const useTurn = (visible: boolean, leavingTime: number, onDismiss?: () => void) => {
  const below = useContext(Below);
  const [isShown, setShown] = useState(false);
  const [place] = useState<Place>(() => ({ below, isWanted: false, phase: 'away' }));
  useEffect(() => {
    if (!takesTurns) return;
    place.onTurn = setShown;
    enter(place);
    return () => remove(place, leavingTime);
  }, [place, leavingTime]);
  useEffect(() => {
    place.onGone = onDismiss;
  });
  useEffect(() => {
    if (takesTurns) want(place, visible);
  }, [place, visible]);
  const [inside] = useState(() => [...below, place]);
  if (!takesTurns) return { isShown: visible, inside, onShow() {}, onDismiss };
  return {
    isShown,
    inside,
    onShow: () => move(place, 'there'),
    onDismiss: () => place.phase === 'leaving' && move(place, 'away'),
  };
};

/** For what the phone itself opens over the screens: it waits for our modals, and they for its end. */
export const openAlone = async <Result>(open: () => Promise<Result>) => {
  if (!takesTurns) return open();
  await awaitRest();
  const place: Place = { below: [], isWanted: true, phase: 'there' };
  enter(place);
  try {
    return await open();
  } finally {
    remove(place, slideTime); // it answers before it has left
  }
};

/** The phone slides a screen over the others, or away from them: our modals wait for its end. */
export const letSlide = () => {
  if (!takesTurns) return;
  const place: Place = { below: [], isWanted: true, phase: 'there' };
  enter(place);
  remove(place, slideTime);
};
