import { FilePicker } from '~/components/FilePicker';
import { PvFilePickerErrorManagement } from '~/core/files';
import { AttachmentService } from '~/server/attachments';
import { Meteor } from '~/server/meteor';
import { accountService } from './accountService';

const pickPhoto = async () => {
  const hasPhoto = Boolean(Meteor.user.avatar?.fileId);
  const picked = await FilePicker.showPicker({ mediaType: 'photo', showRemovePhoto: hasPhoto });
  if (!('removeAvatar' in picked) && !picked.mime?.includes('image')) throw new Error('FILE_UPLOAD_ERROR_TEMP');
  return picked;
};

/**
 * Lets the user choose another photo of themselves, or none; tells what goes wrong. Only once they have chosen is there
 * something to wait for: that part is run by `attempt`.
 */
export const changeAvatar = async (attempt: (save: () => Promise<void>) => Promise<void>) => {
  try {
    const picked = await pickPhoto();
    await attempt(async () => {
      try {
        const fileId = 'removeAvatar' in picked ? null : await AttachmentService.uploadSingleFile('user', picked);
        await accountService.setAvatarId(fileId);
      } catch (error) {
        console.warn('The photo was not changed', error);
        throw new Error('DISCONNECTED');
      }
    });
  } catch (error) {
    PvFilePickerErrorManagement(error as Error);
  }
};
