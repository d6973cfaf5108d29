import { Directory, Paths } from 'expo-file-system';

/** What the user has opened lies here, each file in a folder of its own so that it keeps its name. */
const documents = new Directory(Paths.cache, 'documents');

export const createDocumentFolder = (name: string) => {
  const folder = new Directory(documents, name);
  folder.create({ intermediates: true });
  return folder;
};

/** Removes every opened document from the device. */
export const forgetDocuments = () => {
  if (documents.exists) documents.delete();
};
