import { matchesSearch } from '~/components/matchesSearch';
import { cleanFileExt } from '~/core/files';
import type { CollectionDocument } from '~/server/meteor/documents';

/** What the managers have filed for one person. */
export interface FiledDocument extends CollectionDocument {
  fileId: string;
  userId: string;
  condoId: string;
  title: string;
  date?: Date;
  fileLink: string;
  /** Without its dot. */
  ext?: string;
  /** Tells what it is when `ext` doesn't. */
  type?: 'image' | 'document';
  fileInfo?: { mime: string };
}

declare module '~/server/meteor/documents' {
  interface Collections {
    userDocuments: FiledDocument;
  }
}

/** The newest first, of those whose title or building holds the text. */
export const searchDocuments = (
  documents: readonly FiledDocument[],
  query: string,
  getCondoName: (condoId: string) => string,
) =>
  documents
    .filter(({ title, condoId }) => [title, getCondoName(condoId)].some((text) => matchesSearch(text, query)))
    .sort((a, b) => Number(b.date ?? 0) - Number(a.date ?? 0));

const extensions = {
  image: ['png', 'jpg', 'gif', 'bmp', 'jpeg'],
  document: ['pdf', 'doc', 'txt', 'docx', 'xls', 'xlsx', 'ppt', 'pptx'],
};

/** How a document opens: as a picture, with the phone's own application, or not at all. */
export const getOpening = ({ ext, type }: Pick<FiledDocument, 'ext' | 'type'>) => {
  if (!ext) return type;
  return (['image', 'document'] as const).find((kind) => extensions[kind].includes(ext));
};

/** Some servers join their host and the path with a slash too many. */
export const getAddress = ({ fileLink }: Pick<FiledDocument, 'fileLink'>) =>
  fileLink.replace(/([^:])\/\/api/, '$1/api');

export const getFileExtension = ({ ext, fileInfo }: Pick<FiledDocument, 'ext' | 'fileInfo'>) => {
  const extension = ext || cleanFileExt(fileInfo?.mime.split('/')[1] ?? '');
  if (!extension) throw new Error('Nothing tells what kind of file it is');
  return extension;
};
