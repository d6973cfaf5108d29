import { useStream } from '~/server/meteor/hooks';
import type { MenuEntry } from './menus/menuItems';
import { getCurrentTab, navigateToTab, publishTab, tabChangedObserver } from './operations';
import { findScreenId, getScreen } from './registry';
import { emptyTab, getTabScreen } from './rootTab';
import { trackMenuEntry } from './tracking';

const nextFrame = () => new Promise(requestAnimationFrame);

/** Opens an entry of the menus as a tab. */
export const openMenuEntry = async (entry: MenuEntry) => {
  const screen = findScreenId(entry.screen);
  if (!screen || screen === getCurrentTab()) return;
  publishTab(screen); // its button lights up at once
  await navigateToTab({ screen: emptyTab });
  // The spinner is drawn before the next screen keeps the thread busy.
  await nextFrame();
  await nextFrame();
  trackMenuEntry(entry);
  await navigateToTab({ screen, passProps: { ...entry } });
};

/** Loads what the entries open ahead of time, one after the other. */
export const prepareEntries = async (entries: readonly MenuEntry[]) => {
  for (const { screen } of entries) {
    await getScreen(getTabScreen(screen))
      ?.load()
      .catch(() => undefined); // it is loaded again when it opens
  }
};

/** For what shows the current tab; what only opens others takes `openMenuEntry`, and isn't drawn again at each change. */
export const useNavigator = () => ({
  currentTab: useStream(tabChangedObserver, getCurrentTab),
  navigator: openMenuEntry,
});
