/*
 * Opens a small application of three modules inside the gallery, so that titles, header buttons,
 * tabs and slow loading can be tried in the real chrome. The frame is handed to the navigator at
 * import; the screens are registered when OpenScreens mounts, and the first one is started right
 * after. That happens while SignedIn still shows its waiting text, so Root finds the registry
 * filled when it is drawn.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { setMainNavigator } from '~/navigation/NavigationRoot';
import { navigateToTab, pushScreen, startSinglePageApp } from '~/navigation/operations';
import { registerModules } from '~/navigation/registry';
import type { ScreenComponent, ScreenProps } from '~/navigation/types';
import { NavigationButton } from '~/shell/NavigationButton';
import { Root } from '~/shell/Root';
import { ScreenFrame } from '~/shell/ScreenFrame';
import { SignedIn } from './SignedIn';

/** Tells its title and its button anew at each drawing. */
const Counter = ({ setNavTitle, setButtons }: ScreenProps) => {
  const [count, setCount] = useState(0);
  // Without a dependency list this runs after every drawing. The button's handler holds the count
  // of its own drawing, so a button set just once would go on setting 1.
  useEffect(() => {
    setNavTitle(`Counted to ${count}`);
    setButtons([<NavigationButton key="count" value="Count" onPress={() => setCount(count + 1)} />]);
  });
  return <Text>Counter</Text>;
};

/**
 * Neither call is awaited: the tab is asked for while the home, which takes 1000 ms to load, may
 * still be on its way.
 */
const openHome = () => {
  void startSinglePageApp('feed.index');
  void navigateToTab({ screen: 'forum.index' });
};

const First = () => (
  <>
    <PvButton title="Open the counter" onPress={() => pushScreen({ screen: 'forum.details' })} />
    <PvButton title="Open a slow home, and follow a link" onPress={openHome} />
  </>
);

/**
 * Imitates a dynamic import: the promise gives an object with the component under "default".
 * setTimeout passes its third argument on to resolve.
 */
const show = (component: ScreenComponent, time = 0) => ({
  load: () => new Promise<{ default: ScreenComponent }>((resolve) => setTimeout(resolve, time, { default: component })),
});

setMainNavigator(ScreenFrame);

/** Screens in the chrome of the application, opened by its navigator. */
export const OpenScreens = () => {
  useEffect(() => {
    // Must come before the start below, which looks for "login.home": the module's name, a dot,
    // and the key under screens.
    registerModules({
      Home: { module: 'login', screens: { home: { ...show(First), isRoot: true, hideTabBar: true } } },
      Feed: { module: 'feed', screens: { index: { ...show(() => <Text>Home</Text>, 1000), isRoot: true } } },
      Forum: {
        module: 'forum',
        screens: { index: { ...show(() => <Text>The forum</Text>), isRoot: true }, details: show(Counter) },
      },
    });
    void startSinglePageApp('login.home');
  }, []);
  return (
    <SignedIn>
      <View style={styles.phone}>
        <Root />
      </View>
    </SignedIn>
  );
};

const styles = StyleSheet.create({ phone: { height: 700 } });
