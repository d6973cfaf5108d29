import { Directory, Paths } from 'expo-file-system';

/** What the user has opened lies here, each file in a folder of its own so that it keeps its name. */
const folderName = 'documents';
const documents = new Directory(Paths.cache, folderName);
/** The phone never empties this one by itself. */
const papers = new Directory(Paths.document, folderName);

export const createDocumentFolder = (name: string) => {
  const folder = new Directory(documents, name);
  folder.create({ intermediates: true });
  return folder;
};

/** For papers that last: one takes the place of the former one of its name. */
export const openPaperFolder = () => {
  papers.create({ intermediates: true, idempotent: true });
  return papers;
};

/** For kits that keep a file themselves: where it goes with the others, as seen from the phone's cache. */
export const createCachePath = (name: string) => {
  documents.create({ intermediates: true, idempotent: true });
  return `${folderName}/${name}`;
};

/** Removes every opened document from the device. */
export const forgetDocuments = () => {
  for (const folder of [documents, papers]) if (folder.exists) folder.delete();
};
