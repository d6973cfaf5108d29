import { type DirectoryField, fieldsShown } from '../building/directoryFields.mts';
import type { User } from '../building/people.mts';
import { infoOf, preferencesOf } from '../building/residents.mts';
import { describePerson } from './describePerson.mts';
import type { Caller } from './feature.mts';

/** A directory's or a profile's fields: what one of them shows, the device may have. */
const findShown = (caller: Caller, condoId: string): Partial<Record<string, true>> => ({
  ...fieldsShown(caller.building, condoId, false),
  ...fieldsShown(caller.building, condoId, true),
});

/**
 * An occupant as the directory has them: with what the buildings that they share with the caller show of their people.
 * It is the same for every list, since a device keeps the first one's fields when it goes on to another building.
 */
export const describeNeighbour = (caller: Caller, person: User) => {
  const { building, user } = caller;
  const shared = user.condos.filter((condoId) => person.condos.includes(condoId));
  const shown = new Map(shared.map((condoId) => [condoId, findShown(caller, condoId)]));
  const isShown = (field: DirectoryField) => [...shown.values()].some((fields) => fields[field]);
  const { firstname, lastname, tel, telCode, tel2, tel2Code, interests } = person.profile;
  return {
    ...describePerson(caller, person),
    profile: {
      firstname,
      lastname,
      ...(isShown('phone') && { tel, telCode }),
      ...(isShown('fixedPhone') && { tel2, tel2Code }),
      ...(isShown('interests') && { interests }),
    },
    emails: isShown('email') ? person.emails : [],
    preferences: Object.fromEntries(shared.map((condoId) => [condoId, preferencesOf(building, person._id, condoId)])),
    condosProfile: Object.fromEntries(
      shared.map((condoId) => {
        const fields = shown.get(condoId) ?? {};
        const info = Object.entries(infoOf(building, person._id, condoId) ?? {});
        return [condoId, Object.fromEntries(info.filter(([field]) => fields[field]))];
      }),
    ),
  };
};
