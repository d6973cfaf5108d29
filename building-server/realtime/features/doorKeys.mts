/*
 * Gives out, lists and withdraws mobile door keys, and counts or revokes the devices that hold
 * them. Handlers begin by checking a right for the building concerned: one right covers a person's
 * own keys and devices, the other covers managing keys. A request for a key is judged by
 * findRefusal before the store is touched, then old keys may go, the new one is stored and its
 * holder is notified. Listed keys pass through describeKey, which leaves out their ids.
 */
import { type DoorKey, doorKeys, doorsIn, keyDevices, keysOf } from '../../building/doors/doorKeys.mts';
import { newId } from '../../building/ids.mts';
import { notify } from '../../building/notifications.mts';
import { users } from '../../building/people.mts';
import { checkRight } from '../../building/rights.mts';
import { type Caller, type Feature, method } from '../feature.mts';
import { flag, list, number, record, text } from '../shapes.mts';

/**
 * The stored common doors go out under the operation name 'normal'; guest doors keep theirs.
 */
const describeKey = ({ guest, common, startTime, expireTime }: DoorKey) => ({
  doorOperations: [
    { operation: 'guest', doors: guest },
    { operation: 'normal', doors: common },
  ],
  startTime,
  expireTime,
});

/** What managers are told in place of a key. */
const codes = { badPeriod: '400', strangerHere: '403', unknownDoor: '404' };

/**
 * Gives the first code that applies, or undefined when the key may be given. Membership of the
 * building is tested first, then the doors, then the period, so a stranger asking for a wrong door
 * gets '403' and not '404'.
 */
const findRefusal = ({ building }: Caller, key: Omit<DoorKey, '_id'>) => {
  const { userId, condoId, guest, common, startTime, expireTime } = key;
  const known = doorsIn(building, condoId);
  // Name and category must match on the same door: a common door listed under guest counts as
  // unknown. An empty list passes, so a key may have doors of one category only.
  const isKnown = (category: string) => (name: string) =>
    known.some(({ doorName, doorCategory }) => doorName === name && doorCategory === category);
  if (!building.get(users, userId)?.condos.includes(condoId)) return codes.strangerHere;
  if (!guest.every(isKnown('guest')) || !common.every(isKnown('common'))) return codes.unknownDoor;
  // The comparison is strict: a key that ends at the moment it starts gets '400'.
  return startTime < expireTime ? undefined : codes.badPeriod;
};

const tellHolder = (caller: Caller, userId: string, condoId: string, news: string) =>
  notify(caller, [userId], { type: 'mobileKeys', condoId }, news);

/**
 * The caller's own devices in this building, apart from the one named. Counting and revoking share
 * this filter, so the count tells how many a revocation would remove.
 */
const otherDevices = ({ building, user }: Caller, condoId: string, uniqueId: string) =>
  building
    .list(keyDevices)
    .filter((device) => device.userId === user._id && device.condoId === condoId && device._id !== uniqueId);

/** Keys in people's phones: they see their own, and managers give them out. */
const feature: Feature = {
  methods: {
    AA_userGetCards: method([text], (caller, condoId) => {
      checkRight(caller, condoId, 'assaAbloy.use');
      return keysOf(caller.building, caller.user._id, condoId).map(describeKey);
    }),
    AA_getCards: method([text, list(text)], (caller, userId, condoIds) =>
      condoIds.flatMap((condoId) => {
        checkRight(caller, condoId, 'assaAbloy.createKey');
        const keys = keysOf(caller.building, userId, condoId).map(describeKey);
        // flatMap flattens one level only, so a building adds either its id alone or its id
        // followed by one array of keys. Two buildings, the second with keys, give [{ condoId }, {
        // condoId }, keys].
        return keys.length > 0 ? [{ condoId }, keys] : [{ condoId }];
      }),
    ),
    AA_getDoors: method([text], (caller, condoId) => {
      checkRight(caller, condoId, 'assaAbloy.createKey');
      return doorsIn(caller.building, condoId);
    }),
    AA_generateKey: method(
      [
        record({
          userId: text,
          condoId: text,
          roomNumbers: record({ guest: list(text), common: list(text) }),
          startDate: number,
          endDate: number,
          overridePreviousKey: flag,
        }),
      ],
      (caller, { userId, condoId, roomNumbers, startDate, endDate, overridePreviousKey }) => {
        checkRight(caller, condoId, 'assaAbloy.createKey');
        const { guest, common } = roomNumbers;
        const key = { userId, condoId, guest, common, startTime: startDate, expireTime: endDate };
        const refusal = findRefusal(caller, key);
        // Refusals are returned as plain codes, not thrown. Leaving here, before the removal
        // below, keeps the holder's earlier keys when the new request is refused.
        if (refusal) return refusal;
        const { building } = caller;
        // This has to come before the new key is stored: afterwards keysOf would find that one
        // too, and it would be removed with the others.
        if (overridePreviousKey)
          for (const { _id } of keysOf(building, userId, condoId)) building.remove(doorKeys, _id);
        building.put(doorKeys, { _id: newId(), ...key });
        tellHolder(caller, userId, condoId, 'You have a new mobile key.');
        return { status: true };
      },
    ),
    AA_cancelCard: method([text, text], (caller, condoId, userId) => {
      checkRight(caller, condoId, 'assaAbloy.createKey');
      const keys = keysOf(caller.building, userId, condoId);
      // Without keys nothing is removed and nobody is notified. The code is a number inside an
      // object here, unlike the texts that AA_generateKey returns.
      if (keys.length === 0) return { code: 404 };
      for (const { _id } of keys) caller.building.remove(doorKeys, _id);
      tellHolder(caller, userId, condoId, 'Your mobile key has been withdrawn.');
      return [{ cancelled: true }];
    }),
    AA_getOtherDevices: method([text, text], (caller, condoId, uniqueId) => {
      checkRight(caller, condoId, 'assaAbloy.use');
      return otherDevices(caller, condoId, uniqueId).length;
    }),
    AA_revokeEndpointsExcept: method([text, text], (caller, condoId, uniqueId) => {
      checkRight(caller, condoId, 'assaAbloy.use');
      for (const { _id } of otherDevices(caller, condoId, uniqueId)) caller.building.remove(keyDevices, _id);
    }),
  },
};
export default feature;
