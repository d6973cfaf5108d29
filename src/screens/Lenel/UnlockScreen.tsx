/*
 * Has the kit open one door and shows the progress from the `unlock` record. Mounting pauses the
 * scan and asks for the opening; unmounting clears the record, lets the scan resume and calls
 * `onDone`. Once there is a result, the screen returns to the root after a while.
 */
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet } from 'react-native';
import { LiveView } from '~/components/LiveView';
import { PvPageContent } from '~/components/PvPageContent';
import { popToRoot } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { wx } from '~/theme';
import { DoorStep } from '../AccessControl';
import { lenel, pauseScan, useLenelRecord } from './lenelKit';

/**
 * In milliseconds, counted from the first result.
 */
const resultTime = 5000;

interface Props extends Pick<ScreenProps, 'setNavTitle'> {
  device_serial_number: string;
  /** What had the kit open this door by itself. */
  trigger?: unknown;
  onDone?: () => void;
}

/** The opening of one door, and how it ended. */
const UnlockScreen = ({ device_serial_number, trigger, onDone, setNavTitle }: Props) => {
  const unlock = useLenelRecord('unlock');
  // All doors share one record. While it names another door it is read as empty, so that A1's
  // success isn't shown for A2.
  const isOtherDoor = unlock.deviceToUnlock && unlock.deviceToUnlock.serial_number !== device_serial_number;
  const { deviceToUnlock, isUnlocking, isUnlockSuccessful, error } = isOtherDoor ? {} : unlock;

  const begin = useEffectEvent(() => {
    // An opening that a trigger began already reports to the record, so it is neither cleared nor
    // asked for again.
    if (trigger) return;
    lenel.forget('unlock');
    void lenel.ask('unlock_start', device_serial_number);
  });
  const end = useEffectEvent(() => onDone?.());
  useEffect(() => {
    // Comes before `begin`, so that a scan_stop it causes is queued ahead of unlock_start.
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

  // Stays true from the first result on, so later reports don't restart the timer. Leaving earlier
  // clears it, or it would pop whatever screen is open by then.
  const hasEnded = Boolean(isUnlockSuccessful || error);
  useEffect(() => {
    if (!hasEnded) return;
    const timer = setTimeout(popToRoot, resultTime);
    return () => clearTimeout(timer);
  }, [hasEnded]);

  return (
    <PvPageContent border iphoneXMargin>
      <LiveView style={styles.page}>
        {(isUnlocking || !hasEnded) && <DoorStep step="opening" title="LENEL__UNLOCK_OPENING_DOOR" />}
        {isUnlockSuccessful && <DoorStep step="opened" title="LENEL__UNLOCK_DOOR_OPENED" />}
        {Boolean(error) && <DoorStep step="failed" title="LENEL__UNLOCK_OPENING_ERROR" />}
      </LiveView>
    </PvPageContent>
  );
};
export default UnlockScreen;

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: wx(24), padding: wx(24) },
});
