import { createContext, useContext, useEffect, useEffectEvent, useState } from 'react';
import { Platform } from 'react-native';
import { forgetOpened, move, type Place, remove, want } from './turns';

/**
 * An iPhone opens no modal beside another, nor while one comes or leaves: it drops it, or leaves a layer over the screen
 * that takes all touches. So they take turns there. Its alerts have a window of their own, and need none.
 */
const takesTurns = Platform.OS === 'ios';

/** In milliseconds: how long the phone slides or fades a modal, with a little to spare. */
const slideTime = 600;

/** The modals in which something stands. */
export const Below = createContext<readonly Place[]>([]);

/** Whether other screens lie over these: an iPhone opens no modal from beneath. */
export const UnderScreens = createContext(false);

/** For a modal of ours: whether it may be open, and what it tells about itself. */
export const useTurn = (visible: boolean, isAnimated: boolean) => {
  const below = useContext(Below);
  const isWanted = !useContext(UnderScreens) && visible;
  const [isShown, setShown] = useState(false);
  const [place] = useState<Place>(() => ({ below, isWanted: false, phase: 'away' }));
  const [inside] = useState(() => [...below, place]);
  const leave = useEffectEvent(() => remove(place, isAnimated ? slideTime : 50));
  useEffect(() => {
    if (!takesTurns) return;
    place.onTurn = setShown;
    return () => leave();
  }, [place]);
  useEffect(() => {
    if (takesTurns) want(place, isWanted);
  }, [place, isWanted]);
  return {
    isShown: takesTurns ? isShown : visible,
    inside,
    onShow: () => takesTurns && move(place, 'there'),
    onDismiss: () => place.phase === 'leaving' && move(place, 'away'),
  };
};

/** Waits until no modal comes or leaves; until the function that it gives is called, none of ours does either. */
const takeTurn = (areScreens?: boolean) =>
  new Promise<() => void>((resolve) => {
    const place: Place = {
      areScreens,
      isWanted: false,
      phase: 'away',
      onTurn() {
        resolve(() => remove(place, slideTime)); // first: the next ones are told within `move`
        move(place, 'there');
      },
    };
    want(place, true);
  });

interface Opened {
  /** Whether `open` goes on until it is closed. What doesn't tell has been closed by the next touch on our screens. */
  tellsEnd?: boolean;
  /** Screens that slide over the others, or away from them. */
  areScreens?: boolean;
}

/** For what the phone itself lays over the screens. */
export const openAlone = async <Result>(open: () => Promise<Result>, { tellsEnd = true, areScreens }: Opened = {}) => {
  if (!takesTurns) return open();
  await undefined; // what was closed just before begins to leave
  const leave = await takeTurn(areScreens);
  let isOpen = false;
  try {
    const result = await open();
    isOpen = !tellsEnd;
    return result;
  } finally {
    if (!isOpen) leave();
  }
};

/** To be called at each touch on our screens. */
export const noteTouch = takesTurns ? forgetOpened : undefined;
