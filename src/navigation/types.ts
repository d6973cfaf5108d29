import type { ComponentType, ReactElement } from 'react';
import type { icons } from '~/assets/icons';
import type { Right } from '~/core/buildings';
import type { OpeningRequest, Typed } from './operations';

export type Role = 'occupant' | 'manager';
/** An icon of the design system. */
export type IconName = keyof typeof icons;

export type PerRole<T> = T | Record<Role, T>;

// biome-ignore lint/suspicious/noExplicitAny: a registry of screens can't know the properties of each.
export type ScreenComponent = ComponentType<any>;

/** The drawn part of a screen, evaluated when the screen first opens. */
export interface LoadedScreen {
  default: ScreenComponent;
  /** A feature context that wraps the screen. */
  contextProvider?: ScreenComponent;
}

export interface ScreenConfig {
  load: () => Promise<LoadedScreen>;
  title?: string;
  subtitle?: string;
  /** A tab of the root stack: never pushed, never a modal. */
  isRoot?: boolean;
  isModal?: boolean;
  permissions?: Right[];
  skipPermissions?: boolean;
  /** Asks for a single building first. */
  needsCondo?: boolean;
  showProgressBar?: boolean;
  offlineBanner?: boolean;
  hideTabBar?: boolean;
  noNavBar?: boolean;
  noNavLeftButton?: boolean;
  fullScreen?: boolean;
  isGalleryModal?: boolean;
  isCtxRoot?: boolean;
  /** Also registers a variant that can be pushed: the word `regular` before the screen's key. */
  regularScreen?: boolean;
  /** Absent from released builds. */
  isForDevelopers?: boolean;
  buildingModule?: string;
  integrationId?: string;
  statsModuleName?: string;
  isBuildingIconDisabled?: boolean;
  isBottomAreaDisabled?: boolean;
  menuTitle?: string;
  menuIcon?: IconName;
  testID?: string;
}

export interface MenuConfig {
  title?: PerRole<string>;
  icon?: PerRole<IconName>;
  testID?: string;
  badge?: string[];
  menuItemPath?: PerRole<string>;
  moduleToDisplay?: string;
  /** Managers see the entry with one of these, not with any right of the module. */
  managerPermissions?: Right[];
  useAllRoot?: boolean;
  ignorePaths?: string[];
}

export interface RedirectionTarget {
  valid?: boolean;
  props?: Record<string, unknown>;
  screenOverride?: string;
  rootOverride?: string;
  moduleOverride?: string;
}

/** The address of a link, taken apart. */
export interface LinkAddress {
  pathname: string;
  query: Record<string, string>;
  href: string;
}

/** How links, notifications and shortcuts reach a module. */
export interface RedirectionConfig {
  /** Notification types and shortcut keys that mean this module beside its own key. */
  __oldRedirections?: string[];
  /** First path segments of links. */
  webPath?: string | string[];
  /**
   * The screen for what follows the web path. A query "/:postId" names the next path segments, "?id=postId" the query
   * parameters that become properties. A link without any of them leads to the module's first screen, unless this one
   * `tellsWhatIsMissing`.
   */
  webConfig?: Record<string, { screen: string; query?: string; tellsWhatIsMissing?: boolean }>;
  /** Screens that open without a signed-in user. */
  loggedoutPath?: string[];
  transform?: (
    key: string,
    extraKey: string | undefined,
    data: Record<string, unknown>,
    url?: LinkAddress,
    role?: Role,
  ) => Promise<RedirectionTarget>;
}

/**
 * How a feature module declares itself: with `satisfies`, and its key `as const`, so that the ids of its screens are
 * known (see `Registered` in `operations`).
 */
export interface ModuleDescriptor<Module extends string = string, Screen extends string = string> {
  module: Module;
  permissions?: Right[];
  hideWithPermission?: Right[];
  statsModuleName?: string;
  menuConfig?: MenuConfig;
  redirectionConfig?: RedirectionConfig;
  screens: Record<Screen, ScreenConfig>;
}

/** One change that a screen makes to its own chrome; only the members present change anything. */
export interface ChromeUpdate {
  title?: string;
  subtitle?: string;
  /** Elements for the right end of the top bar: `NavigationButton`s. */
  buttons?: ReactElement[];
  closeFn?: () => void;
  permission?: Right[] | null;
  header?: boolean;
  fullScreen?: boolean;
  noNavBar?: boolean;
  noNavLeftButton?: boolean;
  screenId?: string;
}

/** What every registered screen receives beside its own properties. */
export interface NavigationObject {
  title?: string;
  subtitle?: string;
  /** Opens a screen over this one, in the same stack: that of the modal to which this screen belongs, if any. */
  push(request: Typed<OpeningRequest>): Promise<boolean>;
  setNavTitle(title: string): void;
  setNavSubtitle(subtitle: string): void;
  setButtons(buttons: ReactElement[]): void;
  /** What the back or close button does instead of closing the screen. */
  setCloseFn(closeFn: () => void): void;
  setPermissions(permission: Right[] | null): void;
  /** Shows or hides the floating top bar of a screen with `noNavBar`. */
  toggleHeader(header: boolean): void;
  setFullScreen(fullScreen: boolean): void;
  setNoNavbar(noNavBar: boolean): void;
  setNoNavLeftButton(noNavLeftButton: boolean): void;
  setScreenId(screenId: string): void;
  /** Of tabs only: the root screen that is shown. */
  registeredName?: string;
  module?: string;
  integrationId?: string;
}

/** A registered screen's properties, beside its own. */
export interface ScreenProps extends NavigationObject {
  componentId: string;
  isModal?: boolean;
  /** The screen id of the modal into which the screen was pushed. */
  forModal?: string;
}
