import { appConfig } from '~/core/config';
import { getAttachmentType, getFileIcon } from './attachmentRules';
import { getFolder, sectionUrl } from './sections';
import type { Attachment, StoredEntry } from './types';

export type FileSize = 'original' | 'large' | 'preview' | 'avatar' | 'thumbnail40';
export type FileReference = Partial<Record<'fileId' | 'ext', string | null>>;

/** The address of a stored picture in one of its sizes. */
export const getFileAddress = ({ fileId, ext }: FileReference, section: string, size: FileSize) =>
  fileId ? `${sectionUrl(section)}/${fileId}/${size}/${fileId}${ext ? `.${ext}` : ''}` : undefined;

const getDownload = (attachment: Attachment, section: string, size: FileSize) =>
  getFileAddress(attachment, attachment.source || section, size) ?? '';

export const getFileUrl = ({ fileId }: Attachment, kind: 'video' | 'image' | 'thumbnail') => {
  const { api_server, file_server } = appConfig();
  if (kind === 'video') return `${file_server}/videos/${fileId}`;
  return `${api_server}/images/${fileId}${kind === 'thumbnail' ? '?size=thumbnail' : ''}`;
};

/** The address of the whole file. */
export const getAttachmentUri = (attachment: Attachment, section = 'ads') => {
  if (attachment.type === 'video') return getFileUrl(attachment, 'video');
  const folder = getFolder(section);
  if (!folder) return getDownload(attachment, section, 'original');
  return `${appConfig().api_server}/files/${folder}/${attachment.fileId}`;
};

/** The address of a picture of the file; for a document the name of a built-in one, filled if wished. */
export const getAttachmentPreviewUri = (attachment: Attachment, section = 'ads', isFilled = false) => {
  const kind = getAttachmentType(attachment);
  if (kind === 'video') return `${appConfig().file_server}/images/${attachment.fileId}?size=thumbnail`;
  if (kind === 'doc') return getFileIcon(attachment, isFilled);
  return getFolder(section)
    ? `${getAttachmentUri(attachment, section)}?size=large`
    : getDownload(attachment, section, 'large');
};

/** Stored files as forms show them beside picked ones. */
export const parseAttachments = (attachments: Attachment[] = [], section = 'ads') =>
  attachments.map((attachment): StoredEntry => {
    const { fileId, type, mime } = attachment;
    if (type === 'video' || !fileId) return attachment;
    return { ...attachment, _id: fileId, type: mime, uri: getDownload(attachment, section, 'preview') };
  });

/** The whole picture in place of its preview. */
export const getHresFromPreview = <Entry extends { source: { uri?: string } }>(entry: Entry): Entry => ({
  ...entry,
  source: { ...entry.source, uri: entry.source.uri?.replace('/preview/', '/original/') },
});
