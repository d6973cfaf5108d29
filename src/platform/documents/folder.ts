import { Directory, Paths } from 'expo-file-system';

/** What the user has opened lies here, each file in a folder of its own so that it keeps its name. */
const folderName = 'documents';
const documents = new Directory(Paths.cache, folderName);

export const createDocumentFolder = (name: string) => {
  const folder = new Directory(documents, name);
  folder.create({ intermediates: true });
  return folder;
};

/** For kits that keep a file themselves: where it goes with the others, as seen from the phone's cache. */
export const createCachePath = (name: string) => {
  documents.create({ intermediates: true, idempotent: true });
  return `${folderName}/${name}`;
};

/** Removes every opened document from the device. */
export const forgetDocuments = () => {
  if (documents.exists) documents.delete();
};
