import type { Role } from '../types';

// The screens of each role's two grouped tabs, and the categories under which My Day offers some of them.

interface TabGroups {
  infos: string[];
  services: string[];
}

export const tabGroups: Record<Role, TabGroups> = {
  occupant: {
    // biome-ignore format: a list of names
    infos: [
      'requestCenter.index', 'incidents.index', 'zendesk.index', 'qrCode.index', 'informations.index', 'events.index',
      'attendance.index', 'trombi.index', 'guest.index', 'visitorManagement.index', 'emergencyContact.index',
      'usefulDocs.index',
    ],
    // biome-ignore format: a list of names
    services: [
      'myDay.index', 'reservations.index', 'digitalWallet.index', 'marketPlace.index', 'forum.index',
      'classifieds.index', 'conciergerie.index', 'laundryRoom.index', 'distech.index', 'dizEruveroruRar.index',
      'wellness.index', 'soHappy.index', 'exalt.index', 'timecheffull.index', 'uniqueLink.timeChef',
      'uniqueLink.dorvelle', 'uniqueLink.myhvk', 'uniqueLink.mirvaMenu', 'deeplink.myPersonify', 'deeplink.chameleon',
      'buildingMap.index', 'remote.index', 'stid.index', 'vevevid.index', 'deeplink.washin', 'alfred.index',
      'yammer.index', 'circles.index', 'zenpark.index', 'felice.index', 'gtb_demo.index', 'ambrine.index',
      'toDoToday.communityIndex', 'toDoToday.conciergeIndex', 'foodles.index', 'serenest.index', 'deeplink.mycarspot',
      'uniqueLink.condeco', 'uniqueLink.canon', 'uniqueLink.eureka', 'deeplink.glide',
      'uniqueLink.serenestRoomService', 'uniqueLink.tastyTime', 'uniqueLink.zenBien', 'uniqueLink.fitnessCorporate',
      'uniqueLink.brassenor', 'uniqueLink.kervin', 'b2ebike.index', 'lenel.index', 'deeplink.schneider',
      'mappedin.index', 'deeplink.luum', 'deeplink.vecos', 'vecosApi.index', 'saltoKS.index', 'deeplink.totem',
      'deeplink.twelve', 'deeplink.ventaro', 'sezaam.conciergeIndex', 'uniqueLink.fricots', 'uniqueLink.shopify',
      'deeplink.mmsport', 'deeplink.parkhere', 'deeplink.frichti', 'deeplink.foodi', 'deeplink.arval',
      'uniqueLink.popAndPay', 'uniqueLink.innovorderBadge', 'uniqueLink.innovorderPay', 'deeplink.ikitime',
      'deeplink.starbolt', 'deeplink.bringme', 'deeplink.imbric', 'parking.index', 'deeplink.karos',
      'deeplink.evelity', 'deeplink.kelmAppAccessControl', 'deeplink.colibri', 'deeplink.oneConciergerie',
      'deeplink.stidmobileid',
    ],
  },
  manager: {
    // biome-ignore format: a list of names
    infos: [
      'requestCenter.index', 'incidents.index', 'zendesk.index', 'qrCode.index', 'events.index', 'informations.index',
      'usefulDocs.index', 'trombi.managerIndex', 'managerList.index', 'guest.index', 'visitorManagement.index',
      'attendance.index', 'companiesDirectory.index', 'emergencyContact.index',
    ],
    // biome-ignore format: a list of names
    services: [
      'reservations.index', 'conciergerie.index', 'marketPlace.managerIndex', 'forum.index', 'classifieds.index',
      'laundryRoom.index', 'wellness.index', 'soHappy.index', 'uniqueLink.timeChef', 'uniqueLink.dorvelle',
      'uniqueLink.myhvk', 'uniqueLink.mirvaMenu', 'timecheffull.index', 'deeplink.myPersonify', 'deeplink.chameleon',
      'exalt.index', 'buildingMap.index', 'remote.index', 'stid.index', 'vevevid.index', 'deeplink.washin',
      'distech.index', 'dizEruveroruRar.index', 'alfred.index', 'yammer.index', 'circles.index', 'zenpark.index',
      'felice.index', 'gtb_demo.index', 'ambrine.index', 'toDoToday.communityIndex', 'toDoToday.conciergeIndex',
      'foodles.index', 'serenest.index', 'deeplink.mycarspot', 'uniqueLink.condeco', 'uniqueLink.canon',
      'uniqueLink.eureka', 'deeplink.glide', 'uniqueLink.serenestRoomService', 'uniqueLink.tastyTime',
      'uniqueLink.zenBien', 'uniqueLink.fitnessCorporate', 'uniqueLink.brassenor', 'uniqueLink.kervin',
      'b2ebike.index', 'lenel.index', 'deeplink.schneider', 'mappedin.index', 'deeplink.luum', 'deeplink.vecos',
      'saltoKS.index', 'vecosApi.index', 'deeplink.totem', 'deeplink.twelve', 'deeplink.ventaro',
      'sezaam.conciergeIndex', 'uniqueLink.fricots', 'uniqueLink.shopify', 'deeplink.mmsport', 'deeplink.parkhere',
      'deeplink.frichti', 'deeplink.foodi', 'deeplink.arval', 'uniqueLink.innovorderBadge',
      'uniqueLink.innovorderPay', 'uniqueLink.popAndPay', 'deeplink.ikitime', 'deeplink.starbolt', 'deeplink.bringme',
      'parking.index', 'deeplink.karos', 'deeplink.evelity', 'deeplink.kelmAppAccessControl', 'deeplink.colibri',
      'deeplink.oneConciergerie', 'deeplink.stidmobileid',
    ],
  },
};

export const tabCategories: Record<string, string[]> = {
  // biome-ignore format: a list of names
  restaurant: [
    'soHappy.index', 'exalt.index', 'timecheffull.index', 'uniqueLink.timeChef', 'uniqueLink.dorvelle',
    'uniqueLink.myhvk', 'foodles.index', 'serenest.index', 'uniqueLink.brassenor', 'deeplink.twelve',
    'deeplink.frichti', 'deeplink.foodi',
  ],
  parking: ['zenpark.index', 'deeplink.mycarspot', 'uniqueLink.kervin', 'deeplink.parkhere'],
  // biome-ignore format: a list of names
  gym: [
    'dizEruveroruRar.index', 'wellness.index', 'deeplink.chameleon', 'uniqueLink.fitnessCorporate', 'deeplink.mmsport',
  ],
  guestManagement: ['guest.index'],
  visitorManagement: ['visitorManagement.index'],
  digitalWallet: ['digitalWallet.index'],
};
