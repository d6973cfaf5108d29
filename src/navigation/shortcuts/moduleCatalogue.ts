import type { Shortcut } from './moduleShortcuts';

// What the product's web back office and the application have agreed on.

/** The shortcuts of a building whose managers have chosen none. */
export const defaultActiveShortcuts: Shortcut[] = [
  { module: 'qrCode', color: 'avatar-tint-10' },
  { module: 'reservations', key: 'floorMap', color: 'avatar-tint-4' },
  { module: 'requestCenter', color: 'avatar-tint-8' },
  { module: 'marketPlace', color: 'avatar-tint-1' },
  { module: 'stid', color: 'avatar-tint-1' },
  { module: 'vevevid', color: 'avatar-tint-1' },
  { module: 'deeplink', key: 'ostivane', color: 'avatar-tint-1' },
  { module: 'events', color: 'avatar-tint-3' },
];

/** Shortcuts named by what they do instead of by their module: module, dot and key. */
export const callToActions: Partial<Record<string, string>> = {
  'reservations.newBooking_workstation': 'FLEXOFFICE',
  'reservations.newBooking_meetingRoom': 'MY_DAY_MEETING',
  'requestCenter.form': 'NEW_REQUEST',
};
