/*
 * Serves and changes what is kept about people: profile, address, avatar, details per building,
 * preferences and notification settings. Publications start from the caller's own buildings, so
 * their results depend on who subscribes. Methods that can touch somebody else's record first
 * settle whether the caller may edit it, through findEditable or a check for the one building
 * concerned. The rest write under the caller's own id, mostly after checkCondo.
 */
import { companies } from '../../building/companies.mts';
import { condos } from '../../building/condos.mts';
import { newId } from '../../building/ids.mts';
import { email, push, settingsOf, switchNotification } from '../../building/notificationSettings.mts';
import { cleanAddress, findByAddress, type User, users } from '../../building/people.mts';
import { reports } from '../../building/personalSettings.mts';
import { wings } from '../../building/places.mts';
import { choose, describeResident, keepOccupantInfo } from '../../building/residents.mts';
import { checkCondo, checkRight, hasRight } from '../../building/rights.mts';
import { type Caller, type Feature, method, publication } from '../feature.mts';
import { ServerError } from '../serverError.mts';
import { anything, flag, optional, record, text } from '../shapes.mts';

/** Everybody edits their own profile, and those with the right those of their buildings. */
const findEditable = (caller: Caller, userId: string) => {
  const { building, user } = caller;
  const edited = building.get(users, userId);
  const canEdit = (condoId: string) => hasRight(caller, condoId, 'trombi.edit');
  // Buildings where the person is still pending count as well, so the right in one of those is
  // enough to edit them.
  const isTheirs = edited && [...edited.condos, ...edited.pendings].some(canEdit);
  // An unknown id and a forbidden one get the same answer. Past this line the record exists, so
  // callers can use it without another lookup.
  if (!edited || (userId !== user._id && !isTheirs)) throw new ServerError(403, 'Not allowed');
  return edited;
};

/**
 * The profile is written as one object, so the old fields are spread first and the changes laid
 * over them: changing only interests keeps the names. The user passed in should be freshly read,
 * since its profile is what gets written back.
 */
const updateProfile = ({ building }: Caller, { _id, profile }: User, changes: Partial<User['profile']>) => {
  building.update(users, _id, { profile: { ...profile, ...changes } });
};

const maybe = optional(text);

/**
 * Clients say door and floor, but the record keeps them as porte and etage.
 * saveOccupantBuildingInfo renames them.
 */
const isOccupantInfo = record({
  company: maybe,
  diploma: maybe,
  school: maybe,
  studies: maybe,
  door: maybe,
  floor: maybe,
  office: maybe,
  wifi: maybe,
  department: maybe,
  jobTitle: maybe,
});

const isChoice = record({ messagerie: optional(flag), trombi: optional(flag), customEmailReengagment: optional(flag) });

const schools = ['Leeds School of Arts', 'Mill Lane Conservatory', 'Northern College of Design', 'University of Leeds'];

/** An occupant's own record, or those of the people in a manager's buildings. */
const listResidents = ({ building, user }: Caller) => {
  // One shared building is enough to be a neighbour.
  const isNeighbour = ({ condos: homes }: User) => homes.some((condoId) => user.condos.includes(condoId));
  // Anyone but a manager gets a list with just themselves, so both cases can be described in the
  // same way.
  const known =
    user.role === 'manager'
      ? building.list(users).filter((one) => one.role === 'occupant' && isNeighbour(one))
      : [user];
  return known.map((one) => describeResident(building, one));
};

/**
 * One publication serves two names below, so subscribers to either get the same residents.
 */
const residentsOf = publication([], (caller) => ({ residents: listResidents(caller) }));

const feature: Feature = {
  publications: {
    'old-data': residentsOf,
    'user-profile': residentsOf,
    // How the older screens know a manager's notifications.
    'manager-default-subscribe': publication([], ({ building, user }) => ({
      enterprises:
        user.role === 'manager'
          ? [
              {
                _id: user.condos[0] ?? '',
                users: [
                  {
                    userId: user._id,
                    condosInCharge: user.condos.map((condoId) => ({
                      condoId,
                      notifications: settingsOf(email, { building, user }, condoId),
                    })),
                  },
                ],
              },
            ]
          : [],
    })),
    pushNotification: publication([], (caller) => ({
      pushNotificationsId: [
        {
          _id: caller.user._id,
          notification: Object.fromEntries(
            caller.user.condos.map((condoId) => [condoId, settingsOf(push, caller, condoId)]),
          ),
        },
      ],
    })),
    schools: publication([], () => ({ schools: [{ _id: 'schools', schools: schools.map((name) => ({ name })) }] })),
    /** What a building offers to choose from in an occupant's record. */
    'create-user': publication([text], ({ building, user }) => ({
      companies: building.list(companies).filter(({ condoIds }) => condoIds.some((id) => user.condos.includes(id))),
      buildings: building
        .list(wings)
        .filter((wing) => wing.isActive && user.condos.includes(wing.condoId))
        .map(({ _id, condoId, label: name, address }) => {
          // A building without info leaves code and city undefined instead of failing the whole
          // publication.
          const { code, city } = building.get(condos, condoId)?.info ?? {};
          // The address is the wing's own, while code and city come from the building it belongs
          // to.
          return { _id, condoId, name, info: { address, code, city } };
        }),
    })),
    'buildings-info': publication([text], ({ building, user }, condoId) => ({
      condos: building.list(condos).filter(({ _id }) => _id === condoId && user.condos.includes(_id)),
    })),
  },
  methods: {
    updateUserProfile: method(
      [text, maybe, maybe, maybe, maybe, text, anything, anything, maybe],
      (caller, address, tel, telCode, tel2, tel2Code, userId, _first, _second, statusToOccupant) => {
        // Comes before the address lookup, so a caller who may not edit this person is refused
        // without learning whether the address is taken.
        const edited = findEditable(caller, userId);
        const owner = findByAddress(caller.building, address);
        // Finding the edited person is fine: that happens whenever the form is saved with the
        // address unchanged.
        if (owner && owner._id !== userId) throw new ServerError(403, 'Email already exists.');
        // The list of addresses is replaced by this single one. Phone fields that are left out are
        // stored as empty text, which clears the former number, whereas a missing statusToOccupant
        // keeps its former value.
        caller.building.update(users, userId, {
          emails: [{ address: cleanAddress(address) }],
          profile: {
            ...edited.profile,
            tel: tel ?? '',
            telCode: telCode ?? '',
            tel2: tel2 ?? '',
            tel2Code: tel2Code ?? '',
            ...(statusToOccupant != null && { statusToOccupant }),
          },
        });
      },
    ),
    updateUserNames: method([text, text, text], (caller, firstname, lastname, userId) => {
      // Names made only of spaces count as missing. Both are needed, because they are written
      // together.
      if (!firstname.trim() || !lastname.trim()) throw new ServerError(400, 'A name is missing');
      // findEditable runs while the arguments are worked out, so a refusal comes before anything
      // is written.
      updateProfile(caller, findEditable(caller, userId), { firstname, lastname });
    }),
    updateInterests: method([text, text], (caller, joined, userId) => {
      updateProfile(caller, findEditable(caller, userId), { interests: joined });
    }),
    setAvatarId: method([maybe], ({ building, user }, fileId) => {
      // Works only on the caller's own record, so it needs no right. Without a file id the avatar
      // is set to undefined.
      building.update(users, user._id, { avatar: fileId ? { fileId } : undefined });
    }),
    saveOccupantBuildingInfo: method([text, isOccupantInfo, maybe], (caller, condoId, given, userId) => {
      // Takes the two fields out under their stored names, so that info holds the rest and door
      // and floor aren't kept twice.
      const { door: porte, floor: etage, ...info } = given;
      // Without a user id, callers describe themselves.
      const edited = caller.building.get(users, userId ?? caller.user._id);
      // Pending homes count too, so details can be filled in before somebody is admitted. An
      // unknown user has neither list, which makes this false.
      const isThere = [edited?.condos, edited?.pendings].some((homes) => homes?.includes(condoId));
      if (!edited || !isThere) throw new ServerError(403, 'Not in this building');
      // Others' details need the right in this very building. findEditable would be too generous
      // here, since it accepts the right in any building of the person.
      if (edited._id !== caller.user._id) checkRight(caller, condoId, 'trombi.edit');
      keepOccupantInfo(caller.building, edited._id, condoId, { ...info, porte, etage });
    }),
    'entity-get-name': method([text], (caller, condoId) => {
      checkCondo(caller, condoId);
      return 'Bright Lane Estates';
    }),
    changeMyResidentPreferences: method([text, isChoice], (caller, condoId, choice) => {
      checkCondo(caller, condoId);
      // Only real booleans go on, so a choice that is null or left out doesn't overwrite a stored
      // one: messagerie false with trombi null passes on messagerie alone.
      const given = Object.entries(choice).filter(([, value]) => typeof value === 'boolean');
      choose(caller.building, caller.user._id, condoId, Object.fromEntries(given));
    }),
    'toggle-push-notifications': method([text, text, flag], (caller, notification, condoId, isOn) => {
      checkCondo(caller, condoId);
      switchNotification(push, caller, condoId, notification, isOn);
    }),
    reportMisconduct: method([text, text, text, text, text], (caller, _language, condoId, subject, message) => {
      const { building, user } = caller;
      checkCondo(caller, condoId);
      // Misconduct is kept among the other reports, told apart by its module and without a content
      // id. Subject and message share one field: "Noise" and "Every night" become "Noise: Every
      // night".
      building.put(reports, {
        _id: newId(),
        userId: user._id,
        condoId,
        contentId: '',
        module: 'misconduct',
        message: `${subject}: ${message}`,
        createdAt: new Date(),
        isBlocked: false,
      });
    }),
  },
};
export default feature;
