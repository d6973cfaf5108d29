import { createNavigationContainerRef } from '@react-navigation/native';
import { Alerts } from '~/components/alerts';
import { appConfig } from '~/core/config';
import { ErrorHandler } from '~/core/errors';
import { store } from '~/core/state';
import { openAlone } from '~/platform/modals';
import { uncoverApplication } from '~/platform/updates';
import { fadingScreens, getFirstScreen, getRootConfig } from './firstScreen';
import {
  forgetOpenings,
  getOpening,
  giveUpLoading,
  keepOpening,
  loadingScreens,
  type Opening,
  prepareOpening,
} from './openings';
import {
  closeLayers,
  componentIds,
  findLayer,
  type Layer,
  modalLayers,
  type OpenScreens,
  openModal,
  openRoot,
  popAbove,
  popFrom,
  pushOnto,
  rootLayer,
} from './openScreens';
import { type Navigator, publishReturn, publishTab } from './operations';
import { getScreen } from './registry';
import { allowAll, onlyOnce } from './repeatGuard';
import {
  emptyTab,
  forgetTabs,
  getShownTab,
  getTabScreen,
  getTabsBefore,
  scannerTab,
  showTab,
  type Tab,
  waitForTab,
} from './rootTab';
import { shownRoot } from './shownRoot';
import { trackModule } from './tracking';

export const container = createNavigationContainerRef();

/**
 * What was open at last. The next drawing begins with it: Android may take the application's window away and make a new
 * one while the program goes on.
 */
let lastOpen = openRoot('launch');
export const getLastOpen = () => lastOpen;

/** What is really open: swipes and the phone's back key close screens too. */
const getOpen = () => (container.isReady() ? (container.getRootState() as unknown as OpenScreens) : lastOpen);

/** Completes once the screens are drawn; without a window, the next one draws them. */
const show = (next: OpenScreens) =>
  new Promise<void>((resolve) => {
    if (!container.isReady()) {
      lastOpen = next;
      followChange();
      return resolve();
    }
    const stop = container.addListener('state', () => {
      stop();
      resolve();
    });
    container.resetRoot(next);
  });

/** Modals take turns with the dialogs over the screens. */
const slide = (change: (open: OpenScreens) => OpenScreens) =>
  openAlone(() => show(change(getOpen())), { areScreens: true });

const getOpenIds = () => getOpen().routes.flatMap(componentIds);

let openBefore: string[] = [];

/** After each change of what is open: forgets the closed screens, and tells which one comes back into view. */
export const followChange = () => {
  lastOpen = getOpen();
  const open = getOpenIds();
  forgetOpenings(open);
  const top = open.at(-1);
  if (top && top !== openBefore.at(-1) && openBefore.includes(top)) publishReturn(top);
  openBefore = open;
};

const screenOf = (componentId: string | undefined) =>
  componentId === undefined ? undefined : getOpening(componentId)?.screen.id;

const findComponent = (screen: string) => getOpenIds().find((componentId) => screenOf(componentId) === screen);

const getRoot = () => {
  const [componentId = ''] = componentIds(rootLayer(getOpen()));
  return getOpening(componentId);
};

/** Whether something loads that the user can do without; a new root opens in any case. */
const canGiveUp = () => loadingScreens.value.length > 0 && shownRoot.value !== '';

/**
 * How often the back key finds something to close: what still loads, every screen but the root, then every tab but the
 * first.
 */
export const countClosable = () => Number(canGiveUp()) + getOpenIds().length - 1 + getTabsBefore(getRoot()).length;

const returnToTab = (root?: Opening, tab?: Tab) => {
  if (!root || !tab) return false;
  showTab(root, tab);
  publishTab(tab.name);
  return true;
};

/** What still loads doesn't open. Answers whether there was anything. */
export const giveUpOpenings = () => {
  if (!canGiveUp()) return false;
  giveUpLoading();
  const root = getRoot();
  return returnToTab(root, getShownTab(root));
};

/**
 * What still loads doesn't open, else the screen on top closes, else the tab before comes back. Answers whether there
 * was any of these.
 */
export const goBack = () => {
  if (giveUpOpenings() || loadingScreens.value.length > 0) return true;
  const root = getRoot();
  const [top = '', ...below] = getOpenIds().reverse();
  if (below.length === 0) return returnToTab(root, getTabsBefore(root).at(-1));
  const closeFn = getOpening(top)?.closeFn;
  if (closeFn) closeFn();
  else if (!store?.getState().progress.inProgress) container.goBack();
  return true;
};

const isRefused = (screen: string, advice: string) => {
  if (!getScreen(screen)?.isRoot) return false;
  if (appConfig().isDevelopement) Alerts.standard('Cannot push root screen', advice);
  return true;
};

const findOpenModal = (open: OpenScreens, screen: string) =>
  modalLayers(open).findLast((layer) => screenOf(componentIds(layer)[0]) === screen);

const topOf = (layer: Layer) => componentIds(layer).at(-1);

let destinations = 0;

/** Of tabs and roots asked for while others still load, only the last is shown. */
const startDestination = () => {
  destinations += 1;
  const destination = destinations;
  return () => destination === destinations;
};

const openNewRoot = async (name?: string, properties: Record<string, unknown> = {}) => {
  const screen = getFirstScreen(name);
  publishTab(screen);
  const isLatest = startDestination();
  shownRoot.next('');
  const opening = await prepareOpening({ screen, passProps: properties }, getRootConfig(screen));
  const hasLogin = screen === 'login.home' && properties.email;
  const login = hasLogin ? await prepareOpening({ screen: 'login.login', passProps: properties }) : undefined;
  if (!isLatest()) return;
  ErrorHandler.onUserNavigate('navigate', screen);
  // Kept only once it is shown: what changes before that forgets all that isn't open.
  await slide(() => {
    const home = openRoot(keepOpening(opening), { fadesIn: fadingScreens.includes(screen) });
    return login ? pushOnto(home, rootLayer(home), keepOpening(login)) : home;
  });
  forgetTabs();
  uncoverApplication();
  shownRoot.next(screen);
};

let comingRoot: Promise<void> = Promise.resolve();

/** While a new root loads, what is to open must wait: on the former one it would go with that, or take its place. */
const waitForRoot = async () => {
  for (let awaited: typeof comingRoot | undefined; awaited !== comingRoot; ) {
    awaited = comingRoot;
    await awaited.catch(() => undefined); // told to whoever asked for that root
  }
};

const insteadOfRoot = 'Please use the root navigation instead';

/** Opens a screen where `place` puts it, once it and a root that still loads are there. Answers whether it did. */
const openScreen = (
  action: 'push' | 'modal',
  request: Parameters<typeof prepareOpening>[0],
  place: (opening: Opening) => OpenScreens,
) =>
  onlyOnce(
    request.screen,
    async () => {
      const opening = await prepareOpening(request);
      await waitForRoot();
      if (opening.isGivenUp) return false;
      ErrorHandler.onUserNavigate(action, request.screen);
      await (action === 'modal' ? slide(() => place(opening)) : show(place(opening)));
      return true;
    },
    true,
  );

export const navigator: Navigator = {
  async pushScreen(request) {
    const { screen, forModal } = request;
    if (isRefused(screen, `${screen}\n${insteadOfRoot}`)) return false;
    return openScreen('push', request, (opening) => {
      const open = getOpen(); // once: at first, each answer has new layers
      const modal = forModal ? findOpenModal(open, forModal) : undefined;
      if (modal) opening.properties.forModal = forModal;
      return pushOnto(open, modal ?? rootLayer(open), keepOpening(opening));
    });
  },

  async showModal(request) {
    const { screen, passProps, showFullScreen = false, dissmissWithGestures = true } = request;
    if (isRefused(screen, insteadOfRoot)) return false;
    return openScreen('modal', { ...request, passProps: { ...passProps, isModal: true } }, (opening) =>
      openModal(getOpen(), keepOpening(opening), { showFullScreen, dissmissWithGestures }),
    );
  },

  popScreen(componentId) {
    return onlyOnce(`pop ${componentId}`, async () => {
      const open = getOpen();
      const newest = (componentId === 'active' && open.routes.at(-1)) || rootLayer(open);
      const popped = componentId === undefined || componentId === 'active' ? topOf(newest) : componentId;
      const layer = popped && findLayer(open, popped);
      if (!layer || componentIds(layer)[0] === popped) return false;
      ErrorHandler.onUserNavigate('dismiss');
      await show(popFrom(open, layer, popped));
      return true;
    });
  },

  dismissModal(componentId) {
    return onlyOnce(`dismiss ${componentId}`, async () => {
      const open = getOpen();
      const modals = modalLayers(open);
      const dismissed = componentId ? modals.find((layer) => componentIds(layer).includes(componentId)) : modals.at(-1);
      if (!dismissed) return false;
      ErrorHandler.onUserNavigate('dismiss');
      const isClosed = ({ key }: Layer) => key === dismissed.key;
      await slide((latest) => closeLayers(latest, latest.routes.filter(isClosed)));
      return true;
    });
  },

  dismissAllModals() {
    return onlyOnce('dismiss all', async () => {
      ErrorHandler.onUserNavigate('dismissAll');
      if (modalLayers(getOpen()).length > 0) await slide((latest) => closeLayers(latest, modalLayers(latest)));
      allowAll();
      return true;
    });
  },

  popToRoot(componentId) {
    return onlyOnce(`pop all ${componentId}`, async () => {
      const open = getOpen();
      const layer = componentId ? findLayer(open, componentId) : rootLayer(open);
      const first = layer && componentIds(layer)[0];
      if (!first) return false;
      ErrorHandler.onUserNavigate('dismissAll');
      if (componentIds(layer).length > 1) await show(popAbove(open, layer, first));
      allowAll();
      return true;
    });
  },

  async popToScreen(request) {
    const componentId = findComponent(request.screen);
    if (!componentId) {
      await navigator.popToRoot();
      return;
    }
    const open = getOpen();
    const layer = findLayer(open, componentId);
    if (layer && topOf(layer) !== componentId) await show(popAbove(open, layer, componentId));
  },

  async navigateTo(request) {
    await waitForRoot();
    const componentId = findComponent(request.screen);
    if (getScreen(request.screen)?.isRoot) await navigator.navigateToTab(request);
    else if (componentId && componentIds(rootLayer(getOpen())).includes(componentId)) {
      await navigator.popToScreen(request);
    } else await navigator.pushScreen(request);
  },

  async navigateToTab({ screen, passProps }) {
    await waitForRoot();
    ErrorHandler.onUserNavigate('navigate', screen);
    if (screen === emptyTab) {
      const root = getRoot();
      if (root) waitForTab(root);
      return true;
    }
    if (screen === scannerTab) {
      await navigator.dismissAllModals();
      await navigator.popToRoot();
    }
    publishTab(screen);
    const tabScreen = getTabScreen(screen);
    if (!getScreen(tabScreen)?.isRoot) return true;
    const isLatest = startDestination();
    const opening = await prepareOpening({ screen: tabScreen, passProps });
    if (opening.isGivenUp) return false;
    const root = getRoot();
    if (isLatest() && root) {
      showTab(root, { name: screen, opening });
      trackModule(opening);
    }
    return true;
  },

  startSinglePageApp(name, properties) {
    comingRoot = openNewRoot(name, properties);
    return comingRoot;
  },

  isLoaded: (screen) => findComponent(screen) !== undefined,

  getStackSize: () => componentIds(rootLayer(getOpen())).filter(getOpening).length,
};
