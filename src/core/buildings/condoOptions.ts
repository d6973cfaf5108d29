import { Meteor } from '~/server/meteor';
import type { CollectionDocument } from '~/server/meteor/documents';

declare module '~/server/meteor/documents' {
  interface Collections {
    /** What a building shows of a part of the application, such as its "profile": options by their names. */
    condosModulesOptions: CollectionDocument & { condoId: string; [family: string]: unknown };
  }
}

export const getCondosById = (condoId?: string | null) =>
  condoId ? Meteor.rawCollection('condos')[condoId] : undefined;

export const getCondosByIds = (condoIds: readonly string[]) =>
  Object.values(Meteor.rawCollection('condos')).filter(({ _id }) => condoIds.includes(_id));

/** The address on one line, and the name where it says more than the street does. */
export const getCondoName = (condoId?: string | null) => {
  const { name = '', info } = getCondosById(condoId) ?? {};
  const town = [info?.code, info?.city].filter(Boolean).join(' ');
  return {
    name: info?.address && name !== info.address ? name : '',
    address: [info?.address, town].filter(Boolean).join(', '),
  };
};

/**
 * A building's options of one family: the value of a single one; for a list, whether any is on, or with `areAllRequired`
 * whether none is off; for "one", whether the family has any that is on. False for a building without such options.
 */
export const condoModulesOptions = (
  condoId: string,
  family: string,
  names: string | readonly string[],
  areAllRequired = false,
) => {
  const documents = Object.values(Meteor.rawCollection('condosModulesOptions'));
  const document = documents.find((other) => other.condoId === condoId && other[family]);
  if (!document) return false;
  const options = document[family] as Record<string, unknown>;
  if (names === 'one') return Object.values(options).some(Boolean);
  if (typeof names === 'string') return options[names];
  return areAllRequired ? names.every((name) => options[name] !== false) : names.some((name) => options[name] === true);
};

/** Tells the server that the user has seen a building's document, as a manual or as a map. */
const setDocumentHasView = (documentId: string, view: 'manual' | 'map') =>
  Meteor.call('setDocumentHasView', documentId, view);
export const updateCondoViewManual = (documentId: string) => setDocumentHasView(documentId, 'manual');
export const updateCondoViewMap = (documentId: string) => setDocumentHasView(documentId, 'map');
