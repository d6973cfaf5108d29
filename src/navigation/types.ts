import type { ComponentType } from 'react';
import type { Observable } from 'rxjs';

export type Role = 'occupant' | 'manager';
type PerRole<T> = T | Record<Role, T>;

// biome-ignore lint/suspicious/noExplicitAny: a registry of screens can't know the properties of each.
export type ScreenComponent = ComponentType<any>;

/** The drawn part of a screen, evaluated when the screen first opens. */
export interface LoadedScreen {
  default: ScreenComponent;
  /** A feature context that wraps the screen. */
  contextProvider?: ScreenComponent;
}

export interface ScreenConfig {
  /** Without it the screen isn't built yet, and opens the plain screen that says so. */
  load?: () => Promise<LoadedScreen>;
  title?: string;
  subtitle?: string;
  /** A tab of the root stack: never pushed, never a modal. */
  isRoot?: boolean;
  isModal?: boolean;
  permissions?: string[];
  skipPermissions?: boolean;
  needsCondo?: boolean;
  showCondoPicker?: boolean;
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
  buildingModule?: string;
  integrationId?: string;
  statsModuleName?: string;
  isBuildingIconDisabled?: boolean;
  isBottomAreaDisabled?: boolean;
  menuTitle?: string;
  menuIcon?: string;
  testID?: string;
}

export interface MenuConfig {
  title?: PerRole<string>;
  icon?: PerRole<string>;
  testID?: string;
  badge?: string[];
  menuItemPath?: PerRole<string>;
  moduleToDisplay?: string;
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

export interface RedirectionConfig {
  __oldRedirections?: string[];
  webPath?: string | string[];
  webConfig?: Record<string, { screen: string; query?: string }>;
  loggedoutPath?: string[];
  transform?: (
    key: string,
    extraKey: string | undefined,
    data: Record<string, unknown>,
    url: unknown,
    role: Role | undefined,
  ) => Promise<RedirectionTarget>;
}

/** How a feature module declares itself. */
export interface ModuleDescriptor {
  module: string;
  permissions?: string[];
  hideWithPermission?: string[];
  statsModuleName?: string;
  menuConfig?: MenuConfig;
  redirectionConfig?: RedirectionConfig;
  screens: Record<string, ScreenConfig>;
}

export interface NavigationButton {
  type?: 'pvimage' | 'text' | 'icon';
  [member: string]: unknown;
}

/** One change that a screen makes to its own chrome; only the members present change anything. */
export interface ChromeUpdate {
  title?: string;
  subtitle?: string;
  buttons?: NavigationButton[];
  closeFn?: () => void;
  permission?: string[] | null;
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
  setNavTitle(title: string): void;
  setNavSubtitle(subtitle: string): void;
  setButtons(buttons: NavigationButton[]): void;
  setCloseFn(closeFn: () => void): void;
  setPermissions(permission: string[] | null): void;
  toggleHeader(header: boolean): void;
  setFullScreen(fullScreen: boolean): void;
  setNoNavbar(noNavBar: boolean): void;
  setNoNavLeftButton(noNavLeftButton: boolean): void;
  setScreenId(screenId: string): void;
  readonly updater: Observable<ChromeUpdate>;
  /** Of the root's navigation object only: the tab that it shows. */
  registeredName?: string;
  module?: string;
  integrationId?: string;
}

export interface ScreenRequest {
  screen: string;
  title?: string;
  subtitle?: string;
  passProps?: Record<string, unknown>;
  /** The screen id of the open modal to push into. */
  forModal?: string;
}

export interface ModalRequest {
  screen: string;
  title?: string;
  subtitle?: string;
  passProps?: Record<string, unknown>;
  showFullScreen?: boolean;
  dissmissWithGestures?: boolean;
}
