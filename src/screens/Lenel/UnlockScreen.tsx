import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvPageContent } from '~/components/PvPageContent';
import { PvText } from '~/components/PvText';
import { popToRoot } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { color, wx } from '~/theme';
import { t } from '~/translations';
import { lenel, pauseScan, useLenelRecord } from './lenelKit';

const resultTime = 5000;

interface Props extends Pick<ScreenProps, 'setNavTitle'> {
  device_serial_number: string;
  /** What had the kit open this door by itself. */
  trigger?: unknown;
  onDone?: () => void;
}

const Step = ({ background, image, title }: { background: string; image: string; title: string }) => (
  <View style={styles.step}>
    <View style={[styles.circle, { backgroundColor: background }]}>
      <PvImage name={image} size={wx(48)} />
    </View>
    <PvText bold title={t(title)} style={styles.title} />
  </View>
);

/** The opening of one door, and how it ended. */
const UnlockScreen = ({ device_serial_number, trigger, onDone, setNavTitle }: Props) => {
  const unlock = useLenelRecord('unlock');
  const isOtherDoor = unlock.deviceToUnlock && unlock.deviceToUnlock.serial_number !== device_serial_number;
  const { deviceToUnlock, isUnlocking, isUnlockSuccessful, error } = isOtherDoor ? {} : unlock;

  const begin = useEffectEvent(() => {
    if (trigger) return;
    lenel.forget('unlock');
    void lenel.ask('unlock_start', device_serial_number);
  });
  const end = useEffectEvent(() => onDone?.());
  useEffect(() => {
    const resumeScan = pauseScan();
    begin();
    return () => {
      lenel.forget('unlock');
      resumeScan();
      end();
    };
  }, []);

  // The list knows it before the kit begins.
  const { devices_found: readers } = useLenelRecord('scan');
  const reader = deviceToUnlock ?? readers?.find(({ serial_number }) => serial_number === device_serial_number);
  const name = reader?.device_name;
  useEffect(() => {
    if (name) setNavTitle(name);
  }, [name, setNavTitle]);

  const hasEnded = Boolean(isUnlockSuccessful || error);
  useEffect(() => {
    if (!hasEnded) return;
    const timer = setTimeout(popToRoot, resultTime);
    return () => clearTimeout(timer);
  }, [hasEnded]);

  return (
    <PvPageContent border iphoneXMargin>
      <View style={styles.page} accessibilityLiveRegion="polite">
        {(isUnlocking || !hasEnded) && (
          <Step background={color.customColor.washed} image="key" title="LENEL__UNLOCK_OPENING_DOOR" />
        )}
        {isUnlockSuccessful && <Step background={color.status.green} image="tick" title="LENEL__UNLOCK_DOOR_OPENED" />}
        {Boolean(error) && (
          <Step background={color.status.red} image="closeCircle" title="LENEL__UNLOCK_OPENING_ERROR" />
        )}
      </View>
    </PvPageContent>
  );
};
export default UnlockScreen;

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: wx(24), padding: wx(24) },
  step: { alignItems: 'center', gap: wx(16) },
  circle: { width: wx(120), height: wx(120), borderRadius: wx(60), alignItems: 'center', justifyContent: 'center' },
  title: { textAlign: 'center' },
});
