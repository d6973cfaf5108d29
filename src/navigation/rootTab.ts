import { BehaviorSubject } from 'rxjs';
import type { Opening } from './openings';

interface RootTab {
  /** The root screen that shows the tab. */
  root?: Opening;
  opening?: Opening;
  /** A spinner stands in the tab's place until the next one is there. */
  isWaiting: boolean;
}

/** What the root screen shows. Tabs have no screen of their own in the navigator: they take turns in this place. */
export const rootTab = new BehaviorSubject<RootTab>({ isWaiting: false });

export const getRootTab = (root: Opening): RootTab & { opening: Opening } => {
  const { value } = rootTab;
  return value.root === root && value.opening
    ? { ...value, opening: value.opening }
    : { opening: root, isWaiting: false };
};

/** The tab name that only shows the spinner. */
export const emptyTab = 'empty';

/** The registered screen of a tab: partner links have tab names of their own, but one screen draws them all. */
export const getTabScreen = (tab: string) => {
  if (tab.includes('uniqueLink/')) return 'uniqueLink.index';
  if (tab.includes('samlIntegration/')) return 'samlIntegration.index';
  return tab;
};
