import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useScreenReturn } from '~/core/hooks';
import type { ScreenProps } from '~/navigation/types';
import { watchAppState } from '~/platform/appState';

/** A door that the user has seen open is over with the next look at the badge: that is for another door. */
export const useOpenedDoor = ({ componentId, setButtons }: Pick<ScreenProps, 'componentId' | 'setButtons'>) => {
  const [isOpened, setOpened] = useState(false);
  const wasSeen = useRef(false);
  const follow = useEffectEvent((isInFront: boolean) => {
    if (!isInFront) wasSeen.current = isOpened;
    else if (wasSeen.current) setOpened(false);
  });
  useEffect(() => watchAppState((state) => follow(state === 'active')), []);
  useScreenReturn(componentId, () => setOpened(false));
  // A link or a shortcut to the tab that is open gives its screen new functions.
  const latest = useRef(setButtons);
  useEffect(() => {
    if (latest.current !== setButtons) setOpened(false);
    latest.current = setButtons;
  }, [setButtons]);
  return { isOpened, onOpen: () => setOpened(true) };
};
