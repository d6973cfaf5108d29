import { nameFile } from './nameFile';

/** Saves the file, where the user opens it: shown in the page, a document that holds code would run as part of it. */
export const openDocument = async (address: string, extension: string) => {
  const answer = await fetch(address);
  if (!answer.ok) throw new Error(`${answer.status} ${answer.statusText}`.trim());
  const content = URL.createObjectURL(await answer.blob());
  const link = document.createElement('a');
  link.href = content;
  link.download = nameFile('document', extension);
  link.click();
  // The browser has begun to save it by then.
  setTimeout(() => URL.revokeObjectURL(content), 60_000);
};
