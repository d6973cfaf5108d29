import { appConfig } from '~/core/config';
import type { FoundScreenId } from './operations';
import { getTabScreen } from './rootTab';
import type { ModuleDescriptor, ScreenComponent, ScreenConfig } from './types';

/** A screen as it was registered: its configuration with the rights of its module. */
export interface RegisteredScreen extends Omit<ScreenConfig, 'regularScreen' | 'skipPermissions' | 'isForDevelopers'> {
  id: string;
  /** The module under which the screen counts. */
  module?: string;
  /** Drawn alone, without the chrome. */
  isBare?: boolean;
}

const screens = new Map<string, RegisteredScreen>();

export const getScreen = (id: string) => screens.get(id);

/**
 * The way for ids that come from outside (links, notifications, the server's tables) into the navigation operations:
 * nothing when no screen answers to the id. Tabs of partner links have one too.
 */
export const findScreenId = (id: string) => (screens.has(getTabScreen(id)) ? (id as FoundScreenId) : undefined);

const registerScreen = (screen: RegisteredScreen) => screens.set(screen.id, screen);

const registerModule = ({ module, permissions = [], screens: configs }: ModuleDescriptor) => {
  for (const [key, config] of Object.entries(configs)) {
    const { regularScreen, skipPermissions, isForDevelopers, ...rest } = config;
    if (isForDevelopers && !appConfig().isDevelopement) continue;
    const screen: RegisteredScreen = {
      ...rest,
      id: `${module}.${key}`,
      module: config.buildingModule ?? module,
      permissions: skipPermissions ? [] : [...new Set([...permissions, ...(config.permissions ?? [])])],
    };
    registerScreen(screen);
    if (regularScreen) {
      registerScreen({ ...screen, id: `${module}.regular${key}`, isRoot: false, isCtxRoot: true });
    }
  }
};

/** The feature modules by their names in the table of modules, in its order. */
export type FeatureModules = Record<string, ModuleDescriptor>;

let featureModules: FeatureModules = {};

export const getFeatureModules = () => featureModules;

export const registerModules = (modules: FeatureModules) => {
  featureModules = modules;
  for (const descriptor of Object.values(modules)) registerModule(descriptor);
};

/** The waiting screen between two roots: it must open without a network, and without a chrome. */
export const registerLogoutScreen = (component: ScreenComponent) =>
  registerScreen({ id: 'logout', isBare: true, load: async () => ({ default: component }) });
