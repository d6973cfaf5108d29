import { NavigationContainer, type ParamListBase, type RouteProp, useIsFocused } from '@react-navigation/native';
import { createNativeStackNavigator, type NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { type ComponentType, useEffect, useState } from 'react';
import { followBackKey } from '~/platform/backKey';
import { ignoreSecondTap, Layer, sheetPresentation } from '~/platform/layers';
import { useLinkOfWindow } from '~/platform/links';
import { container, countClosable, followChange, getLastOpen, goBack, navigator } from './navigator';
import { getOpening, loadingScreens, type Opening } from './openings';
import type { LayerLook } from './openScreens';
import { provideNavigator } from './operations';
import { rootTab } from './rootTab';
import { LayerSwipes } from './useSwipeBack';

export interface MainNavigatorProps {
  componentId: string;
  opening: Opening;
}

let MainNavigator: ComponentType<MainNavigatorProps> = () => null;

/** What draws each opened screen with everything around it. */
export const setMainNavigator = (component: ComponentType<MainNavigatorProps>) => {
  MainNavigator = component;
};

const Layers = createNativeStackNavigator<{ root: LayerLook; modal: LayerLook }>();
const Screens = createNativeStackNavigator<{ screen: undefined }>();

const OpenedScreen = ({ route }: { route: RouteProp<ParamListBase> }) => {
  const opening = getOpening(route.key);
  return opening ? <MainNavigator componentId={route.key} opening={opening} /> : null;
};

const LayerScreens = ({ route }: { route: RouteProp<{ root: LayerLook; modal: LayerLook }> }) => {
  const [swipes] = useState(() => ({
    pullsDown: route.params.dissmissWithGestures ?? true,
    asking: new Set<object>(),
  }));
  return (
    <Layer isCovered={!useIsFocused()} isSheet={route.name === 'modal' && !route.params.showFullScreen}>
      <LayerSwipes value={swipes}>
        {/* From iOS 26 on, a swipe anywhere would go back: sliders, weeks and maps are moved that way too. */}
        <Screens.Navigator
          screenOptions={{ headerShown: false, animation: 'slide_from_right', fullScreenGestureEnabled: false }}
        >
          <Screens.Screen name="screen" component={OpenedScreen} />
        </Screens.Navigator>
      </LayerSwipes>
    </Layer>
  );
};

const modalOptions = ({ showFullScreen, dissmissWithGestures }: LayerLook): NativeStackNavigationOptions => ({
  presentation: showFullScreen ? 'fullScreenModal' : sheetPresentation,
  animation: 'slide_from_bottom',
  gestureEnabled: dissmissWithGestures,
});

let followScreens = () => {};

/** The back key is for whoever asked for it last: this has to happen after the container, which only closes. */
const useBackKeyOfScreens = () =>
  useEffect(() => {
    const { follow, stop } = followBackKey({ getDepth: countClosable, goBack });
    followScreens = follow;
    const tabs = rootTab.subscribe(follow);
    // What has loaded opens in the same turn, and takes its own place.
    const loading = loadingScreens.subscribe(() => setTimeout(follow));
    return () => {
      tabs.unsubscribe();
      loading.unsubscribe();
      stop();
    };
  }, []);

const onStateChange = () => {
  ignoreSecondTap();
  followChange();
  followScreens();
};

/** A new window may be drawn before the former one is taken away: what that one still does isn't for this one. */
const holdContainer = (drawn: typeof container.current) => {
  container.current = drawn;
  return () => {
    if (container.current === drawn) container.current = null;
  };
};

/** Every screen that is open: the root stack, and over it a stack for each modal. */
export const NavigationRoot = () => {
  useBackKeyOfScreens();
  useLinkOfWindow();
  return (
    <NavigationContainer
      ref={holdContainer}
      initialState={getLastOpen()}
      onReady={() => provideNavigator(navigator)}
      onStateChange={onStateChange}
      documentTitle={{ enabled: false }}
    >
      <Layers.Navigator screenOptions={{ headerShown: false }}>
        <Layers.Screen
          name="root"
          component={LayerScreens}
          options={({ route }) => ({ animation: route.params.fadesIn ? 'fade' : 'none' })}
        />
        <Layers.Screen name="modal" component={LayerScreens} options={({ route }) => modalOptions(route.params)} />
      </Layers.Navigator>
    </NavigationContainer>
  );
};
