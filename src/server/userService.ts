/*
 * Gathers the remote calls about users and the lookups of user documents in the client's
 * collections. The calls return promises and pass a rejection on to the caller, except
 * generateUserToken, which turns it into null. The lookups by several ids share one query helper
 * and give their array without waiting.
 */
import { getManagerByUserId } from './managerService';
import { collection, Meteor } from './meteor';

/**
 * Each field has to be given; null is how one without a value is sent.
 */
interface OccupantBuildingInfo {
  company: string | null;
  diploma: string | null;
  school: string | null;
  studies: string | null;
  door: string | null;
  floor: string | null;
  office: string | null;
  wifi: string | null;
  department: string | null;
  jobTitle: string | null;
}

/**
 * An id without a document is left out, so the result can be shorter than the list of ids; don't
 * match the two by position.
 */
const findByIds = <N extends string>(name: N, ids: string[]) =>
  Meteor.collection(name)
    .find({ _id: { $in: ids } })
    .fetch();

export const checkPassword = (value: unknown) => Meteor.call('checkPassword', value);

/** A token for the hosted payment page or the terms of service; null on any failure. */
export const generateUserToken = (condoId: string, kind: 'payment' | 'termsOfService', data: object) =>
  Meteor.call<string>('generate-user-token', condoId, kind, data).catch(() => null);

export const isPasswordPending = (userId: string) => Meteor.call<boolean>('isPasswordPending', { userId });

/**
 * Without a userId the server method still gets a third argument, which is null.
 */
export const saveOccupantBuildingInfo = (condoId: string, info: OccupantBuildingInfo, userId: string | null = null) =>
  Meteor.call('saveOccupantBuildingInfo', condoId, info, userId);

/** `preferences` holds one preference with its new value. */
export const togglePreferenceFromSetting = (condoId: string, preferences: Record<string, unknown>) =>
  Meteor.call('changeMyResidentPreferences', condoId, preferences);

export const updateAnalytics = async (
  module: string,
  condoId: string | null = null,
  accessType: string | null = null,
) => {
  // Without a module nothing is sent, and the promise resolves all the same.
  if (module) await Meteor.call('updateAnalytics', { type: 'module', module, accessType, condoId });
};

/** Occupants first, then managers. */
export const findUserById = (ids: string | string[]) =>
  [collection.residents, collection.managers].flatMap((name) => findByIds(name, [ids].flat()));

/** The id of the company that the manager belongs to. */
export const getEntity = (userId: string) => getManagerByUserId(userId)?._id;

export const getUserAvatarById = (id: string) => Meteor.collection(collection.avatars).findOne(id);

export const getUserById = (id: string) => Meteor.collection(collection.users).findOne(id);

/**
 * Looks in the users collection, whereas findUserById goes through residents and managers.
 */
export const getUserByIds = (ids: string[]) => findByIds(collection.users, ids);

export const getUserProfileById = (id: string) => Meteor.collection(collection.UsersProfile).findOne(id);
