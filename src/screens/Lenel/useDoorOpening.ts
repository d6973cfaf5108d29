import { useEffect, useEffectEvent, useRef } from 'react';
import { pushScreen } from '~/navigation/operations';
import { lenel } from './lenelKit';

/** Follows one opening at a time, whether a tap or a trigger of the kit began it. */
export const useDoorOpening = () => {
  const isBusy = useRef(false);
  const openDoor = async (device_serial_number: string, trigger?: unknown) => {
    if (isBusy.current) return;
    isBusy.current = true;
    const onDone = () => {
      isBusy.current = false;
    };
    const isOpen = await pushScreen({ screen: 'lenel.unlock', passProps: { device_serial_number, trigger, onDone } });
    if (!isOpen) onDone();
  };

  const follow = useEffectEvent(openDoor);
  useEffect(() => {
    const triggers = lenel.getObservable('trigger');
    // What fired before the readers were shown is over.
    let latest = triggers.value.deviceTriggered;
    const subscription = triggers.subscribe(({ deviceTriggered, trigger }) => {
      if (deviceTriggered === latest) return;
      latest = deviceTriggered;
      if (deviceTriggered) void follow(deviceTriggered, trigger ?? true);
    });
    return () => subscription.unsubscribe();
  }, []);
  return openDoor;
};
