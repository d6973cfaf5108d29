import type { FoundScreenId } from '../operations';
import { type FeatureModules, findScreenId, getScreen } from '../registry';
import type { ModuleDescriptor, RedirectionTarget, Role } from '../types';
import type { RedirectionRequest } from './request';

/** The screen that a request leads to, and how it opens. */
export interface Target {
  module: string;
  /** Its screen id. */
  screen: FoundScreenId;
  /** The tab under it; a module may have none. */
  tab?: FoundScreenId;
  kind: 'tab' | 'push' | 'modal';
  condoId?: string;
  props: Record<string, unknown>;
}

/** The module that a key names: the last one of that key, or the one that answers to it as an older name. */
const findModule = (modules: FeatureModules, key: string) => {
  const all = Object.values(modules);
  return (
    all.findLast(({ redirectionConfig }) => redirectionConfig?.__oldRedirections?.includes(key)) ??
    all.findLast(({ module }) => module === key)
  );
};

const getRoot = ({ screens }: ModuleDescriptor) => Object.keys(screens).find((key) => screens[key]?.isRoot);

const isLoggedOutScreen = (modules: FeatureModules, screen: string) =>
  Object.values(modules).some(({ module, redirectionConfig }) =>
    redirectionConfig?.loggedoutPath?.some((key) => `${module}.${key}` === screen),
  );

/**
 * Whether the target has to open while nobody is signed in. Those who are signed in also see the screens for everybody,
 * but not those of a module whose home isn't for them, such as the sign-in.
 */
export const opensLoggedOut = (modules: FeatureModules, { screen, tab }: Target, isSignedIn: boolean) => {
  const isAlsoForUsers = tab !== undefined && !isLoggedOutScreen(modules, tab);
  return isLoggedOutScreen(modules, screen) && !(isSignedIn && isAlsoForUsers);
};

/** Asks the module where a request leads; nothing when no module or screen answers to it. */
export const findTarget = async (
  modules: FeatureModules,
  { key, extraKey, condoId, url, data }: Omit<RedirectionRequest, 'type'>,
  role?: Role,
): Promise<Target | undefined> => {
  const descriptor = findModule(modules, key);
  if (!descriptor) return;
  const { module, redirectionConfig } = descriptor;
  const answer: RedirectionTarget = (await redirectionConfig?.transform?.(key, extraKey, data, url, role)) ?? {};
  const { valid, props = {}, screenOverride, rootOverride, moduleOverride } = answer;
  if (moduleOverride) {
    const next = { key: moduleOverride, extraKey: screenOverride, data: props };
    return findTarget(modules, { ...next, condoId: typeof props.condoId === 'string' ? props.condoId : condoId }, role);
  }
  const root = getRoot(descriptor);
  const screenKey = (valid && screenOverride) || extraKey || root || 'index';
  const screen = findScreenId(`${module}.${screenKey}`);
  const config = screen && getScreen(screen);
  if (!config) return;
  const tabKey = (valid && rootOverride) || root;
  const tab = tabKey ? findScreenId(`${module}.${tabKey}`) : undefined;
  const target = { module, condoId, props: valid ? props : data };
  if (screenKey === root && tab) return { ...target, kind: 'tab', screen: tab, tab };
  if (config.isRoot) return { ...target, kind: 'tab', screen, tab: screen };
  return { ...target, kind: config.isModal ? 'modal' : 'push', screen, tab };
};
