/*
 * Switches a fan on or off through its `fan_command` measurement, and shows a still or a running
 * fan to match.
 */
import type { ScSpaceDeviceFragment } from '~/graphql';
import { t } from '~/translations';
import { setFan } from '../comfortService';
import { ControlButtons } from '../components/ControlButtons';
import { ControlPage } from '../components/ControlPage';
import { useMeasurement } from '../useMeasurement';

/** A fan that runs or stands still. */
export const BmsFan = ({ data }: { data: ScSpaceDeviceFragment }) => {
  // The value is a text: "0" gives the still picture, and anything else the running one.
  const { value, send } = useMeasurement(data, 'fan_command', '0');
  // What is sent is a word, "on" or "off", while what is read is "0" or another text.
  const turn = (mode: 'on' | 'off') => send((target) => setFan(target, { mode }));
  return (
    <ControlPage picture={value === '0' ? 'fanSpeedZero' : 'fanSpeedThree'}>
      <ControlButtons
        buttons={[
          { title: t('ACTIVATE'), isActive: value !== '0', onPress: () => turn('on') },
          { title: t('DEACTIVATE'), isActive: value !== '1', onPress: () => turn('off') },
        ]}
      />
    </ControlPage>
  );
};
