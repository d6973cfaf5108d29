import { useEffect, useState } from 'react';
import type { MenuEntry } from './menus/menuItems';
import { navigateToTab, tabChangedObserver } from './operations';
import { findScreenId } from './registry';
import { emptyTab } from './rootTab';
import { trackMenuEntry } from './tracking';

const nextFrame = () => new Promise(requestAnimationFrame);

/** Opens entries of the menus as tabs. */
export const useNavigator = () => {
  const [currentTab, setCurrentTab] = useState<string | null>(null);
  useEffect(() => {
    const tabs = tabChangedObserver.subscribe((tab) => tab && setCurrentTab(tab));
    return () => tabs.unsubscribe();
  }, []);

  const navigator = async (entry: MenuEntry) => {
    const screen = findScreenId(entry.screen);
    if (!screen || screen === currentTab) return;
    setCurrentTab(screen);
    await navigateToTab({ screen: emptyTab });
    // The spinner is drawn before the next screen keeps the thread busy.
    await nextFrame();
    await nextFrame();
    trackMenuEntry(entry);
    await navigateToTab({ screen, passProps: { ...entry } });
  };
  return { currentTab, navigator };
};
