import { nfc } from '~/platform/nfc';
import { requestReaderPermissions } from '../AccessControl';

/**
 * Asks for what Android needs to find readers, unless the phone opens doors by NFC. Whatever the user says, the badge goes
 * on: the kit tells what it can't do.
 */
export const checkDevicePermissions = async () => {
  if ((await nfc().isSupported()) && (await nfc().isEnabled())) return nfc().start();
  await requestReaderPermissions();
};
