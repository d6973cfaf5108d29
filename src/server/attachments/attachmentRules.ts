import type { Attachment, AttachmentReference } from './types';

type AttachmentKind = 'image' | 'video' | 'doc';

interface Typed {
  mime?: string | null;
}
export const isVideo = ({ mime }: Typed) => /^video\//i.test(mime ?? '');
/** Whether it is a photo or a film. */
export const isMedium = ({ mime }: Typed) => /^(image|video)\/./i.test(mime ?? '');

/** What doesn't say its kind is a video: such records come from the file server. */
export const getAttachmentType = ({ type, mime }: Pick<Attachment, 'type' | 'mime'>): AttachmentKind => {
  if (type === 'video' || !mime) return 'video';
  return mime.startsWith('image') ? 'image' : 'doc';
};

/** How many files go with a post or a message. */
export const mostFiles = 5;

export const idOf = ({ fileId, _id }: Attachment) => fileId || _id;

/** How stored files are told to the servers again: ids first, then the videos' own records. */
export const processExistingFiles = (files: Attachment[]): AttachmentReference[] => [
  ...files.filter(({ type }) => type !== 'video').flatMap((file) => idOf(file) ?? []),
  ...files.filter(({ type }) => type === 'video'),
];

/** The same for a list that also holds new files. */
export const filterExistingFiles = (files: Attachment[]) => processExistingFiles(files.filter(idOf));

/** Whether all files are stored ones, photos or films; no list is fine too. */
export const fileListIsValid = (files?: unknown): boolean =>
  files === undefined ||
  files === null ||
  (Array.isArray(files) &&
    files.every((file: Attachment) => idOf(file) || isMedium(file) || /image|video/i.test(file.type ?? '')));

const iconsByKind: Record<string, readonly string[]> = {
  'file-pdf': ['pdf'],
  'file-txt': ['plain', 'txt'],
  'file-doc': ['doc', 'docx', 'vnd.openxmlformats-officedocument.wordprocessingml.document'],
  'file-xls': ['xls', 'xlsx', 'vnd.openxmlformats-officedocument.spreadsheetml.sheet'],
  'file-ppt': ['ppt', 'pptx', 'vnd.openxmlformats-officedocument.presentationml.presentation'],
  'file-zip': ['zip', 'gz', 'tar', 'rar'],
  'file-video': ['mov', 'mp4', 'avi', 'wmv', 'mkv', 'm4v', 'flv', 'mpeg', 'divx', 'xvid'],
};

/** The built-in picture for a kind of file. */
export const getFileIcon = ({ ext, mime }: Pick<Attachment, 'ext' | 'mime'>, isFilled = false) => {
  const kind = (ext || mime?.split('/')[1] || '').toLowerCase();
  const icon = Object.keys(iconsByKind).find((name) => iconsByKind[name]?.includes(kind)) ?? 'file-other';
  return isFilled ? `${icon}-fulfilled` : icon;
};
