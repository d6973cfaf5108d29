import { appConfig } from '~/core/config';
import { fileSources } from '~/core/files';

/** Where the API server keeps what is uploaded for a section. */
const sectionFolders: Partial<Record<string, string>> = {
  ads: 'user',
  info: 'user',
  avatar: 'user',
  entity: 'user',
  user: 'user',
  documents: 'condo-docs',
  basket: 'basket',
  UsersJustifFiles: 'user-justif',
  marketPlace: 'market-place',
  emergency: 'emergency-contacts',
  userDocument: 'user-docs',
  condoLogo: 'condo-logo',
  condoPhoto: 'condo-photo',
  condoAvatar: 'condo-avatar',
  condoCustom: 'condo-custom',
  incident: 'incident',
  forum: 'forum',
  kesu: 'kesu',
  messenger: 'messenger',
};

/** Sections are named by servers too, so any text may come. */
export const getFolder = (section: string) =>
  Object.hasOwn(sectionFolders, section) ? sectionFolders[section] : undefined;

const isKnown = (section: string): section is keyof typeof fileSources => Object.hasOwn(fileSources, section);

/** Where the API server gives the files of a section in their sizes. */
export const sectionUrl = (section: string) =>
  `${appConfig().api_server}/download/${fileSources[isKnown(section) ? section : 'user']}`;
