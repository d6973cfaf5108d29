import { Alerts } from '~/components/alerts';
import { BuildInfo } from '~/core/config';
import { openSystemSettings } from '~/platform/systemSettings';
import { t } from '~/translations';

const permissionErrors = [
  'CANNOT_ACCESS_IMAGES__PLEASE_ALLOW_ACCESS_IF_YOU_WANT_TO_BE_ABLE_TO_SELECT_IMAGES_',
  'USER_DID_NOT_GRANT_CAMERA_PERMISSION_',
  'REQUIRED_PERMISSION_MISSING',
];
const delay = 300;

/** Tells why no photo or file was picked; the error's message is a translation key. */
export const PvFilePickerErrorManagement = (error: { message?: string }) => {
  const { message = '' } = error;
  if (message === 'USER_CANCELLED_IMAGE_SELECTION') return;
  if (permissionErrors.includes(message)) {
    const title = message.includes('IMAGE') ? 'FILE_PICKER_PHOTO_TITLE' : 'FILE_PICKER_CAMERA_TITLE';
    Alerts.custom(
      t(title, { companyName: BuildInfo.NAME }),
      t(message),
      t('OK'),
      () => undefined,
      t('SETTINGS'),
      openSystemSettings,
      true,
    );
    return;
  }
  const title = t(message === 'FILE_ERROR_SIZE' ? 'FILE_ERROR' : 'FAILED_AVATAR');
  Alerts.alert(delay, title, message ? t(message) : String(error));
};
