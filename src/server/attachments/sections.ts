import { appConfig } from '~/core/config';
import { fileSources } from '~/core/files';

/** Where the API server keeps what is uploaded for a section. */
const sectionFolders = {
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

/** What new files can be stored under: only a section with a row here and in `fileSources` finds them again. */
export type FileSection = keyof typeof sectionFolders & keyof typeof fileSources;

const hasFolder = (section: string): section is keyof typeof sectionFolders => Object.hasOwn(sectionFolders, section);

/** Sections are named by servers too, so any text may come. */
export const getFolder = (section: string) => (hasFolder(section) ? sectionFolders[section] : undefined);

const isKnown = (section: string): section is keyof typeof fileSources => Object.hasOwn(fileSources, section);

/** Where the API server gives the files of a section in their sizes. */
export const sectionUrl = (section: string) =>
  `${appConfig().api_server}/download/${fileSources[isKnown(section) ? section : 'user']}`;
