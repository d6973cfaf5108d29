import { getSelectedCondoId } from '~/core/buildings';
import { createListMerger, createMerger } from '~/core/values/merge';
import type { EmergencyContactRecord } from '~/screens/CompaniesDirectory';
import { AttachmentService } from '~/server/attachments';
import { Meteor, MeteorError } from '~/server/meteor';
import { readNow } from '~/server/othersChanges';
import { sendChange } from '~/server/sendOnce';
import {
  type ContactPhoto,
  type ContactPlace,
  type ContactValues,
  getContactRecord,
  readContact,
} from './contactRules';

/** Gives the id of a new photo. It may be there before its contact, for which it is then kept. */
const savePhoto = async (serverId: string, photo: ContactPhoto = {}) => {
  if ('removeAvatar' in photo) await sendChange(() => Meteor.call('removeEmergencyContactPhoto', serverId));
  if (!('path' in photo)) return '';
  const fileId = await AttachmentService.uploadSingleFile('emergency', photo, { contactId: serverId });
  await sendChange(() =>
    Meteor.call('updateEmergencyContactPhoto', serverId, fileId, Meteor.userId, getSelectedCondoId()),
  );
  return fileId;
};

/** Creates the contact if the server doesn't know the id. */
export const saveContact = async (serverId: string, values: ContactValues, places: readonly ContactPlace[]) => {
  const fileId = await savePhoto(serverId, values.avatar);
  const record = getContactRecord(values, places);
  await sendChange(() => Meteor.call('submitEmergencyContact', serverId, record, fileId));
};

interface Edited {
  values: ContactValues;
  places: readonly ContactPlace[];
}

/**
 * Made when the form opens, it keeps what others have changed since. The server would create a contact anew that they have
 * deleted, so that is told here.
 */
export const createContactMerger = (contact: EmergencyContactRecord, condoId?: string | null, usualCode?: string) => {
  const mergeValues = createMerger(readContact(contact, usualCode));
  const mergePlaces = createListMerger<ContactPlace>(contact.condos, ({ id }) => id, ['allDay', 'schedule']);
  return async ({ values, places }: Edited): Promise<Edited> => {
    const present = await readNow(() =>
      Meteor.readPublication('emergencyContacts', [condoId], () => {
        const stored = Meteor.rawCollection('emergencyContact')[contact._id];
        if (!stored) throw new MeteorError({ error: 404, reason: 'No such contact' });
        return stored;
      }),
    );
    return {
      values: mergeValues(values, present && readContact(present, usualCode)),
      places: mergePlaces(places, present?.condos),
    };
  };
};
export type ContactMerger = ReturnType<typeof createContactMerger>;
