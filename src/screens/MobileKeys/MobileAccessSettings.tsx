import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { Alerts } from '~/components/alerts';
import { LoadFailure } from '~/components/LoadFailure';
import { PvSwitch } from '~/components/PvSwitch';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { useLoadable } from '~/core/hooks';
import { getErrorText } from '~/server/errorText';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { MobileKeys } from './mobileKeysService';

interface MobileAccessSettingsProps {
  condoId: string;
  /** What the phone is to the doors of the building. */
  uniqueId: string;
  /** It opens them over Bluetooth. */
  bluetooth: boolean;
}

/** How the phone opens the doors of a building, and whether the user's other devices still do. */
const MobileAccessSettings = ({ condoId, uniqueId, bluetooth }: MobileAccessSettingsProps) => {
  const [isOn, setOn] = useState(bluetooth);
  const phone = useLoadable(async () => {
    const otherDevices = await MobileKeys.getOtherDevices(condoId, uniqueId);
    const bluetoothStatus = await MobileKeys.deviceHasBluetoothTurnedOn();
    const bleStatus = await MobileKeys.deviceSupportsBluetoothLowEnergy();
    return { otherDevices, bluetoothStatus, bleStatus };
  }, [condoId, uniqueId]);
  const { otherDevices = 0 } = phone.data ?? {};

  const switchBluetooth = (value: boolean) => {
    setOn(value);
    MobileKeys.setBluetooth(condoId, value);
  };
  const revoke = async () => {
    phone.mutate({ otherDevices: 0 });
    try {
      await MobileKeys.revokeEndpointsExcept(condoId, uniqueId);
    } catch (error) {
      phone.mutate({ otherDevices });
      Alerts.alert(t('ERROR'), getErrorText(error));
    }
  };
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <PvSwitch title={t('MOBILE_ACCESS_BT_SWITCH')} value={isOn} onValueChange={switchBluetooth} />
      <PvText title={t('MOBILE_ACCESS_BT_MESSAGE')} style={styles.note} />
      <PvTouchable
        disabled={otherDevices === 0}
        onPress={() =>
          Alerts.confirmLoss(
            t('MOBILE_ACCESS_TITLE_SMALL'),
            t('MOBILE_ACCESS_DEVICES_CONFIRM'),
            t('OK'),
            () => void revoke(),
          )
        }
        style={styles.row}
      >
        <PvText
          title={t('MOBILE_ACCESS_TITLE')}
          style={[gStyles.text.regular14, { color: otherDevices === 0 ? color.text.lightGray : color.status.red }]}
        />
      </PvTouchable>
      <PvText title={t('MOBILE_ACCESS_DEVICES_LONG')} style={styles.note} />
      <PvText title={t('MOBILE_ACCESS_DEVICES_NB')} style={styles.note} />
      {phone.hasFailed && <LoadFailure isFooter onRetry={phone.retry} />}
    </ScrollView>
  );
};
export default MobileAccessSettings;

const styles = StyleSheet.create({
  page: { ...gStyles.border.top, paddingBottom: wx(24) },
  note: { ...gStyles.text.gray12, marginTop: wx(8), marginHorizontal: wx(16) },
  row: {
    ...gStyles.border.top,
    ...gStyles.border.bottom,
    minHeight: 44,
    justifyContent: 'center',
    marginTop: wx(24),
    paddingHorizontal: wx(16),
    backgroundColor: color.background.white,
  },
});
