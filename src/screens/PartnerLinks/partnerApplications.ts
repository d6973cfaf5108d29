/*
 * Keeps the display name and icon of partner applications by integration id, and builds from them
 * the two cards that PvAppIntegrationHandler can show. The open card is one constant for all
 * applications, while the download card is made for each call so that it carries the icon of its
 * application. The card texts stay translation keys here: the handler translates them and fills in
 * the names when it draws.
 */
import { t } from '~/translations';
import type { ApplicationCard } from './components/PvAppIntegrationHandler';

/** The partner applications by the integration through which the server tells their addresses. */
const applications: Partial<Record<string, { appName: string; icon: string }>> = {
  glideIntegration: { appName: 'Glide', icon: 'glideIcon' },
  mycarspotIntegration: { appName: 'Sharvy', icon: 'mycarspotIcon' },
  myPersonifyIntegration: { appName: 'my Personify', icon: 'myPersonifyIcon' },
  chameleonIntegration: { appName: 'Chameleon', icon: 'chameleonIcon' },
  washinIntegration: { appName: 'Washin', icon: 'washinIcon' },
  schneiderIntegration: { appName: 'Schneider Electric', icon: 'schneiderIcon' },
  luumIntegration: { appName: 'Luum', icon: 'luumIcon' },
  vecosIntegration: { appName: 'Vecos', icon: 'vecosIcon' },
  totemIntegration: { appName: 'Totem', icon: 'totemIcon' },
  twelveIntegration: { appName: 'Everyday', icon: 'twelveIcon' },
  ostivaneIntegration: { appName: 'Ventaro', icon: 'ventaroIcon' },
  mmsportIntegration: { appName: 'MMSport', icon: 'mmsportIcon' },
  parkhereIntegration: { appName: 'ParkHere', icon: 'parkhereIcon' },
  frichtiIntegration: { appName: 'Frichti', icon: 'frichtiIcon' },
  foodiIntegration: { appName: 'Foodi', icon: 'foodiIcon' },
  arvalIntegration: { appName: 'Arval Mobility', icon: 'arvalIcon' },
  ikitimeIntegration: { appName: 'Ikitime', icon: 'ikitimeIcon' },
  starboltIntegration: { appName: 'Starbolt', icon: 'starboltIcon' },
  bringmeIntegration: { appName: 'Bringme', icon: 'bringmeIcon' },
  imbricIntegration: { appName: 'Imbric', icon: 'imbricIcon' },
  karosIntegration: { appName: 'Karos', icon: 'karosIcon' },
  evelityIntegration: { appName: 'Evelity', icon: 'evelityIcon' },
  moveInSyncIntegration: { appName: 'MoveInSync', icon: 'moveInSyncIcon' },
  kelmAppAccessControlIntegration: { appName: 'Kelm Access', icon: 'accessControl' },
  ecolibriIntegration: { appName: 'Mobility', icon: 'colibriIcon' },
  oneConciergerieIntegration: { appName: 'One Concierge', icon: 'oneConciergerieIcon' },
  stidMobileIntegration: { appName: t('INTEGRATION_TITLE__STID_MOBILE'), icon: 'stidmobileidIcon' },
};

/**
 * Has no buttonSecondText, so with this card the handler draws no second button, even when it is
 * given a second address.
 */
export const openCard: ApplicationCard = {
  title: 'DEEPLINK_OPEN_TITLE',
  subtitle: 'DEEPLINK_OPEN_SUBTITLE',
  buttonText: 'DEEPLINK_OPEN_BUTTON_TEXT',
  icon: 'logo',
};

/** How an application is called, and what stands where it is missing. */
export const describeApplication = (integrationId: string) => {
  // An id without an entry isn't an error: "luumIntegration" gives "Luum" and "luumIcon", an
  // unknown id gives no name and the icon "logo".
  const { appName, icon = 'logo' } = applications[integrationId] ?? {};
  const downloadCard: ApplicationCard = {
    title: 'DEEPLINK_DOWNLOAD_TITLE',
    subtitle: 'DEEPLINK_DOWNLOAD_SUBTITLE',
    buttonText: 'DEEPLINK_DOWNLOAD_BUTTON_TEXT',
    icon,
  };
  // The name may be undefined, so a caller has to cope with that or supply another.
  return { appName, downloadCard };
};
