import { buildSettings } from '~/core/config';
import { t } from '~/translations';
import { type GymClubInfo, GymIntegration } from './wellnessService';

interface ClubSection {
  title: string;
  content: string;
}

/** What the screens of a club tell. */
export interface GymClubProfile {
  email: string;
  /** In its national form, which begins with a 0. */
  phone: string;
  fitSpace: (ClubSection & { photos: { url: string }[] })[];
  membership: ClubSection[];
  /** Where the form for a trial session lies. */
  trialUrl?: string;
  logoUrl?: string;
}

/** What each page of the club's menu is opened with. */
export interface ClubPageProps {
  data?: GymClubProfile;
  moduleNumber: GymIntegration;
}

const describeSpace = (openingHours = '', pricing = '', finaliseSubscription = '') => [
  { title: t('WELLNESS_OPENING_HOURS'), content: openingHours, photos: [] },
  { title: t('WELLNESS_FEE'), content: pricing, photos: [] },
  { title: t('WELLNESS_SUBSCRIPTION'), content: finaliseSubscription, photos: [] },
];

/** The profile of a club; Wellness has one that stands in while the server knows none. */
export const getClubProfile = (info: GymClubInfo | undefined, gym: GymIntegration): GymClubProfile | null => {
  if (info) {
    const { openingHours, pricing, finaliseSubscription } = info.textInfo ?? {};
    const fitSpace = describeSpace(openingHours, pricing, finaliseSubscription);
    return { email: info.email ?? '', phone: info.phone ?? '', fitSpace, membership: [] };
  }
  if (gym !== GymIntegration.WELLNESS) return null;
  const { wellnessEmail: email, wellnessPhone: phone } = buildSettings();
  const fitSpace = describeSpace(
    t('WELLNESS_OPENING_HOURS_DETAILS'),
    t('WELLNESS_FEE_DETAILS'),
    t('WELLNESS_SUBSCRIPTION_DETAILS'),
  );
  return { email, phone, fitSpace, membership: [] };
};

/** In pairs of digits. */
export const displayPhone = (phone: string) => phone.replace(/..(?=.)/g, '$& ');

/** All clubs are called as French ones. */
export const getDialledNumber = (phone: string) => `+33${phone.slice(1)}`;

/** A piece of a membership's text. */
export interface TextPart {
  text: string;
  look: 'plain' | 'pale' | 'bold' | 'italic';
  /** Of a link. */
  address?: string;
}

const readLink = (content: string): TextPart[] => {
  const [, address] = /(http.*?)"/.exec(content) ?? [];
  const [, label = '', rest = ''] = /^[^>]*>(.*?)<\/a>(.*)$/s.exec(content) ?? [];
  return [
    { text: label, look: 'plain', address },
    { text: rest, look: 'plain' },
  ];
};

const readLine = (line: string): TextPart[] => {
  const [, bold, rest = ''] = /^[^>]*>(.*?)<\/b>.?(.*)$/.exec(line) ?? [];
  if (line.includes('<b>') && bold !== undefined) {
    return [
      { text: bold, look: 'bold' },
      { text: rest && ` ${rest}`, look: 'plain' },
    ];
  }
  const [, italic] = /<i>(.*)<\/i>/.exec(line) ?? [];
  return italic === undefined ? [] : [{ text: italic, look: 'italic' }];
};

/** Reads the little markup of a membership's text: a link, or else lines that are bold at first, or italic. */
export const readMembership = (content: string): TextPart[][] => {
  if (content.includes('href=')) return [readLink(content)];
  if (!content.includes('</')) return [[{ text: content, look: 'pale' }]];
  return content
    .split('\n')
    .map(readLine)
    .filter((parts) => parts.length > 0);
};
