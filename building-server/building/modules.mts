/*
 * Ties each right to the module that brings it, in one table that is read both ways. The table is
 * built once on load, from entries written out by hand and from a list of plain names, each of
 * which becomes a module with a single right for everybody, such as `parking` with `parking.see`.
 * `rightsOf` goes from a role and a module to the rights, and the index behind `moduleOf` is made
 * by asking it for the managers' rights of every module.
 */
import type { Right } from '../../src/core/buildings/rightNames.ts';

/**
 * `rightsOf` tests for `manager` alone, so a role added here would start with what an occupant
 * has.
 */
type Role = 'occupant' | 'manager';

/** They bring nothing but the right to see them. */
const plainModules = [
  'alfred',
  'ambrine',
  'arval',
  'attendance',
  'b2ebike',
  'brassenor',
  'bringme',
  'buildingMap',
  'canon',
  'chameleon',
  'circles',
  'condeco',
  'distech',
  'dizEruveroruRar',
  'dorvelle',
  'ecolibri',
  'eureka',
  'evelity',
  'exalt',
  'felice',
  'fitnessCorporate',
  'foodi',
  'foodles',
  'frichti',
  'fricots',
  'glide',
  'gtb_demo',
  'hid',
  'ikitime',
  'imbric',
  'innovorderBadge',
  'innovorderPay',
  'karos',
  'kelmAppAccessControl',
  'kervin',
  'laundryRoom',
  'lenel',
  'luum',
  'mappedin',
  'marketPlace',
  'mirvaMenu',
  'mmsport',
  'moveInSync',
  'myCarSpot',
  'myDay',
  'myHVK',
  'myPersonify',
  'oneConciergerie',
  'ostivane',
  'packID',
  'parkhere',
  'parking',
  'popAndPay',
  'remote',
  'saltoKS',
  'schneider',
  'schneiderApi',
  'serenest',
  'serenestRoomService',
  'sezaam',
  'shopify',
  'soHappy',
  'starbolt',
  'stid',
  'stidMobile',
  'tastyTime',
  'timeChef',
  'timecheffull',
  'toDoToday',
  'totem',
  'twelve',
  'usefulDocs',
  'vecos',
  'vecosApi',
  'vevevid',
  'washin',
  'wellness',
  'whosonlocation',
  'yammer',
  'zenBien',
  'zendesk',
  'zenpark',
] as const;

/** The modules that a building can offer, with the rights that they bring: those of everybody, and those of managers. */
const modules: Record<string, { everybody?: Right[]; managers?: Right[] }> = {
  assaAbloy: { everybody: ['assaAbloy.see', 'assaAbloy.use'], managers: ['assaAbloy.createKey'] },
  classifieds: { everybody: ['ads.see', 'ads.write', 'ads.answer'], managers: ['ads.delete'] },
  companiesDirectory: {
    everybody: ['companiesDirectory.see', 'companies.seeEmployeeTab'],
    managers: ['companiesDirectory.edit'],
  },
  conciergerie: { everybody: ['view.concierge'] },
  customEmailReengagment: {},
  digitalWallet: { everybody: ['wallet.see', 'trombi.canUseCredit', 'companies.canUseCredit', 'companies.canUseTab'] },
  displayCustomIncidentZones: {},
  emergencyContact: {
    everybody: ['emergencyContact.see'],
    managers: ['emergencyContact.add', 'emergencyContact.edit', 'emergencyContact.delete'],
  },
  forum: {
    everybody: ['forum.seeSubject', 'forum.writeSubject', 'forum.answerSubject', 'forum.writePoll'],
    managers: ['forum.deleteSubject'],
  },
  guest: { everybody: ['guest.see'], managers: ['guest.modifyInvitedBy'] },
  incidents: {
    everybody: ['incident.see', 'incident.declare', 'incident.vote', 'incident.sendMessage'],
    managers: ['incident.autodeclare', 'incident.valid', 'incident.scheduleIntervention', 'incident.resolve'],
  },
  informations: {
    everybody: ['actuality.see', 'actuality.discussionCreation'],
    managers: ['actuality.write', 'actuality.edit', 'actuality.delete'],
  },
  kesu: {
    everybody: ['kesu.see', 'kesu.add', 'kesu.comment'],
    managers: ['kesu.addAnnouncement', 'kesu.edit', 'kesu.delete', 'kesu.pin'],
  },
  managerList: {
    everybody: ['managerList.seeManager'],
    managers: ['managerList.addManager', 'managerList.deleteCondoManager'],
  },
  messenger: { everybody: ['messenger.edit', 'messenger.delete'] },
  messengerGestionnaire: {
    everybody: ['messenger.writeToManager'],
    managers: ['messenger.seeAllMsgEnterprise', 'messenger.writeAllMsgEnterprise'],
  },
  messengerResident: { everybody: ['messenger.writeToResident'] },
  overview: { managers: ['view.buildingView'] },
  qrCodeManager: {},
  qrCodeOccupant: {},
  requestCenter: {
    everybody: ['requestCenter.see', 'requestCenter.create'],
    managers: ['requestCenter.manageTickets'],
  },
  reservations: {
    everybody: ['reservation.see', 'reservation.invite', 'reservation.canCancel'],
    managers: ['reservation.invit', 'reservation.reserveOther', 'reservation.seeAll'],
  },
  spaceManagement: {},
  trombi: {
    everybody: [
      'trombi.see',
      'trombi.seeCompany',
      'trombi.seeOccupantDetails',
      'trombi.visibleInTrombi',
      'trombi.sendMessage',
      'trombi.buyServicesCredits',
    ],
    managers: [
      'trombi.addOccupant',
      'trombi.edit',
      'trombi.editCompany',
      'trombi.delete',
      'trombi.createPromoCode',
      'requestRouting.validAwaitingOccupant',
    ],
  },
  userGroups: {},
  visitorManagement: {
    everybody: ['visitorManagement.see'],
    managers: ['visitorManagement.manage', 'visitorManagement.modifyInvitedBy'],
  },
  ...Object.fromEntries(plainModules.map((name) => [name, { everybody: [`${name}.see` as const] }])),
};

/**
 * Written entries come first and the plain names after them, since the table spreads those last. A
 * plain name that repeated a written one would replace its entry and leave just the `.see` right.
 */
export const allModules = Object.keys(modules);

/**
 * Managers get everybody's rights and then their own: five for `forum`, where an occupant gets
 * four. A module that brings a role nothing, such as `overview` for occupants, gives an empty
 * list, and so does an unknown name. For an occupant the list is the table's own array, not a
 * copy, so changing it in place would change the module itself.
 */
export const rightsOf = (role: Role, module: string) => {
  const { everybody = [], managers = [] } = modules[module] ?? {};
  return role === 'manager' ? [...everybody, ...managers] : everybody;
};

/**
 * Managers' rights include everybody's, so asking for that one role covers the whole table. The
 * prefix of a right needn't name its module: `ads.see` belongs to `classifieds`, and
 * `trombi.canUseCredit` to `digitalWallet`. If two modules listed the same right, the later one
 * would win. This has to stand below `allModules` and `rightsOf`, which it uses while the file
 * loads.
 */
const modulesByRight = new Map(
  allModules.flatMap((module) => rightsOf('manager', module).map((right) => [right, module] as const)),
);

/** The one module that brings a right. */
export const moduleOf = (right: Right) => modulesByRight.get(right) ?? '';
