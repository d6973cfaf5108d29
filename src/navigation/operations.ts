import { BehaviorSubject, type Observable, Subject } from 'rxjs';

type Properties = Record<string, unknown>;

/**
 * The table of the feature modules says here by declaration merging which screens there are, and which properties each
 * takes.
 */
// biome-ignore lint/suspicious/noEmptyInterface: it is filled by merging.
export interface Registered {}

type Screens = Registered extends { screens: infer All } ? All : Record<string, Properties>;

export type ScreenId = keyof Screens & string;

declare const known: unique symbol;
/** An id from outside for which `findScreenId` found a screen. What properties that screen takes isn't known. */
export type FoundScreenId = string & { [known]: true };

type AnyScreenId = ScreenId | FoundScreenId;

/** One of the registered screens, with the properties that it takes under the name `Given`. */
type WithProperties<Given extends string> =
  | { [Id in ScreenId]: { screen: Id } & { [Name in Given]?: Screens[Id] } }[ScreenId]
  | ({ screen: FoundScreenId } & { [Name in Given]?: Properties });

/** A request as the screens write it. */
export type Typed<Request> = Omit<Request, 'screen' | 'passProps'> & WithProperties<'passProps'>;

/** How a screen is to open, in whatever way. */
export interface OpeningRequest {
  screen: string;
  title?: string;
  subtitle?: string;
  passProps?: Properties;
}

export interface ScreenRequest extends OpeningRequest {
  /** The screen id of the open modal to push into. */
  forModal?: string;
}

export interface ModalRequest extends OpeningRequest {
  showFullScreen?: boolean;
  dissmissWithGestures?: boolean;
}

export interface TabRequest {
  screen: string;
  passProps?: Properties;
}

/** What opens and closes screens. The running navigator hands it over; until then requests wait. */
export interface Navigator {
  pushScreen(request: ScreenRequest): Promise<boolean>;
  showModal(request: ModalRequest): Promise<boolean>;
  popScreen(componentId?: string): Promise<boolean>;
  dismissModal(componentId?: string): Promise<boolean>;
  dismissAllModals(): Promise<boolean>;
  popToRoot(componentId?: string): Promise<boolean>;
  popToScreen(request: ScreenRequest): Promise<void>;
  navigateTo(request: ScreenRequest): Promise<void>;
  /** Answers false when the user went back or elsewhere while it loaded. */
  navigateToTab(request: TabRequest): Promise<boolean>;
  startSinglePageApp(screen?: string, properties?: Properties): Promise<void>;
  isLoaded(screen: string): boolean;
  getStackSize(): number;
}

let navigator: Navigator | undefined;
let waiting: ((running: Navigator) => void)[] = [];

export const provideNavigator = (running: Navigator) => {
  navigator = running;
  const due = waiting;
  waiting = [];
  for (const go of due) go(running);
};

const running = () =>
  new Promise<Navigator>((resolve) => {
    if (navigator) resolve(navigator);
    else waiting.push(resolve);
  });

export const pushScreen = async (request: Typed<ScreenRequest>) => (await running()).pushScreen(request);

export const showModal = async (request: Typed<ModalRequest>) => (await running()).showModal(request);

/** Pops that screen; "active" is the top of the newest modal's stack, nothing the top of the root stack. */
export const popScreen = async (componentId?: string) => (await running()).popScreen(componentId);

/** Closes the modal in which that screen lies, if it is still there; without an id, the newest modal. */
export const dismissModal = async (componentId?: string) => (await running()).dismissModal(componentId);

export const dismissAllModals = async () => (await running()).dismissAllModals();

export const popToRoot = async (componentId?: string) => (await running()).popToRoot(componentId);

/** Goes back to the screen if it is open, else to the root of the stack. */
export const popToScreen = async (request: Typed<ScreenRequest>) => (await running()).popToScreen(request);

/** Opens the screen in the way that fits it: as a tab, by going back to it, or by a push. */
export const navigateTo = async (request: Typed<ScreenRequest>) => (await running()).navigateTo(request);

/** The tab "empty" only shows a spinner. */
export const navigateToTab = async (request: Typed<TabRequest> | { screen: 'empty' }) =>
  (await running()).navigateToTab(request);

/** Replaces everything open by one root screen; without a name, by the home screen of the user's role. */
export const startSinglePageApp = async <Id extends ScreenId>(screen?: Id, properties?: Screens[Id]) =>
  (await running()).startSinglePageApp(screen, properties);

type FromTab = { tab: AnyScreenId } & WithProperties<'screenProps'>;

export const pushScreenFromTab = async ({ tab, screen, screenProps }: FromTab) => {
  const navigator = await running();
  const isOpen = await navigator.navigateToTab({ screen: tab });
  return isOpen && navigator.pushScreen({ screen, passProps: screenProps });
};

export const openModalFromTab = async ({ tab, screen, screenProps }: FromTab) => {
  const navigator = await running();
  const isOpen = await navigator.navigateToTab({ screen: tab });
  return isOpen && navigator.showModal({ screen, passProps: screenProps });
};

interface ScreenAction<Result> {
  /** What the screen gives to its `onDone`; never settles when the screen was refused. */
  result: Promise<Result>;
  close(): void;
}

const withDone = <Request extends OpeningRequest>(request: Request, onDone: unknown): Request => ({
  ...request,
  passProps: { ...request.passProps, onDone },
});

export const pushActionScreen = <Result = unknown>(request: Typed<ScreenRequest>): ScreenAction<Result> => ({
  result: new Promise<Result>((onDone) => {
    running().then((navigator) => navigator.pushScreen(withDone(request, onDone)));
  }),
  close: () => {},
});

/** The promise that `onDone` gives the modal settles with `close`, so that it can wait for the opener's work. */
export const showActionModal = <Result = unknown>(request: Typed<ModalRequest>): ScreenAction<Result> => {
  let close = () => {};
  const closed = new Promise<void>((resolve) => {
    close = resolve;
  });
  const result = new Promise<Result>((resolve) => {
    const onDone = (value: Result) => {
      resolve(value);
      return closed;
    };
    running().then((navigator) => navigator.showModal(withDone(request, onDone)));
  });
  return { result, close };
};

let lastPostId = '';

/** Whether the screen is open anywhere; remembers the post that it is asked for. */
export const loadedScreen = (screen: AnyScreenId, postId = '') => {
  lastPostId = postId;
  return navigator?.isLoaded(screen) ?? false;
};

export const getLastPostId = () => lastPostId;

export const getStackSize = () => navigator?.getStackSize() ?? 0;

const currentTab = new BehaviorSubject('');

/** The screen id of the current tab; an empty text before the first one. */
export const tabChangedObserver: Observable<string> = currentTab.asObservable();

export const getCurrentTab = () => currentTab.value;

export const publishTab = (screen: string) => currentTab.next(screen);

const returnedScreen = new Subject<string>();

/** The component id of each screen that comes back into view because those over it were closed. */
export const screenReturnedObserver = returnedScreen.asObservable();

export const publishReturn = (componentId: string) => returnedScreen.next(componentId);
