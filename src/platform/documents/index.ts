import { File } from 'expo-file-system';
import { randomUUID } from '../crypto';
import { openAlone } from '../modals';
import { createDocumentFolder, openPaperFolder } from './folder';
import { nameFile, toFileName } from './nameFile';

export { forgetDocuments } from './folder';

/** Fetches a file, and shows it in the phone's own viewer under its name. */
export const openDocument = async (address: string, extension: string, name = '') => {
  const file = new File(createDocumentFolder(randomUUID()), nameFile(name, extension));
  await File.downloadFileAsync(address, file);
  await openAlone(() => file.preview(), { tellsEnd: false });
};

/** Shows the content of a file under its name. The device keeps it until the user logs out. */
export const openDocumentBytes = async (bytes: Uint8Array<ArrayBuffer>, name: string) => {
  const file = new File(openPaperFolder(), toFileName(name));
  await file.write(bytes);
  await openAlone(() => file.preview(), { tellsEnd: false });
};
