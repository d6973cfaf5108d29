/*
 * Creates accounts for new occupants and managers, lets waiting people into a building or turns
 * them away, and takes members out again. What is asked for is checked before anything is written:
 * the right in the building, the role, and whether the person is there or waits there. Acceptance
 * ends in joinCondo, refusal and removal in leaveCondo, and each of them leaves a history entry
 * through notePerson. Role ids are looked up among the roles of the building itself, so one from
 * elsewhere is refused and not stored.
 */
import type { Right } from '../../../src/core/buildings/rightNames.ts';
import { accounts } from '../../building/accounts.mts';
import { countBadge } from '../../building/badges.mts';
import { companies } from '../../building/companies.mts';
import { addHistory, type HistoryEntry } from '../../building/history.mts';
import { idOf, newId } from '../../building/ids.mts';
import { sendLetter } from '../../building/letters.mts';
import { askToJoin, joinCondo, leaveCondo, listWaiting, waitsIn } from '../../building/memberships.mts';
import { notify } from '../../building/notifications.mts';
import { cleanAddress, findByAddress, peopleIn, type User, users } from '../../building/people.mts';
import { giveWing } from '../../building/places.mts';
import { keepOccupantInfo } from '../../building/residents.mts';
import { checkRight, hasRight } from '../../building/rights.mts';
import { type Role, rolesIn, userRoles } from '../../building/roles.mts';
import { type Caller, type Feature, method } from '../feature.mts';
import { ServerError } from '../serverError.mts';
import { anything, flag, list, number, optional, record, text } from '../shapes.mts';

/**
 * The badge, acceptance and refusal share this one right, so the people who see the number are
 * those who can act on it.
 */
const doorRight = 'requestRouting.validAwaitingOccupant';

countBadge('newUser', (asker, condoId) =>
  hasRight(asker, condoId, doorRight) ? listWaiting(asker.building, condoId).length : 0,
);

/**
 * The four lists at the end run in parallel: index 1 of roles, company and building belongs to
 * index 1 of condos. With condos a and b and only one role given, b gets undefined and so the
 * usual role. Entries beyond the length of condos are not read.
 */
const isNewAccount = record({
  civilite: optional(text),
  firstname: text,
  lastname: text,
  email: text,
  phone: optional(text),
  phoneCode: text,
  landline: optional(text),
  phoneCodeLandline: text,
  language: optional(text),
  /** Managers have one. */
  statusToOccupant: optional(text),
  deferredRegistration: optional(flag),
  deferredRegistrationDate: optional(number),
  condos: list(text),
  // The others say something of each building in turn.
  roles: list(text),
  company: optional(list(text)),
  building: optional(list(text)),
});

/**
 * The end of the action picks the module: 'invitedManager' goes to managerList, 'acceptedOccupant'
 * to trombi. The name is copied into the entry as it is now. An unknown id would be written as
 * "undefined undefined", so callers make sure first that the user exists.
 */
const notePerson = (caller: Caller, action: HistoryEntry['action'], userId: string, condoId: string) => {
  const { firstname, lastname } = caller.building.get(users, userId)?.profile ?? {};
  const module = action.endsWith('Manager') ? 'managerList' : 'trombi';
  addHistory(caller, { condoId, module, modulePostId: userId, action, detail: `${firstname} ${lastname}` });
};

/** A role of that kind which the building has: the one that was asked for, or the usual one. */
const findRole = ({ building }: Caller, condoId: string, type: Role['type'], asked?: string) => {
  // An empty string counts as not asked, hence || and not ??. A role of the other kind, or of
  // another building, is not in this list and ends in the 400.
  const wanted = asked || idOf(`role ${type}`);
  const role = rolesIn(building, condoId, type).find(({ _id }) => _id === wanted);
  if (!role) throw new ServerError(400, 'No such role');
  return role._id;
};

/** The new user gets an invitation to choose a password; occupants belong to their buildings once they have. */
const createAccount = (type: Role['type'], right: Right) =>
  method([isNewAccount], (caller, { condos, roles, email, ...given }) => {
    const { building } = caller;
    // Every building is checked and its role found before the first write, so a missing right in
    // the last one leaves no half-made account. A company id that leads to no company gives
    // undefined and is skipped below.
    const places = condos.map((condoId, index) => {
      checkRight(caller, condoId, right);
      return {
        condoId,
        roleId: findRole(caller, condoId, type, roles[index]),
        company: building.get(companies, given.company?.[index])?._id,
        wingId: given.building?.[index],
      };
    });
    // This has to come before the put, or the new user would be found by their own address.
    if (findByAddress(building, email)) throw new ServerError(403, 'Email already exists.');
    // Stored before the loop below, because the join functions get only the id. The ?? undefined
    // turns a null from the device into an absent value.
    const user: User = building.put(users, {
      _id: newId(),
      role: type,
      emails: [{ address: cleanAddress(email) }],
      civility: given.civilite,
      language: given.language ?? undefined,
      profile: {
        firstname: given.firstname,
        lastname: given.lastname,
        tel: given.phone ?? undefined,
        telCode: given.phoneCode,
        tel2: given.landline ?? undefined,
        tel2Code: given.phoneCodeLandline,
        statusToOccupant: given.statusToOccupant ?? undefined,
      },
      condos: [],
      pendings: [],
      createdAt: new Date(),
    });
    // User and account share one id, so either leads to the other.
    building.put(accounts, { _id: user._id, passwordDigest: '', isActivated: false });
    // Managers are joined at once, before they have chosen a password; occupants only ask to join,
    // with the role already settled.
    const join = type === 'manager' ? joinCondo : askToJoin;
    for (const { condoId, roleId, company, wingId } of places) {
      join(building, user._id, condoId, roleId);
      if (company) keepOccupantInfo(building, user._id, condoId, { company });
      if (wingId) giveWing(building, user._id, condoId, wingId);
      notePerson(caller, type === 'occupant' ? 'invitedOccupant' : 'invitedManager', user._id, condoId);
    }
    // A date without the flag is ignored, and the flag without a date leaves the letter undated.
    const start = given.deferredRegistration ? given.deferredRegistrationDate : undefined;
    sendLetter(building, 'invitation', user, start ? new Date(start) : undefined);
  });

/**
 * The right is tested first, so without it the answer is the same whether or not somebody waits.
 * An unknown user and one who doesn't wait here both give the 404.
 */
const checkWaits = (caller: Caller, userId: string, condoId: string) => {
  checkRight(caller, condoId, doorRight);
  const user = caller.building.get(users, userId);
  if (!user || !waitsIn(caller.building, user).includes(condoId)) throw new ServerError(404, 'Nobody waits there');
};

const accept = method([text, text, optional(anything)], (caller, userId, condoId, given) => {
  const { building } = caller;
  checkWaits(caller, userId, condoId);
  // The third argument maps building ids to role ids and may be null. The chosen role goes before
  // the one kept for the user, and findRole falls back on the usual one if there is neither.
  const chosen = (given as Record<string, string> | null)?.[condoId];
  const expected = building.get(userRoles, userId)?.roles[condoId];
  // findRole runs before joinCondo is called, so an unknown role throws while the person is still
  // waiting.
  joinCondo(building, userId, condoId, findRole(caller, condoId, 'occupant', chosen ?? expected));
  notePerson(caller, 'acceptedOccupant', userId, condoId);
  const user = building.get(users, userId);
  if (user) sendLetter(building, 'acceptance', user);
  notify(caller, [userId], { type: 'condo_welcome', condoId }, 'Welcome! You have been accepted.');
  // The newcomer may already be among the people of the building after the join, and has had a
  // welcome of their own.
  const neighbours = peopleIn(building, condoId).filter(({ _id }) => _id !== userId);
  const data = { type: 'feed', path: 'multiUser', date: Date.now(), condoId };
  notify(
    caller,
    neighbours.map(({ _id }) => _id),
    data,
    'You have new neighbours.',
  );
});

/**
 * A plain function and not a method, so that 'deny-company-user' can call it once for each
 * building. Somebody who isn't waiting is stopped by checkWaits, so this doesn't put out accepted
 * members.
 */
const refuse = (caller: Caller, userId: string, condoId: string) => {
  checkWaits(caller, userId, condoId);
  leaveCondo(caller.building, userId, condoId);
  notePerson(caller, 'rejectedOccupant', userId, condoId);
};

const remove = (role: Role['type'], right: Right, action: HistoryEntry['action']) =>
  method([text, text], (caller, userId, condoId) => {
    checkRight(caller, condoId, right);
    // People who are still pending can be removed as well as members. The role has to match too:
    // with the right to delete occupants nobody can take out a manager, who gets the same 404 as a
    // stranger.
    const user = caller.building.get(users, userId);
    const isThere = user && [...user.condos, ...user.pendings].includes(condoId);
    if (!isThere || user.role !== role) throw new ServerError(404, 'Not in this building');
    leaveCondo(caller.building, userId, condoId);
    notePerson(caller, action, userId, condoId);
  });

const feature: Feature = {
  methods: {
    createNewOccupantFromManagerSide: createAccount('occupant', 'trombi.addOccupant'),
    createNewManagerFromManagerSide: createAccount('manager', 'managerList.addManager'),
    newResidentUserConfirm: accept,
    'accept-company-user': accept,
    newResidentUserDeny: method([text, text], refuse),
    // Without a building it is meant for all in which the caller has a say.
    'deny-company-user': method([text, optional(text)], (caller, userId, given) => {
      const { building, user } = caller;
      const waiting = building.get(users, userId);
      // A building that is named goes to refuse as it is, which checks it. Otherwise two
      // conditions narrow the caller's buildings: with a, b and c, the right in a and b, and
      // companyPendings of b and c, only b is left.
      const meant = given
        ? [given]
        : user.condos.filter(
            (condoId) => hasRight(caller, condoId, doorRight) && waiting?.companyPendings?.includes(condoId),
          );
      for (const condoId of meant) refuse(caller, userId, condoId);
      // With nothing meant the loop does nothing, and without this the call would look like a
      // success.
      if (meant.length === 0) throw new ServerError(404, 'Nobody waits there');
    }),
    removeOccupantFromCondo: remove('occupant', 'trombi.delete', 'deletedOccupant'),
    removeManagerFromCondo: remove('manager', 'managerList.deleteCondoManager', 'deletedManager'),
  },
};
export default feature;
