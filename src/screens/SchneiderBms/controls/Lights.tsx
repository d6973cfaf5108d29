/*
 * Switches a light on or off and dims it, each through a measurement and a mutation of its own.
 * The buttons send at a press, the slider when it is released.
 */
import type { ScSpaceDeviceFragment } from '~/graphql';
import { t } from '~/translations';
import { setLight, setLuminosity } from '../comfortService';
import { ControlButtons } from '../components/ControlButtons';
import { ControlPage } from '../components/ControlPage';
import { PercentSlider } from '../components/PercentSlider';
import { useMeasurement } from '../useMeasurement';

/** A light that is switched and dimmed by values. */
export const Lights = ({ data }: { data: ScSpaceDeviceFragment }) => {
  // This is the measurement by which `listPages` chooses between this page and `LightsNew`.
  const state = useMeasurement(data, 'lighting_command', '0');
  // The slider moves in steps of 25, so the "10" given here lies between two of its steps.
  const luminosity = useMeasurement(data, 'lighting_lum_setpoint', '10');
  // Sends "on" or "off", though the value is compared with "1" and "0".
  const turn = (mode: 'on' | 'off') => state.send((target) => setLight(target, { mode }));
  return (
    <ControlPage picture="lightIllustration">
      <ControlButtons
        buttons={[
          { title: t('OFF_C'), isActive: state.value !== '1', onPress: () => turn('off') },
          { title: t('ON_C'), isActive: state.value !== '0', onPress: () => turn('on') },
        ]}
      />
      <PercentSlider
        label={t('LIGHT')}
        value={luminosity.value}
        step={25}
        onMove={luminosity.setValue}
        onRelease={(percent) => void luminosity.send((target) => setLuminosity(target, percent))}
      />
    </ControlPage>
  );
};
