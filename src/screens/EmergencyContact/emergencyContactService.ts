import { getSelectedCondoId } from '~/core/buildings';
import { AttachmentService } from '~/server/attachments';
import { Meteor } from '~/server/meteor';
import { sendChange } from '~/server/sendOnce';
import { type ContactPhoto, type ContactPlace, type ContactValues, getContactRecord } from './contactRules';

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
