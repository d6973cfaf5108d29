import type { Right } from '../../../src/core/buildings/rightNames.ts';
import { accounts } from '../../building/accounts.mts';
import { addHistory, type HistoryEntry } from '../../building/history.mts';
import { idOf, newId } from '../../building/ids.mts';
import { sendLetter } from '../../building/letters.mts';
import { joinCondo, leaveCondo } from '../../building/memberships.mts';
import { notify } from '../../building/notifications.mts';
import { cleanAddress, findByAddress, peopleIn, type User, users } from '../../building/people.mts';
import { checkRight } from '../../building/rights.mts';
import { type Caller, type Feature, method } from '../feature.mts';
import { ServerError } from '../serverError.mts';
import { anything, list, optional, record, text } from '../shapes.mts';

const isNewAccount = record({
  firstname: text,
  lastname: text,
  email: text,
  phone: optional(text),
  phoneCode: text,
  landline: optional(text),
  phoneCodeLandline: text,
  condos: list(text),
  roles: list(text),
});

const notePerson = (caller: Caller, action: HistoryEntry['action'], userId: string, condoId: string) => {
  const { firstname, lastname } = caller.building.get(users, userId)?.profile ?? {};
  const module = action.endsWith('Manager') ? 'managerList' : 'trombi';
  addHistory(caller, { condoId, module, modulePostId: userId, action, detail: `${firstname} ${lastname}` });
};

/** The new user gets an invitation to choose a password. */
const createAccount = (role: 'occupant' | 'manager', right: Right) =>
  method([isNewAccount], (caller, { condos, roles, email, ...given }) => {
    const { building } = caller;
    for (const condoId of condos) checkRight(caller, condoId, right);
    if (findByAddress(building, email)) throw new ServerError(403, 'Email already exists.');
    const user: User = building.put(users, {
      _id: newId(),
      role,
      emails: [{ address: cleanAddress(email) }],
      profile: {
        firstname: given.firstname,
        lastname: given.lastname,
        tel: given.phone ?? undefined,
        telCode: given.phoneCode,
        tel2: given.landline ?? undefined,
        tel2Code: given.phoneCodeLandline,
      },
      condos: [],
      pendings: [],
      createdAt: new Date(),
    });
    building.put(accounts, { _id: user._id, passwordDigest: '', isActivated: false });
    condos.forEach((condoId, index) => {
      joinCondo(building, user._id, condoId, roles[index] ?? idOf(`role ${role}`));
      notePerson(caller, role === 'occupant' ? 'invitedOccupant' : 'invitedManager', user._id, condoId);
    });
    sendLetter(building, 'invitation', user);
  });

const accept = method([text, text, optional(anything)], (caller, userId, condoId, roles) => {
  checkRight(caller, condoId, 'requestRouting.validAwaitingOccupant');
  const roleId = (roles as Record<string, string> | null)?.[condoId];
  joinCondo(caller.building, userId, condoId, roleId ?? idOf('role occupant'));
  notePerson(caller, 'acceptedOccupant', userId, condoId);
  notify(caller, [userId], { type: 'condo_welcome', condoId }, 'Welcome! You have been accepted.');
  const neighbours = peopleIn(caller.building, condoId).filter(({ _id }) => _id !== userId);
  const data = { type: 'feed', path: 'multiUser', date: Date.now(), condoId };
  notify(
    caller,
    neighbours.map(({ _id }) => _id),
    data,
    'You have new neighbours.',
  );
});

const remove = (right: Right, action: HistoryEntry['action']) =>
  method([text, text], (caller, userId, condoId) => {
    checkRight(caller, condoId, right);
    leaveCondo(caller.building, userId, condoId);
    notePerson(caller, action, userId, condoId);
  });
const deny = remove('requestRouting.validAwaitingOccupant', 'rejectedOccupant');

const feature: Feature = {
  methods: {
    createNewOccupantFromManagerSide: createAccount('occupant', 'trombi.addOccupant'),
    createNewManagerFromManagerSide: createAccount('manager', 'managerList.addManager'),
    newResidentUserConfirm: accept,
    'accept-company-user': accept,
    newResidentUserDeny: deny,
    'deny-company-user': deny,
    removeOccupantFromCondo: remove('trombi.delete', 'deletedOccupant'),
    removeManagerFromCondo: remove('managerList.deleteCondoManager', 'deletedManager'),
  },
};
export default feature;
