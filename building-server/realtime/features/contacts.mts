/*
 * Shows people and companies to those who share a building with them, and lets a user block
 * others. A person is described only after `isNeighbour` finds a common building, and lists for
 * one building are limited to the caller's own. Contact details also depend on which directory
 * fields the building shows. Publications and `get-user-contact` answer a stranger with empty
 * lists, whereas `get-active-directory-fields` goes through `checkCondo`.
 */
import { companies } from '../../building/companies.mts';
import { fieldsShown } from '../../building/directoryFields.mts';
import { managersIn, type User, users } from '../../building/people.mts';
import { preferencesOf } from '../../building/residents.mts';
import { checkCondo } from '../../building/rights.mts';
import { rightsIn } from '../../building/roles.mts';
import { unregisteredManagers } from '../../building/unregisteredManagers.mts';
import { describeNeighbour } from '../describeNeighbour.mts';
import { describePerson } from '../describePerson.mts';
import { type Caller, type Feature, method, publication } from '../feature.mts';
import { ServerError } from '../serverError.mts';
import { flag, optional, text } from '../shapes.mts';

/**
 * One common building is enough, and it needn't be the one a request is about.
 */
const isNeighbour = ({ user }: Caller, { condos }: User) => condos.some((condoId) => user.condos.includes(condoId));

/**
 * Rights and preferences are those of the contact in the given building, not the caller's. Being
 * visible in the directory takes both: a contact who has the right but switched `trombi` off is
 * hidden. `isBlocked` says whether the contact has blocked the caller, not the other way round.
 */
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

/**
 * Builds both `blockUser` and `unBlockUser`, which differ only in whether the id is put back at
 * the end.
 */
const block = (isBlocked: boolean) =>
  method([text], ({ building, user }, userId) => {
    if (!building.get(users, userId)) throw new ServerError(404, 'User not found');
    // The id is taken out first in either case, so blocking twice leaves one entry: with [a, b]
    // stored, blocking a gives [b, a]. Unblocking somebody who wasn't blocked leaves the list as
    // it was.
    const others = (user.blockedUsers ?? []).filter((id) => id !== userId);
    building.update(users, user._id, { blockedUsers: isBlocked ? [...others, userId] : others });
  });

const feature: Feature = {
  publications: {
    'building-user-profile': publication([text], (caller, userId) => {
      const person = caller.building.get(users, userId);
      return {
        bdUser: person && isNeighbour(caller, person) ? [describeNeighbour(caller, person)] : [],
      };
    }),
    'condo-managers': publication([text], (caller, condoId) => {
      if (!caller.user.condos.includes(condoId)) return { 'bd-managers': [] };
      const shown = fieldsShown(caller.building, condoId, true);
      const managers = managersIn(caller.building, condoId).map((manager) => {
        // Both numbers are taken out of the profile and put back only if the building shows that
        // field. With `phone` shown and `fixedPhone` not, the result has `tel` and `telCode` but
        // no `tel2` keys at all, because spreading `false` adds nothing.
        const { tel, telCode, tel2, tel2Code, ...profile } = manager.profile;
        return {
          ...describePerson(caller, manager),
          emails: manager.emails,
          profile: { ...profile, ...(shown.phone && { tel, telCode }), ...(shown.fixedPhone && { tel2, tel2Code }) },
        };
      });
      return { 'bd-managers': managers };
    }),
    GestionnaireUnregistered: publication([text], ({ building, user }, condoId) => ({
      gestionnairesUnregistered: building
        .list(unregisteredManagers)
        .filter((contact) => contact.condoId === condoId && user.condos.includes(condoId))
        .map(({ pictureId, ...contact }) => ({ ...contact, avatar: pictureId ? { fileId: pictureId } : undefined })),
    })),
    'condo-companies': publication([optional(text)], ({ building, user }, condoId) => {
      // A building that isn't the caller's leaves nothing here, and so no companies. Without an
      // id, all of the caller's buildings are asked for.
      const asked = condoId ? user.condos.filter((id) => id === condoId) : user.condos;
      const tenants = building.list(companies).filter(({ condoIds }) => condoIds.some((id) => asked.includes(id)));
      return { companies: tenants, companyName: tenants.map(({ _id, name }) => ({ _id, name })) };
    }),
  },
  methods: {
    'get-active-directory-fields': method([text, flag], (caller, condoId, isForProfile) => {
      checkCondo(caller, condoId);
      return fieldsShown(caller.building, condoId, isForProfile);
    }),
    'get-user-contact': method([text, text], (caller, userId, condoId) => {
      const contact = caller.building.get(users, userId);
      // An unknown user and one without a common building both give an empty list, so the client
      // can't tell them apart.
      return contact && isNeighbour(caller, contact) ? [describe(caller, contact, condoId)] : [];
    }),
    blockUser: block(true),
    unBlockUser: block(false),
  },
};
export default feature;
