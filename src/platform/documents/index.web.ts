import { nameFile, toFileName } from './nameFile';
import { saveFile } from './saveFile';

/** Saves the file, where the user opens it: shown in the page, a document that holds code would run as part of it. */
export const openDocument = async (address: string, extension: string, name = '') => {
  const answer = await fetch(address);
  if (!answer.ok) throw new Error(`${answer.status} ${answer.statusText}`.trim());
  saveFile(await answer.blob(), nameFile(name, extension));
};

export const openDocumentBytes = async (bytes: Uint8Array<ArrayBuffer>, name: string) =>
  saveFile(new Blob([bytes]), toFileName(name));

/** What was saved is the user's own. */
export const forgetDocuments = () => {};
