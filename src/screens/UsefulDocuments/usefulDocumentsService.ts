import { Meteor } from '~/server/meteor';

/** Tells that the user has read the document. If that fails it stays marked as new, which isn't worth a message. */
export const updateUsefulDocumentView = (documentId: string, condoId: string) =>
  Meteor.call('update-useful-document-view', documentId, condoId).catch(() => undefined);
