// Which feature modules each role reaches from the bottom bar and from the menu screen, by their names in the table of
// modules. Of several that share a slot, the first one that the user may see fills it.

export interface RoleMenu {
  menu: (string | string[])[];
  list: string[];
}

const bookings = ['MyDay', 'Reservation'];

export const MenuItemsOccupant: RoleMenu = {
  menu: ['OccupantFeed', bookings, 'Messenger', 'Menu'],
  // biome-ignore format: a list of names
  list: [
    'MyDay', 'Messenger', 'Reservation', 'RequestCenter', 'Incidents', 'Zendesk', 'QrCode', 'Events', 'Information',
    'Attendance', 'Trombi', 'Guest', 'VisitorManagement', 'EmergencyContacts', 'UsefulDoc', 'Wallet', 'Marketplace',
    'FloorMap', 'Forum', 'Ads', 'BEA', 'Laundry', 'Distech', 'TCG', 'Wellness', 'RieSoHappy', 'RieExalt',
    'RieTimeCheff', 'BuildingMap', 'Remote', 'Stid', 'PackId', 'SeosHid', 'VeveviD', 'Alfred', 'Yammer', 'Circles',
    'Zenpark', 'Felice', 'GTBDemo', 'Ambrine', 'TodoTodayCommu', 'TodoTodayConcierge', 'Foodles', 'RieSerenest',
    'B2ebike', 'Lenel', 'MappedIn', 'VecosAPI', 'SaltoKS', 'Sezaam', 'Parking', 'SchneiderBms', 'DeepLink',
    'UniqueLink',
  ],
};

export const MenuItemsManager: RoleMenu = {
  menu: [['Kesu', 'Overview'], bookings, 'Messenger', 'Menu'],
  // biome-ignore format: a list of names
  list: [
    'MyDay', 'Messenger', 'Reservation', 'RequestCenter', 'Incidents', 'Zendesk', 'QrCode', 'Events', 'Information',
    'UsefulDoc', 'Trombi', 'ManagerPortfolio', 'Guest', 'VisitorManagement', 'Attendance', 'Company',
    'EmergencyContacts', 'BEA', 'Marketplace', 'FloorMap', 'Forum', 'Ads', 'Laundry', 'Wellness', 'RieSoHappy',
    'RieTimeCheff', 'RieExalt', 'BuildingMap', 'Remote', 'Stid', 'PackId', 'SeosHid', 'VeveviD', 'Distech', 'TCG',
    'Alfred', 'Yammer', 'Circles', 'Zenpark', 'Felice', 'GTBDemo', 'Ambrine', 'TodoTodayCommu', 'TodoTodayConcierge',
    'Foodles', 'RieSerenest', 'B2ebike', 'Lenel', 'MappedIn', 'SaltoKS', 'VecosAPI', 'Sezaam', 'Parking',
    'SchneiderBms', 'DeepLink', 'UniqueLink',
  ],
};

export const MenuItemsOnboarding: RoleMenu = { menu: ['OccupantFeed', 'Messenger', 'Menu'], list: [] };

/** Modules whose opening the usage analytics aren't told of. */
export const notTrackedModules = [
  'rie',
  'device-permission',
  'events',
  'notificationCenter',
  'profile',
  'modal',
  'screen',
  'qrCode',
];

/** What a short code under a QR code begins with. */
export const urlRoutesPrefixes = { resource: 'R', spaceManagement: 'SM' };
