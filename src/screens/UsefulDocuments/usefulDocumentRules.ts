import { matchesSearch } from '~/components/matchesSearch';
import type { Attachment } from '~/server/attachments';
import { color, wx } from '~/theme';
import type { UsefulDocument, UsefulFolder } from './usefulDocument';

export const allFolders = 'all';

export interface Section {
  /** Empty for the documents that lie in no folder. */
  id: string;
  title: string;
  documents: UsefulDocument[];
}

interface Search {
  query: string;
  /** A folder's id, or `allFolders`. */
  filter: string;
}

/** The folders with the documents to show: a folder whose name is searched for shows all that it has. */
export const parseSectionData = (
  folders: readonly Pick<UsefulFolder, '_id' | 'name'>[],
  documents: readonly UsefulDocument[],
  { query, filter }: Search,
): Section[] => {
  const hasLoose = documents.some(({ sectionId }) => !sectionId);
  return [...(hasLoose ? [{ _id: '', name: '' }] : []), ...folders]
    .filter(({ _id }) => filter === allFolders || filter === _id)
    .flatMap(({ _id, name }) => {
      const own = documents.filter(({ sectionId }) => (sectionId ?? '') === _id);
      const isFound = matchesSearch(name, query);
      const shown = isFound ? own : own.filter((document) => matchesSearch(document.name, query));
      return isFound || shown.length > 0 ? [{ id: _id, title: name, documents: shown }] : [];
    });
};

/** The file of a document, unless it is a text or has lost it. */
export const getFile = ({ type, content }: Pick<UsefulDocument, 'type' | 'content'>): Attachment | undefined =>
  type === 'file' && content && typeof content === 'object' ? content : undefined;

export const isPdf = ({ mime, ext }: Attachment) => Boolean(mime?.toLowerCase().includes('/pdf')) || ext === 'pdf';

/** A phone draws the page wide and makes it smaller; where it isn't made smaller, its letters are. */
export const wrapTextDocument = (html: string) => `<base target="_blank"><style>
body {
  display: block; margin: 0; padding: 0 ${wx(36)}px 10px; font-family: ABCMarfa, sans-serif; font-size: 30px;
  background: ${color.mainBackground}; color: ${color.text.primary}; overflow-wrap: break-word;
}
img { max-width: 100%; }
@media (max-width: 700px) { body { font-size: 16px; padding: 0 ${wx(16)}px 10px; } }
</style><body>${html}</body>`;
