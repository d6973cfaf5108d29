import { memo, useEffect, useEffectEvent, useState } from 'react';
import { PvSpinner } from '~/components/PvSpinner';
import type { MainNavigatorProps } from '~/navigation/NavigationRoot';
import type { LoadedScreen, NavigationObject } from '~/navigation/types';
import { isConnectionLost, untilConnected } from '~/server/meteor';
import { PvNoInternet } from './gates/PvNoInternet';

interface Props extends MainNavigatorProps {
  navigation?: NavigationObject;
}

/**
 * The screen's drawn part, in its feature's context; asked for again where it couldn't be loaded before. Changes of the
 * chrome don't draw it again: a screen may set its title and buttons at every drawing.
 */
export const ScreenContent = memo(({ componentId, opening, navigation }: Props) => {
  const { screen, properties } = opening;
  const [loadedLate, setLoadedLate] = useState<LoadedScreen>();
  const loaded = opening.loaded ?? loadedLate;
  const load = () =>
    screen.load().then(setLoadedLate, (error) => console.warn(`The screen ${screen.id} could not be loaded`, error));
  // The chrome tells that there is no connection; once that is back, the screen is asked for again.
  const [isWaiting, setIsWaiting] = useState(() => !screen.isBare && isConnectionLost());
  const loadOnReturn = useEffectEvent(load);
  useEffect(() => {
    if (loaded || !isWaiting) return;
    void untilConnected()
      .then(() => loadOnReturn())
      .then(() => setIsWaiting(false));
  }, [loaded, isWaiting]);

  if (!loaded) return isWaiting ? <PvSpinner visible /> : <PvNoInternet onRetry={load} />;
  const { default: Screen, contextProvider: ContextProvider } = loaded;
  const screenProperties = { ...properties, ...navigation, componentId };
  const drawn = <Screen {...screenProperties} />;
  if (!ContextProvider) return drawn;
  return (
    <ContextProvider {...screenProperties} isRoot={screen.isRoot || screen.isCtxRoot || false}>
      {drawn}
    </ContextProvider>
  );
});
