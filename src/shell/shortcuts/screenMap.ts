import type { Right } from '~/core/buildings';
import type { ScreenId } from '~/navigation/operations';
import type { PerRole } from '~/navigation/types';

type Properties = Record<string, unknown>;

/** Where a bubble of the home screen leads, and what the user needs for it in the selected building. */
export interface ScreenMapTarget {
  /** A root screen; with `modal`, the screen that opens as one. */
  tab: PerRole<ScreenId>;
  /** Opens over the tab. */
  screen?: ScreenId;
  modal?: boolean;
  /** All of them are needed. */
  rights: Right[];
  availabilityModule?: string;
  /** The screen's properties, from those that the opener gives. */
  getProps?: (given: Properties) => Properties;
}

/** A screen to which one right leads, named like its module unless told otherwise. */
const target = (tab: ScreenId, right: Right, more?: Partial<ScreenMapTarget>): ScreenMapTarget => ({
  tab,
  rights: [right],
  ...more,
});

const asGiven = { getProps: (given: Properties) => given };

export const screenMap: Partial<Record<string, ScreenMapTarget>> = {
  myDay: target('myDay.index', 'myDay.see', { availabilityModule: 'myDay' }),
  'reservation-qa': target('reservations.index', 'reservation.see'),
  'reservation-map': target('reservations.index', 'reservation.see', { screen: 'reservations.floorMap' }),
  'request-center': target('requestCenter.index', 'requestCenter.see', {
    getProps: ({ deeplinkUrlQuery }) => ({ ticketId: (deeplinkUrlQuery as Properties | undefined)?.ticketId }),
  }),
  qrCodeScanner: target('qrCode.index', 'reservation.see', { availabilityModule: 'qrCodeOccupant' }),
  marketPlace: {
    tab: { occupant: 'marketPlace.index', manager: 'marketPlace.managerIndex' },
    rights: ['marketPlace.see'],
    getProps: ({ postId, condoId }) => ({ serviceId: postId, condoId }),
  },
  stid: target('stid.index', 'stid.see'),
  vevevid: target('vevevid.index', 'vevevid.see'),
  ostivane: target('deeplink.ventaro', 'ostivane.see', { availabilityModule: 'ostivane' }),
  saltoKS: target('saltoKS.index', 'saltoKS.see', asGiven),
  lenel: target('lenel.index', 'lenel.see', { getProps: ({ postId }) => ({ deeplinkCode: postId }) }),
  'incident-contact': { tab: 'incidents.compose', modal: true, rights: ['incident.declare', 'incident.see'] },
  'event-qa': target('events.index', 'actuality.see'),
  wallet: target('digitalWallet.index', 'trombi.canUseCredit', {
    getProps: ({ initialPage = 0 }) => ({ initialPage }),
  }),
  dorvelle: target('uniqueLink.dorvelle', 'dorvelle.see'),
  soHappy: target('soHappy.index', 'soHappy.see'),
  exalt: target('exalt.index', 'exalt.see'),
  timeChef: target('uniqueLink.timeChef', 'timeChef.see'),
  myHVK: target('uniqueLink.myhvk', 'myHVK.see'),
  frichti: target('deeplink.frichti', 'frichti.see', asGiven),
  foodles: target('foodles.index', 'foodles.see', asGiven),
  serenest: target('serenest.index', 'serenest.see', asGiven),
  foodi: target('deeplink.foodi', 'foodi.see', asGiven),
  brassenor: target('uniqueLink.brassenor', 'brassenor.see', asGiven),
  twelve: target('deeplink.twelve', 'twelve.see', asGiven),
  dizEruveroruRar: target('dizEruveroruRar.index', 'dizEruveroruRar.see', { availabilityModule: 'dizEruveroruRar' }),
  wellness: target('wellness.index', 'wellness.see', { availabilityModule: 'wellness' }),
  chameleon: target('deeplink.chameleon', 'chameleon.see', { availabilityModule: 'chameleon' }),
  fitnessCorporate: target('uniqueLink.fitnessCorporate', 'fitnessCorporate.see', {
    availabilityModule: 'fitnessCorporate',
  }),
  mmsport: target('deeplink.mmsport', 'mmsport.see', { availabilityModule: 'mmsport' }),
  laundry: target('laundryRoom.index', 'laundryRoom.see'),
  forum: target('forum.index', 'forum.seeSubject', {
    getProps: ({ postId, condoId, typePost }) => ({ postId, condoId, type: typePost }),
  }),
  profile: { tab: 'profile.index', modal: true, rights: [] },
};
