import type { RequestCenterTicketDetailFragment, RequestCenterTicketItemFragment } from '~/graphql';

/** As the ticket screen reads it; the list reads a part of it. */
export type RequestCenterTicket = RequestCenterTicketDetailFragment;

export const RequestCenterStatus = { NEW: 1, OPEN: 2, PENDING: 3, SOLVED: 4, ARCHIVED: 5 } as const;
export type RequestCenterStatus = (typeof RequestCenterStatus)[keyof typeof RequestCenterStatus];

const { OPEN, PENDING, SOLVED, ARCHIVED } = RequestCenterStatus;

/** Where each status can lead; none leads back to a new ticket. */
const RequestCenterAllowedStatus: Record<number, RequestCenterStatus[] | undefined> = {
  1: [OPEN, PENDING, SOLVED, ARCHIVED],
  2: [PENDING, SOLVED, ARCHIVED],
  3: [OPEN, SOLVED, ARCHIVED],
  4: [OPEN, ARCHIVED],
  5: [OPEN, SOLVED],
};

export const getPossibleStatusMutations = (statusValue: number) => RequestCenterAllowedStatus[statusValue] ?? [];

type Viewed = Pick<RequestCenterTicketItemFragment, 'updatedAt' | 'updatedById' | 'lastView'>;

/** Whether somebody else has changed a ticket since the user last looked at it. */
export const ticketHasUpdates = ({ updatedAt, updatedById, lastView }: Viewed, currentUserId: string | undefined) => {
  if (updatedById === currentUserId) return false;
  return (lastView?.lastView ?? 0) <= (updatedAt ?? 0);
};

const priorityIcons: Record<number, string | undefined> = { 1: 'priorityHigh', 2: 'priorityVeryHigh' };

export const getRequestTicketPriorityIcon = (priority?: { value: number | null } | null) =>
  priorityIcons[priority?.value ?? 0] ?? 'priorityNormal';

/** By the family of a category. */
const categoryIconName: Record<string, string> = {
  other: 'moreHoriz',
  alarm: 'Noise',
  badge_access: 'tabbarVecos',
  badge_key: 'key2',
  badge_person: 'tabbarLenel',
  beverage_coffee: 'Teacup',
  beverage_water: 'details-5',
  billing_dollar: 'dollar',
  billing_euro: 'euro',
  booking_calendar: 'calendar',
  cleaning: 'details-7',
  concierge: 'services',
  disability: 'reservationTypewheelchair',
  document: 'File',
  door_blinds: 'RollerBlinds',
  door_door: 'porte',
  door_window: 'reservationTypewindow',
  electricity_lighting: 'lighting',
  electricity_plug: 'details-1',
  elevator: 'details-4',
  equipment_laptop: 'Laptop',
  equipment_mobilephone: 'mobile',
  equipment_projector: 'reservationTypeprojector',
  equipment_remote: 'tabbarULgtb',
  equipment_tv: 'reservationTypetv',
  food_cutlery: 'reservationTypecatering',
  furniture_office: 'office',
  furniture_seat: 'couch',
  gym: 'dizEruveroruRar_2',
  help_buoy: 'support',
  help_phone: 'tabbarEmergency',
  help_warning: 'tabbarIncident',
  lock: 'lock',
  lockers: 'tabbarULconnectedlockers',
  mail: 'mail',
  network_wifi: 'reservationTypewifi',
  notifications: 'notifications',
  outdoor_garden: 'reservationTypeoutdoorArea',
  outdoor_plant: 'EcoPlant',
  outdoor_terrace: 'reservationTypeterrace',
  package: 'reservationTypeunfurnished',
  parking: 'reservationTypeparking',
  plumbing_faucet: 'details-2',
  printing: 'reservationTypeprint',
  question: 'FAQ',
  repairs_wrench: 'Tool',
  restroom: 'reservationTypebathroom',
  shopping_bag: 'shopping_bag',
  shopping_basket: 'basket',
  shopping_cart: 'cart',
  temperature_ac: 'AC',
  temperature_heating: 'details-3',
  temperature_thermometer: 'Temperature',
  transport_bike: 'Bicycle',
  trash: 'trash',
  ventilation: 'Ventilation',
  washing: 'tabbarLaundryRoom',
};

export const getCategoryIconName = (family?: string | null) => categoryIconName[family ?? ''] ?? 'tabbarIncident';
