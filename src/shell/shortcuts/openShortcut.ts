import { getValue } from '~/navigation/menus/menuItems';
import { navigateToTab, pushScreenFromTab, showModal } from '~/navigation/operations';
import { findScreenId } from '~/navigation/registry';
import type { Role } from '~/navigation/types';
import { createAndOpenIncident } from '../incidentFlow';
import { screenMap } from './screenMap';

/** Opens a target of the screen map at once; a key that the map doesn't hold opens nothing. */
export const openShortcut = async (condoId: string, key: string, given: Record<string, unknown>, role?: Role) => {
  const target = screenMap[key];
  if (!target) return;
  const tab = findScreenId(getValue(target.tab, role) ?? '');
  if (!tab) return;
  const screen = target.screen && findScreenId(target.screen);
  const passProps = target.getProps?.(given) ?? {};
  if (key === 'incident-contact') await createAndOpenIncident(condoId);
  else if (screen) await pushScreenFromTab({ tab, screen });
  else if (target.modal) await showModal({ screen: tab, passProps });
  else await navigateToTab({ screen: tab, passProps });
};
