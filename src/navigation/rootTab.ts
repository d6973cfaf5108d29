import { BehaviorSubject } from 'rxjs';
import type { Opening } from './openings';

export interface Tab {
  name: string;
  opening: Opening;
}

interface RootTabs {
  /** The root screen that shows them. */
  root?: Opening;
  /** The last one is shown. */
  visited: Tab[];
  /** A spinner stands in the tab's place until the next one is there. */
  isWaiting: boolean;
}

/** What the root screen shows. Tabs have no screen of their own in the navigator: they take turns in this place. */
export const rootTab = new BehaviorSubject<RootTabs>({ visited: [], isWaiting: false });

/** Those of a root that is gone. */
export const forgetTabs = () => rootTab.next({ visited: [], isWaiting: false });

const getVisited = (root: Opening) =>
  rootTab.value.root === root ? rootTab.value.visited : [{ name: root.screen.id, opening: root }];

export const getRootTab = (root: Opening) => ({
  opening: getShownTab(root)?.opening ?? root,
  isWaiting: rootTab.value.root === root && rootTab.value.isWaiting,
});

export const waitForTab = (root: Opening) => rootTab.next({ root, visited: getVisited(root), isWaiting: true });

/** Reads codes with the camera. */
export const scannerTab = 'qrCode.index';

const homes = ['feed.index', 'kesu.index', 'overview.index'];

/** The home screens share one tab. */
export const isHome = (screen: string) => homes.includes(screen);

const isSameTab = (name: string, other: string) => name === other || (isHome(name) && isHome(other));

export const showTab = (root: Opening, tab: Tab) => {
  // To go back to the scanner would only turn the camera on.
  const visited = getVisited(root).filter(({ name }) => name !== scannerTab);
  const place = visited.findIndex(({ name }) => isSameTab(name, tab.name));
  const before = place < 0 ? visited : visited.slice(0, place);
  rootTab.next({ root, visited: [...before, tab], isWaiting: false });
};

export const getShownTab = (root?: Opening) => (root ? getVisited(root).at(-1) : undefined);

/** The tabs that the back key leads to. */
export const getTabsBefore = (root?: Opening) => (root ? getVisited(root).slice(0, -1) : []);

/** The tab name that only shows the spinner. */
export const emptyTab = 'empty';

/** The registered screen of a tab: partner links have tab names of their own, but one screen draws them all. */
export const getTabScreen = (tab: string) => {
  if (tab.includes('uniqueLink/')) return 'uniqueLink.index';
  if (tab.includes('samlIntegration/')) return 'samlIntegration.index';
  return tab;
};
