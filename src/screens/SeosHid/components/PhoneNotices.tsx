/*
 * Shows a notice for each thing that is missing, with a button to the settings where it can be
 * changed, and nothing when all is in place.
 */
import { nfc } from '~/platform/nfc';
import { openSystemSettings } from '~/platform/systemSettings';
import { t } from '~/translations';
import { PhoneNotice } from '../../AccessControl';

interface Props {
  hasLocation: boolean;
  /** The user allows it. */
  hasBluetooth: boolean;
  /**
   * Kept apart from the permission because the button differs: with Bluetooth off it opens the
   * Bluetooth settings, with Bluetooth on but not allowed the general ones.
   */
  isBluetoothOn: boolean;
  hasNfc: boolean;
}

/** What the phone still lacks to open doors. */
export const PhoneNotices = ({ hasLocation, hasBluetooth, isBluetoothOn, hasNfc }: Props) => (
  <>
    {!hasLocation && (
      <PhoneNotice
        icon="location"
        text={t('HID_LOCATION_MSG')}
        action={t('HID_MANAGE')}
        onPress={() => openSystemSettings()}
      />
    )}
    {!(hasBluetooth && isBluetoothOn) && (
      <PhoneNotice
        icon="bluetooth"
        text={t('PACK_ID_BLUETOOTH_MSG')}
        action={t('HID_MANAGE')}
        onPress={() => openSystemSettings(isBluetoothOn ? undefined : 'bluetooth')}
      />
    )}
    {!hasNfc && (
      <PhoneNotice
        icon="nfc"
        text={t('PACK_ID_NFC_MSG')}
        action={t('HID_MANAGE')}
        onPress={() => nfc().openSettings()}
      />
    )}
  </>
);
