import { useMemo } from 'react';
import { PvSpinner } from '~/components/PvSpinner';
import type { MainNavigatorProps } from '~/navigation/NavigationRoot';
import { newNavigationObject } from '~/navigation/navigationObject';
import { getRootTab, rootTab } from '~/navigation/rootTab';
import { useStream } from '~/server/meteor/hooks';
import { PvNavigationView } from './PvNavigationView';
import { ScreenBoundary } from './ScreenBoundary';
import { ScreenContent } from './ScreenContent';
import { getScreenType } from './screenType';

/** One opened screen in its chrome. The root screen is the place of all tabs, which share its chrome. */
const FramedScreen = ({ componentId, opening }: MainNavigatorProps) => {
  const type = getScreenType(opening);
  useStream(rootTab, () => rootTab.value);
  const { opening: shown, isWaiting } = getRootTab(opening);
  const { chrome, navigation } = useMemo(() => newNavigationObject(shown), [shown]);
  const state = useStream(chrome, () => chrome.value);
  return (
    <ScreenBoundary componentId={componentId} type={type} screenId={state.idScreen}>
      <PvNavigationView
        componentId={componentId}
        type={type}
        screen={opening.screen}
        needsCondo={shown.screen.needsCondo}
        properties={shown.properties}
        chrome={isWaiting ? { ...state, buttons: [] } : state}
      >
        {isWaiting ? (
          <PvSpinner visible />
        ) : (
          <ScreenBoundary key={shown.screen.id} componentId={componentId} type={type} screenId={state.idScreen}>
            <ScreenContent componentId={componentId} opening={shown} navigation={navigation} />
          </ScreenBoundary>
        )}
      </PvNavigationView>
    </ScreenBoundary>
  );
};

export const ScreenFrame = (props: MainNavigatorProps) =>
  props.opening.screen.isBare ? <ScreenContent {...props} /> : <FramedScreen {...props} />;
