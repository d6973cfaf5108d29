import { changeToCondo, getSelectedCondoId } from '~/core/buildings';
import { wait } from '~/core/values';
import { leaveCovers } from '~/platform/backKey';
import { Meteor } from '~/server/meteor';
import { giveUpOpenings } from '../navigator';
import {
  dismissAllModals,
  navigateToTab,
  openModalFromTab,
  popScreen,
  pushScreen,
  pushScreenFromTab,
  showModal,
} from '../operations';
import type { Target } from './targets';

/** A navigation that hangs must not hold a request for ever. */
const clearingTime = 2000;
/** What is closed has to be out of sight before something else opens. */
const closingTime = 600;

const closeOpenScreens = () => {
  leaveCovers();
  giveUpOpenings();
  return Promise.race([Promise.allSettled([popScreen(), dismissAllModals()]), wait(clearingTime)]);
};

/** A link can name a building that isn't the user's; and all buildings at once stay selected. */
const selectCondo = (condoId: string | undefined) => {
  const selected = getSelectedCondoId();
  if (condoId && selected && selected !== condoId && Meteor.user.condos?.includes(condoId)) changeToCondo(condoId);
};

/** The profile is a modal of its own, into which its other screens are pushed. */
const openProfile = async ({ screen, kind, props }: Target) => {
  const profile = 'profile.index';
  const isOpen = await showModal({ screen: profile, passProps: screen === profile ? props : {} });
  if (!isOpen || screen === profile) return;
  if (kind === 'modal') await showModal({ screen, passProps: props });
  else await pushScreen({ screen, passProps: props, forModal: profile });
};

const open = async (target: Target, isLoggedOut: boolean) => {
  const { module, screen, tab, kind, props } = target;
  if (module === 'profile') await openProfile(target);
  else if (isLoggedOut || !tab) {
    if (kind === 'modal') await showModal({ screen, passProps: props });
    if (kind === 'push') await pushScreen({ screen, passProps: props });
  } else if (kind === 'modal') await openModalFromTab({ tab, screen, screenProps: props });
  else if (kind === 'push') await pushScreenFromTab({ tab, screen, screenProps: props });
  else await navigateToTab({ screen: tab, passProps: props });
};

let latest: Target | undefined;

/** Of several that are asked for one after the other, those that aren't open yet give way to the last. */
export const openTarget = async (target: Target, isLoggedOut: boolean, isShortcut: boolean) => {
  latest = target;
  await closeOpenScreens();
  if (latest !== target) return;
  selectCondo(target.condoId);
  if (!isShortcut) await wait(closingTime);
  if (latest === target) await open(target, isLoggedOut);
};
