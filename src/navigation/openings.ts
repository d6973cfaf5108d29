import { BehaviorSubject } from 'rxjs';
import type { OpeningRequest } from './operations';
import { getScreen, type RegisteredScreen } from './registry';
import { allowAll } from './repeatGuard';
import type { LoadedScreen, ScreenConfig } from './types';

/** How one screen was opened. */
export interface Opening {
  screen: RegisteredScreen;
  /** Missing when it couldn't be loaded; whoever draws the screen tries again. */
  loaded?: LoadedScreen;
  title?: string;
  subtitle?: string;
  properties: Record<string, unknown>;
  /** What the screen does instead of closing when the user wants to leave it. */
  closeFn?: () => void;
  /** The user went back or elsewhere while it loaded. */
  isGivenUp?: boolean;
}

/** What was asked for and still loads: on a slow network that takes seconds. */
export const loadingScreens = new BehaviorSubject<Opening[]>([]);

/** The user would rather stay, or wants something else: what still loads won't open. */
export const giveUpLoading = () => {
  for (const opening of loadingScreens.value) opening.isGivenUp = true;
  loadingScreens.next([]);
  allowAll(); // the user may want it after all
};

/** Loads the screen's drawn part, so that it can be shown at once. */
export const prepareOpening = async (
  request: OpeningRequest,
  customConfig?: Partial<ScreenConfig>,
): Promise<Opening> => {
  const screen = getScreen(request.screen);
  if (!screen) throw new Error(`There is no screen "${request.screen}"`);
  const { title, subtitle, passProps } = request;
  const opening: Opening = { screen: { ...screen, ...customConfig }, title, subtitle, properties: { ...passProps } };
  loadingScreens.next([...loadingScreens.value, opening]);
  try {
    opening.loaded = await screen.load();
  } catch {
    // whoever draws the screen tells it, and tries again
  }
  loadingScreens.next(loadingScreens.value.filter((other) => other !== opening));
  return opening;
};

// By component id, and not in the navigator's state, since the properties hold functions.
const openings = new Map<string, Opening>();
let counter = 0;

export const getOpening = (componentId: string) => openings.get(componentId);

/** Answers the component id under which the opening is to be shown. */
export const keepOpening = (opening: Opening) => {
  counter += 1;
  const componentId = `screen-${counter}`;
  openings.set(componentId, opening);
  return componentId;
};

export const forgetOpenings = (openIds: string[]) => {
  for (const componentId of openings.keys()) if (!openIds.includes(componentId)) openings.delete(componentId);
};
