import { NavigationContainer, type ParamListBase, type RouteProp, useIsFocused } from '@react-navigation/native';
import { createNativeStackNavigator, type NativeStackNavigationOptions } from '@react-navigation/native-stack';
import type { ComponentType } from 'react';
import { followBackKey } from '~/platform/backKey';
import { ignoreSecondTap, Layer, sheetPresentation } from '~/platform/layers';
import { container, countClosable, followChange, goBack, navigator } from './navigator';
import { getOpening, loadingScreens, type Opening } from './openings';
import { type LayerLook, openRoot } from './openScreens';
import { provideNavigator } from './operations';
import { rootTab } from './rootTab';
import { PullsDown } from './useSwipeBack';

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

const LayerScreens = ({ route }: { route: RouteProp<{ root: LayerLook; modal: LayerLook }> }) => (
  <Layer isCovered={!useIsFocused()} isSheet={route.name === 'modal' && !route.params.showFullScreen}>
    <PullsDown value={route.params.dissmissWithGestures ?? true}>
      {/* From iOS 26 on, a swipe anywhere would go back: sliders, weeks and maps are moved that way too. */}
      <Screens.Navigator
        screenOptions={{ headerShown: false, animation: 'slide_from_right', fullScreenGestureEnabled: false }}
      >
        <Screens.Screen name="screen" component={OpenedScreen} />
      </Screens.Navigator>
    </PullsDown>
  </Layer>
);

const modalOptions = ({ showFullScreen, dissmissWithGestures }: LayerLook): NativeStackNavigationOptions => ({
  presentation: showFullScreen ? 'fullScreenModal' : sheetPresentation,
  animation: 'slide_from_bottom',
  gestureEnabled: dissmissWithGestures,
});

let followScreens = () => {};

const onReady = () => {
  followScreens = followBackKey({ getDepth: countClosable, goBack });
  rootTab.subscribe(followScreens);
  // What has loaded opens in the same turn, and takes its own place.
  loadingScreens.subscribe(() => setTimeout(followScreens));
  provideNavigator(navigator);
};

/** Android may draw all anew while the program goes on: then everything is open as before. */
let open: Parameters<typeof NavigationContainer>[0]['initialState'] = openRoot('launch');

const onStateChange = () => {
  open = container.getRootState();
  ignoreSecondTap();
  followChange();
  followScreens();
};

/** Every screen that is open: the root stack, and over it a stack for each modal. */
export const NavigationRoot = () => (
  <NavigationContainer
    ref={container}
    initialState={open}
    onReady={onReady}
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
