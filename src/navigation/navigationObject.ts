import type { ReactElement } from 'react';
import { BehaviorSubject } from 'rxjs';
import type { Right } from '~/core/buildings';
import type { Opening } from './openings';
import { pushScreen } from './operations';
import type { ChromeUpdate, NavigationObject } from './types';

/** What a screen can change of what stands around it. */
export interface ChromeState {
  title: string;
  /** Without one the building's name stands there. */
  subtitle?: string;
  buttons: ReactElement[];
  closeFn?: () => void;
  permissions?: Right[] | null;
  header: boolean;
  fullScreen: boolean;
  noNavBar: boolean;
  noNavLeftButton: boolean;
  idScreen: string;
}

/** What one update changes: an empty title or screen id, and a missing value, change nothing. */
export const getNavigationState = ({ permission, screenId, title, ...rest }: ChromeUpdate): Partial<ChromeState> => {
  const changes = { ...rest, title: title || undefined, permissions: permission, idScreen: screenId || undefined };
  return Object.fromEntries(Object.entries(changes).filter(([, value]) => value !== undefined));
};

/** Among the properties that a screen is opened with may be a title of its own. */
const getOwnTitle = ({ title }: Opening['properties']) => (typeof title === 'string' ? title : undefined);

const getFirstState = ({ screen, title, subtitle, properties }: Opening): ChromeState => ({
  title: (screen.isRoot ? screen.title || getOwnTitle(properties) : title || screen.title) ?? '',
  subtitle: subtitle ?? screen.subtitle,
  buttons: [],
  permissions: screen.permissions,
  header: false,
  fullScreen: screen.fullScreen ?? false,
  noNavBar: screen.noNavBar ?? false,
  noNavLeftButton: screen.noNavLeftButton ?? false,
  idScreen: screen.id,
});

/** The modal in whose stack the screen is. */
const getModal = ({ screen, properties }: Opening) => {
  if (properties.isModal) return screen.id;
  return typeof properties.forModal === 'string' ? properties.forModal : undefined;
};

/** A screen's own handle on its chrome, and the state of the chrome that follows from it. */
export const newNavigationObject = (opening: Opening) => {
  const { screen, title, subtitle, properties } = opening;
  const chrome = new BehaviorSubject(getFirstState(opening));
  const update = (change: ChromeUpdate) => chrome.next({ ...chrome.value, ...getNavigationState(change) });
  const navigation: NavigationObject = {
    title: title ?? getOwnTitle(properties),
    subtitle,
    push: (request) => pushScreen({ ...request, forModal: getModal(opening) }),
    setNavTitle: (title) => update({ title }),
    setNavSubtitle: (subtitle) => update({ subtitle }),
    setButtons: (buttons) => update({ buttons }),
    setCloseFn(closeFn) {
      opening.closeFn = closeFn;
      update({ closeFn });
    },
    setPermissions: (permission) => update({ permission }),
    toggleHeader: (header) => update({ header }),
    setFullScreen: (fullScreen) => update({ fullScreen }),
    setNoNavbar: (noNavBar) => update({ noNavBar }),
    setNoNavLeftButton: (noNavLeftButton) => update({ noNavLeftButton }),
    setScreenId: (screenId) => update({ screenId }),
  };
  if (screen.isRoot) {
    Object.assign(navigation, {
      registeredName: screen.id,
      module: screen.module,
      integrationId: screen.integrationId ?? properties.integrationId,
    });
  }
  return { chrome, navigation };
};
