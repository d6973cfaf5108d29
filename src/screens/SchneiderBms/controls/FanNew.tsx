/*
 * Sets the speed of a fan with one button for each code, and fills the one whose code is the
 * current value. The picture is the same at any speed.
 */
import type { ScFanSpeedModeEnum, ScSpaceDeviceFragment } from '~/graphql';
import { setFan } from '../comfortService';
import { ControlButtons } from '../components/ControlButtons';
import { ControlPage } from '../components/ControlPage';
import { useMeasurement } from '../useMeasurement';

/**
 * The title is also the key of its button, so no two may be alike.
 */
const speeds: [title: string, code: ScFanSpeedModeEnum][] = [
  ['1', 'AC_S1'],
  ['2', 'AC_S2'],
  ['3', 'AC_S3'],
  ['AUTO', 'AC_AUTO'],
];

/** A fan that takes the codes of a remote control. */
export const FanNew = ({ data }: { data: ScSpaceDeviceFragment }) => {
  const { value, send } = useMeasurement(data, 'fan_command', 'AC_AUTO');
  return (
    <ControlPage picture="fanSpeedThree">
      <ControlButtons
        buttons={speeds.map(([title, stibilMode]) => ({
          title,
          isActive: value === stibilMode,
          // Sends `stibilMode` where `BmsFan` sends `mode`, through the same mutation.
          onPress: () => send((target) => setFan(target, { stibilMode })),
        }))}
      />
    </ControlPage>
  );
};
