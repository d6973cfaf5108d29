import { appConfig } from '~/core/config';
import { fileSources } from '~/core/files';

export type FileSection = keyof typeof fileSources;
export type FileSize = 'original' | 'large' | 'avatar' | 'thumbnail40';

export interface FileReference {
  fileId?: string;
  /** The extension without its dot. */
  ext?: string;
}

/** Where the API server keeps the files of a section. */
export const sectionUrl = (section: FileSection) => `${appConfig().api_server}/download/${fileSources[section]}`;

/** The address of a stored picture in one of its sizes. */
export const getFileAddress = ({ fileId, ext }: FileReference, section: FileSection, size: FileSize) =>
  fileId ? `${sectionUrl(section)}/${fileId}/${size}/${fileId}${ext ? `.${ext}` : ''}` : undefined;
