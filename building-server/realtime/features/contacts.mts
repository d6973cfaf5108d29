import { companies } from '../../building/companies.mts';
import { managersIn, type User, users } from '../../building/people.mts';
import { preferencesOf } from '../../building/residents.mts';
import { rightsIn } from '../../building/roles.mts';
import { describePerson } from '../describePerson.mts';
import { type Caller, type Feature, method, publication } from '../feature.mts';
import { ServerError } from '../serverError.mts';
import { flag, text } from '../shapes.mts';

/** What a directory and a profile show of everybody in the building. */
const activeFields = { company: true, jobTitle: true, phone: true, fixedPhone: false, email: true };

const isNeighbour = ({ user }: Caller, { condos }: User) => condos.some((condoId) => user.condos.includes(condoId));

const describe = (caller: Caller, contact: User, condoId: string) => {
  const { building, user } = caller;
  const rights = rightsIn(building, contact._id, condoId);
  const { trombi, messagerie } = preferencesOf(building, contact._id, condoId);
  return {
    ...describePerson(caller, contact),
    profile: contact.profile,
    emails: contact.emails,
    condosProfile: {
      [condoId]: { company: building.get(companies, contact.companyByCondo?.[condoId])?.name },
    },
    visibleInTrombi: trombi && rights.includes('trombi.visibleInTrombi'),
    visibleInMessenger: messagerie,
    userHasMessengerRight: rights.some((right) => right.startsWith('messenger.write')),
    isBlocked: contact.blockedUsers?.includes(user._id) ?? false,
  };
};

const block = (isBlocked: boolean) =>
  method([text], ({ building, user }, userId) => {
    if (!building.get(users, userId)) throw new ServerError(404, 'User not found');
    const others = (user.blockedUsers ?? []).filter((id) => id !== userId);
    building.update(users, user._id, { blockedUsers: isBlocked ? [...others, userId] : others });
  });

const feature: Feature = {
  publications: {
    'building-user-profile': publication([text], (caller, userId) => {
      const person = caller.building.get(users, userId);
      return { bdUser: person && isNeighbour(caller, person) ? [describePerson(caller, person)] : [] };
    }),
    'condo-managers': publication([text], (caller, condoId) => ({
      'bd-managers': caller.user.condos.includes(condoId)
        ? managersIn(caller.building, condoId).map((manager) => describePerson(caller, manager))
        : [],
    })),
  },
  methods: {
    'get-active-directory-fields': method([text, flag], () => activeFields),
    'get-user-contact': method([text, text], (caller, userId, condoId) => {
      const contact = caller.building.get(users, userId);
      return contact && isNeighbour(caller, contact) ? [describe(caller, contact, condoId)] : [];
    }),
    blockUser: block(true),
    unBlockUser: block(false),
  },
};
export default feature;
