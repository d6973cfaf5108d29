import { Meteor } from '~/server/meteor';

/** A document as the building's document management lists it. */
export interface GedDocumentEntry {
  fileName: string;
  /** What the document is asked for by. */
  fileLink: string;
  /** As it is shown. */
  createdAt: string;
}

export const getGedUserDocuments = (condoId: string, userId: string) =>
  Meteor.call<GedDocumentEntry[]>('get-ged-user-documents', condoId, userId);

export const getGedDocumentData = (condoId: string, userId: string, fileLink: string) =>
  Meteor.call<Uint8Array<ArrayBuffer>>('get-ged-document-data', condoId, userId, fileLink);
