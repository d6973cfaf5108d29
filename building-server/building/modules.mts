import type { Right } from '../../src/core/buildings/rightNames.ts';

type Role = 'occupant' | 'manager';

/** Partners' services that need nothing but the right to see them. */
const partners = [
  'arval',
  'b2ebike',
  'brassenor',
  'bringme',
  'canon',
  'condeco',
  'dorvelle',
  'ecolibri',
  'eureka',
  'evelity',
  'fricots',
  'glide',
  'ikitime',
  'imbric',
  'innovorderBadge',
  'innovorderPay',
  'karos',
  'kelmAppAccessControl',
  'kervin',
  'luum',
  'mirvaMenu',
  'moveInSync',
  'myHVK',
  'myPersonify',
  'oneConciergerie',
  'ostivane',
  'popAndPay',
  'schneider',
  'serenestRoomService',
  'shopify',
  'starbolt',
  'stidMobile',
  'tastyTime',
  'totem',
  'vecos',
  'washin',
  'whosonlocation',
  'zenBien',
] as const;

/** The modules that a building can offer, with the rights that they bring: those of everybody, and those of managers. */
const modules: Record<string, { everybody?: Right[]; managers?: Right[] }> = {
  alfred: { everybody: ['alfred.see'] },
  ambrine: { everybody: ['ambrine.see'] },
  assaAbloy: { everybody: ['assaAbloy.see', 'assaAbloy.use'], managers: ['assaAbloy.createKey'] },
  attendance: { everybody: ['attendance.see'] },
  buildingMap: { everybody: ['buildingMap.see'] },
  chameleon: { everybody: ['chameleon.see'] },
  circles: { everybody: ['circles.see'] },
  classifieds: { everybody: ['ads.see', 'ads.write', 'ads.answer'], managers: ['ads.delete'] },
  companiesDirectory: {
    everybody: ['companiesDirectory.see', 'companies.seeEmployeeTab'],
    managers: ['companiesDirectory.edit'],
  },
  conciergerie: { everybody: ['view.concierge'] },
  customEmailReengagment: {},
  digitalWallet: { everybody: ['wallet.see', 'trombi.canUseCredit', 'companies.canUseCredit', 'companies.canUseTab'] },
  displayCustomIncidentZones: {},
  distech: { everybody: ['distech.see'] },
  dizEruveroruRar: { everybody: ['dizEruveroruRar.see'] },
  emergencyContact: {
    everybody: ['emergencyContact.see'],
    managers: ['emergencyContact.add', 'emergencyContact.edit', 'emergencyContact.delete'],
  },
  exalt: { everybody: ['exalt.see'] },
  felice: { everybody: ['felice.see'] },
  fitnessCorporate: { everybody: ['fitnessCorporate.see'] },
  foodi: { everybody: ['foodi.see'] },
  foodles: { everybody: ['foodles.see'] },
  forum: {
    everybody: ['forum.seeSubject', 'forum.writeSubject', 'forum.answerSubject', 'forum.writePoll'],
    managers: ['forum.deleteSubject'],
  },
  frichti: { everybody: ['frichti.see'] },
  gtb_demo: { everybody: ['gtb_demo.see'] },
  guest: { everybody: ['guest.see'], managers: ['guest.modifyInvitedBy'] },
  hid: { everybody: ['hid.see'] },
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
  laundryRoom: { everybody: ['laundryRoom.see'] },
  lenel: { everybody: ['lenel.see'] },
  managerList: {
    everybody: ['managerList.seeManager'],
    managers: ['managerList.addManager', 'managerList.deleteCondoManager'],
  },
  mappedin: { everybody: ['mappedin.see'] },
  marketPlace: { everybody: ['marketPlace.see'] },
  messenger: { everybody: ['messenger.edit', 'messenger.delete'] },
  messengerGestionnaire: {
    everybody: ['messenger.writeToManager'],
    managers: ['messenger.seeAllMsgEnterprise', 'messenger.writeAllMsgEnterprise'],
  },
  messengerResident: { everybody: ['messenger.writeToResident'] },
  mmsport: { everybody: ['mmsport.see'] },
  myCarSpot: { everybody: ['myCarSpot.see'] },
  myDay: { everybody: ['myDay.see'] },
  overview: { managers: ['view.buildingView'] },
  packID: { everybody: ['packID.see'] },
  parkhere: { everybody: ['parkhere.see'] },
  parking: { everybody: ['parking.see'] },
  qrCodeManager: {},
  qrCodeOccupant: {},
  remote: { everybody: ['remote.see'] },
  requestCenter: {
    everybody: ['requestCenter.see', 'requestCenter.create'],
    managers: ['requestCenter.manageTickets'],
  },
  reservations: {
    everybody: ['reservation.see', 'reservation.invite', 'reservation.canCancel'],
    managers: ['reservation.invit', 'reservation.reserveOther', 'reservation.seeAll'],
  },
  saltoKS: { everybody: ['saltoKS.see'] },
  schneiderApi: { everybody: ['schneiderApi.see'] },
  serenest: { everybody: ['serenest.see'] },
  sezaam: { everybody: ['sezaam.see'] },
  soHappy: { everybody: ['soHappy.see'] },
  spaceManagement: {},
  stid: { everybody: ['stid.see'] },
  timeChef: { everybody: ['timeChef.see'] },
  timecheffull: { everybody: ['timecheffull.see'] },
  toDoToday: { everybody: ['toDoToday.see'] },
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
  twelve: { everybody: ['twelve.see'] },
  usefulDocs: { everybody: ['usefulDocs.see'] },
  userGroups: {},
  vecosApi: { everybody: ['vecosApi.see'] },
  vevevid: { everybody: ['vevevid.see'] },
  visitorManagement: {
    everybody: ['visitorManagement.see'],
    managers: ['visitorManagement.manage', 'visitorManagement.modifyInvitedBy'],
  },
  wellness: { everybody: ['wellness.see'] },
  yammer: { everybody: ['yammer.see'] },
  zendesk: { everybody: ['zendesk.see'] },
  zenpark: { everybody: ['zenpark.see'] },
  ...Object.fromEntries(partners.map((partner) => [partner, { everybody: [`${partner}.see` as const] }])),
};

export const allModules = Object.keys(modules);

export const rightsOf = (role: Role, module: string) => {
  const { everybody = [], managers = [] } = modules[module] ?? {};
  return role === 'manager' ? [...everybody, ...managers] : everybody;
};

const modulesByRight = new Map(
  allModules.flatMap((module) => rightsOf('manager', module).map((right) => [right, module] as const)),
);

/** The one module that brings a right. */
export const moduleOf = (right: Right) => modulesByRight.get(right) ?? '';
