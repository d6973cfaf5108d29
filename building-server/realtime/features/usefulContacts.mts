/*
 * Publishes the useful contacts of the buildings a caller may read, and lets people add, change
 * and remove them. One contact can belong to several buildings, so rights are weighed place by
 * place and a change in one building leaves the others alone. Photos are kept in a table of their
 * own under the contact's id and are joined on when contacts are described. New places and
 * deletions are written to the history.
 */
import { files } from '../../building/files.mts';
import { addHistory } from '../../building/history.mts';
import { checkRight, hasRight } from '../../building/rights.mts';
import {
  type ContactPlace,
  contactPhotos,
  dropContact,
  type UsefulContact,
  usefulContacts,
} from '../../building/usefulContacts.mts';
import { type Caller, type Feature, method, publication } from '../feature.mts';
import { ServerError } from '../serverError.mts';
import { anything, flag, list, matching, number, optional, record, text } from '../shapes.mts';

const maybe = optional(text);

/**
 * `id` is the building's id; the opening times belong to the contact's place there, so they can
 * differ between buildings.
 */
const isPlace = record({
  id: text,
  allDay: flag,
  schedule: list(record({ dow: number, open: flag, openHours: list(record({ start: text, end: text })) })),
});
const isContact = record({
  firstName: text,
  lastName: text,
  civility: maybe,
  companyName: maybe,
  inChargeOf: text,
  'inChargeOf-fr': text,
  'inChargeOf-it': text,
  'inChargeOf-es': text,
  'inChargeOf-de': text,
  'inChargeOf-pt': text,
  email: maybe,
  phoneCode: maybe,
  phone: maybe,
  landLineCode: maybe,
  landLine: maybe,
  condos: list(isPlace),
});
/**
 * Ids come in here without the dash that `describe` puts before long ones.
 */
const isContactId = matching(/^[A-Za-z0-9]{17,24}$/);

/** Devices know long ids by a dash before them. */
const describe = ({ building }: Caller, contact: UsefulContact) => {
  // Without a photo `avatar` stays empty; if just the file's row is missing, it is sent without a
  // `mime`.
  const fileId = building.get(contactPhotos, contact._id)?.fileId;
  const avatar = fileId && { fileId, source: 'emergencyContact', mime: building.get(files, fileId)?.mime };
  return { ...contact, _id: contact._id.length > 17 ? `-${contact._id}` : contact._id, avatar };
};

/**
 * Writes for one building at a time, so a contact added to three buildings takes three calls.
 */
const note = (caller: Caller, contact: UsefulContact, condoId: string, isNew: boolean) => {
  addHistory(caller, {
    condoId,
    module: 'usefulContact',
    modulePostId: contact._id,
    action: isNew ? 'addedUsefulContact' : 'removedUsefulContact',
    detail: `${contact.firstName} ${contact.lastName}`,
  });
};

/** The contact's places as they will be: each changes only by the hand of somebody who may do that there. */
const mergePlaces = (caller: Caller, former: ContactPlace[], given: ContactPlace[]) => {
  // A place the caller may not edit stays as it was, whatever was sent. One they may edit takes
  // its new form, or goes if it was left out. With former places A (editable) and B (not), sending
  // just C keeps B, drops A and adds C.
  const kept = former.flatMap((place) => {
    if (!hasRight(caller, place.id, 'emergencyContact.edit')) return [place];
    return given.find(({ id }) => id === place.id) ?? [];
  });
  const added = given.filter(({ id }) => former.every((place) => place.id !== id));
  // Throws at the first building without the right, before the caller of this function has stored
  // anything.
  for (const { id } of added) checkRight(caller, id, 'emergencyContact.add');
  return { places: [...kept, ...added], added };
};

/** A photo belongs to a contact of a building in which the caller may change it, or to one that is still to come. */
const checkPhoto = (caller: Caller, contactId: string) => {
  // Undefined when no contact has this id yet, which is the case of a photo uploaded ahead of its
  // contact.
  const places = caller.building.get(usefulContacts, contactId)?.condos.map(({ id }) => id);
  const canChange = places
    ? places.some((id) => hasRight(caller, id, 'emergencyContact.edit'))
    : caller.user.condos.some((id) => hasRight(caller, id, 'emergencyContact.add'));
  if (!canChange) throw new ServerError(403, 'Not allowed');
};

const feature: Feature = {
  publications: {
    emergencyContacts: publication([maybe], (caller, condoId) => {
      // Asking for a building that the caller may not read gives an empty list, not an error.
      const readable = caller.user.condos.filter((id) => hasRight(caller, id, 'emergencyContact.see'));
      const asked = condoId ? readable.filter((id) => id === condoId) : readable;
      const contacts = caller.building
        .list(usefulContacts)
        .filter(({ condos }) => condos.some(({ id }) => asked.includes(id)));
      return { emergencyContact: contacts.map((contact) => describe(caller, contact)) };
    }),
  },
  methods: {
    submitEmergencyContact: method([isContactId, isContact, text], (caller, contactId, given, fileId) => {
      const { building } = caller;
      const former = building.get(usefulContacts, contactId);
      // One editable place is enough to go on; `mergePlaces` then protects the others.
      if (former && !former.condos.some(({ id }) => hasRight(caller, id, 'emergencyContact.edit'))) {
        throw new ServerError(403, 'Not allowed');
      }
      const { places, added } = mergePlaces(caller, former?.condos ?? [], given.condos);
      // Contacts are found through their places, so one without any would be published to nobody.
      if (places.length === 0) throw new ServerError(400, 'No building');
      // The order of the spreads matters: sent fields replace stored ones, and the merged places
      // then replace the sent list, which may hold changes the caller has no right to make.
      const contact = building.put(usefulContacts, {
        ...former,
        ...given,
        _id: contactId,
        condos: places,
        isPvUser: false,
      });
      // An empty `fileId` leaves an existing photo in place; removing one has its own method.
      if (fileId) building.put(contactPhotos, { _id: contactId, fileId });
      for (const { id } of added) note(caller, contact, id, true);
    }),
    updateEmergencyContactPhoto: method([isContactId, text, text, anything], (caller, contactId, fileId) => {
      checkPhoto(caller, contactId);
      caller.building.put(contactPhotos, { _id: contactId, fileId });
    }),
    removeEmergencyContactPhoto: method([isContactId], (caller, contactId) => {
      checkPhoto(caller, contactId);
      caller.building.remove(contactPhotos, contactId);
    }),
    deleteEmergencyContact: method([text, isContactId], (caller, condoId, contactId) => {
      checkRight(caller, condoId, 'emergencyContact.delete');
      const contact = caller.building.get(usefulContacts, contactId);
      // The right was checked for `condoId` alone, so the contact has to belong to that very
      // building.
      if (!contact?.condos.some(({ id }) => id === condoId)) throw new ServerError(404, 'No such contact here');
      dropContact(caller.building, contact, condoId);
      note(caller, contact, condoId, false);
    }),
  },
};
export default feature;
