import type { Access } from '~/navigation/menus/menuItems';
import { t } from '~/translations';
import { screenMap } from './screenMap';

interface BubbleEntry {
  text: string;
  /** Keys of the screen map; the first that the user may open counts. */
  targets: string[];
  /** A picture; without one, the user's own. */
  icon?: string;
  /** In design points, where the picture doesn't fill the circle. */
  iconSize?: number;
  screenProps?: Record<string, unknown>;
  testID: string;
}

const unlocking = ['stid', 'vevevid', 'ostivane', 'saltoKS', 'lenel'];
const gyms = ['dizEruveroruRar', 'wellness', 'chameleon', 'fitnessCorporate', 'mmsport'];
const restaurants = [
  'dorvelle',
  'soHappy',
  'exalt',
  'timeChef',
  'myHVK',
  'frichti',
  'foodles',
  'serenest',
  'foodi',
  'brassenor',
  'twelve',
];

const entries: BubbleEntry[] = [
  { text: t('FEED_QA_MYDAY'), targets: ['myDay'], icon: 'PrepareMyDay', testID: 'my-day-button' },
  { text: t('FEED_QA_RESERVATION'), targets: ['reservation-qa'], icon: 'Book', testID: 'book-button' },
  { text: t('FLOOR_PLAN'), targets: ['reservation-map'], icon: 'floorMap', testID: 'floor-plan-button' },
  { text: t('REQUEST'), targets: ['request-center'], icon: 'Contact-Manager', testID: 'request-center-button' },
  {
    text: t('RESERVATION__SCAN_QRCODE'),
    targets: ['qrCodeScanner'],
    icon: 'qrCodeDark',
    iconSize: 40,
    testID: 'qr-scan-button',
  },
  { text: t('FEED_QA_MARKETPLACE'), targets: ['marketPlace'], icon: 'Buy', testID: 'buy-button' },
  { text: t('FEED_QA_UNLOCK'), targets: unlocking, icon: 'Unlock', testID: 'unlock-button' },
  { text: t('FEED_QA_INCIDENT'), targets: ['incident-contact'], icon: 'Incident', testID: 'incident-button' },
  { text: t('FEED_QA_EVENTS'), targets: ['event-qa'], icon: 'Events', testID: 'events-button' },
  {
    text: t('FEED_QA_WALLET'),
    targets: ['wallet'],
    icon: 'Credit',
    screenProps: { initialPage: 1 },
    testID: 'wallet-button',
  },
  { text: t('FEED_QA_MENU'), targets: restaurants, icon: 'Today-Menu', testID: 'menu-button' },
  { text: t('FEED_QA_GYM'), targets: gyms, icon: 'Gym', testID: 'gym-button' },
  { text: t('FEED_QA_LAUNDRY'), targets: ['laundry'], icon: 'Laudnry', testID: 'laundry-button' },
  { text: t('FEED_QA_POST'), targets: ['forum'], icon: 'Post', testID: 'post-button' },
  { text: t('FEED_QA_PROFILE'), targets: ['profile'], testID: 'profile-button' },
];

const isAllowed = (key: string, access: Access, hasFloorMap: boolean) => {
  const { rights = [], availabilityModule } = screenMap[key] ?? {};
  return (
    rights.every(access.hasRight) &&
    (!availabilityModule || access.isAvailable(availabilityModule)) &&
    (key !== 'reservation-map' || hasFloorMap)
  );
};

/** The bubbles whose target the user may open, each with that target. */
export const getBubbles = (access: Access, hasFloorMap: boolean) =>
  entries.flatMap(({ targets, testID, ...bubble }) => {
    const target = targets.find((key) => isAllowed(key, access, hasFloorMap));
    if (!target) return [];
    return [{ ...bubble, target, testID: targets.length > 1 ? `${target}-${testID}` : testID }];
  });
