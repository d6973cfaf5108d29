import type { UniqLinkGqlTypeFragment } from '~/graphql';
import { t } from '~/translations';
import type { IconName } from '../types';
import type { MenuEntry } from './menuItems';

/** A partner's page or single sign-on address, as the server defines it for a building. */
export type UniqueLinkRecord = UniqLinkGqlTypeFragment;

const icons: Record<string, IconName> = {
  connectedlocks: 'module-lockers',
  gtb: 'module-remote-control',
  'e-shop': 'module-eshop',
  survey: 'module-feedback',
  mobility: 'module-transport',
  publictransport: 'module-transport',
  music: 'module-concierge',
  camera: 'module-concierge',
  custom: 'module-concierge',
  cafeyn: 'module-concierge',
  guest: 'module-guest-management',
  'click&collect': 'module-click-and-collect',
  medialibrary: 'module-media-library',
  rie: 'module-restaurant',
  cityguide: 'module-map',
  mesespaces: 'group',
  courrier: 'email',
};

/** Services whose icon is named like them. */
const plainServices = [
  'parking',
  'print',
  'booking',
  'popchef',
  'sustainability',
  'wellness',
  'healthcare',
  'feedback',
  'food',
  'reprography',
  'accessibility',
] as const;

export const mapKeyToIcon = (serviceKey: string): IconName => {
  const key = serviceKey.toLowerCase();
  const plain = plainServices.find((service) => service === key);
  return plain ? `module-${plain}` : (Object.hasOwn(icons, key) && icons[key]) || 'module-universal';
};

export const mapKeyToModule = (serviceKey: string) => {
  const key = serviceKey.toLowerCase();
  return key === 'rie' ? 'restaurant' : key;
};

export interface UniqueLinkEntry extends MenuEntry {
  module: string;
  samlPath: string | null;
  needsCamera: boolean | null;
  allowApplePay: boolean | null;
  allowInAppBrowser: boolean | null;
}

export const toMenuEntry = (link: UniqueLinkRecord): UniqueLinkEntry => {
  const { label, ...titles } = link.service ?? {};
  const key = link.service?.key ?? '';
  const serviceKey = key.toLowerCase();
  return {
    screen: `${link.isSSO ? 'samlIntegration' : 'uniqueLink'}/${link._id}`,
    title: titles[`value-${t('LANG')}`] || titles[`value-${t('LANG_SHORT')}`] || label || link.label || '',
    icon: mapKeyToIcon(key),
    testID: `${(link.label ?? '').replace(/\s/g, '').toLowerCase()}-${serviceKey}-sub-menu`,
    badgeId: [serviceKey],
    module: mapKeyToModule(key),
    buildingModule: key,
    statsModuleName: key,
    integrationId: link._id,
    serviceId: link._id,
    samlPath: link.link,
    regularScreen: true,
    needsCamera: link.allowCamera,
    allowApplePay: link.allowApplePay,
    allowInAppBrowser: link.allowInAppBrowser,
  };
};
