import { buildSettings } from '~/core/config';
import { isEqual } from '~/core/values';

export const getExtension = (name = '') => name.slice(name.lastIndexOf('.') + 1);

export const isImage = (name: string, mediaType?: string) =>
  /.(jpe?g|png|gif)$/i.test(name) || mediaType?.split('/')[0] === 'image';

const officeExtensions: Partial<Record<string, string>> = {
  'vnd.openxmlformats-officedocument.spreadsheetml.sheet': 'xlsx',
  'vnd.openxmlformats-officedocument.wordprocessingml.document': 'docx',
  'vnd.openxmlformats-officedocument.presentationml.presentation': 'pptx',
};

/** The extension for the second half of a media type. */
export const cleanFileExt = (subtype: string) => officeExtensions[subtype] ?? subtype;

export const isIncidentIcon = (path?: string) => path?.includes('/img/icons/') ?? false;

/** Whether a picture's address is one of the product's own, to be used as it stands. */
export const isRawUrl = (text = '') => {
  const { domain, formerDomain } = buildSettings();
  return [domain, formerDomain].some((own) => own !== '' && text.includes(own));
};

interface StoredFile {
  _id?: string;
  fileId?: string;
  [member: string]: unknown;
}

const fileIdOf = ({ fileId, _id }: StoredFile) => fileId || _id;

/** Whether two lists hold the same attachments in the same order. */
export const checkEqualFiles = (a: StoredFile[] = [], b: StoredFile[] = [], idField = '_id', byFileId = false) =>
  byFileId
    ? isEqual(a.map(fileIdOf), b.map(fileIdOf))
    : isEqual(
        a.map(({ _id }) => _id),
        b.map((file) => file[idField]),
      );
