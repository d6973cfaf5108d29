/*
 * Controls a light with five codes, sent through one measurement: off and on in the first row,
 * down, up and stop in the second.
 */
import type { ScAcLightingModeEnum, ScSpaceDeviceFragment } from '~/graphql';
import { t } from '~/translations';
import { setLight } from '../comfortService';
import { ControlButtons } from '../components/ControlButtons';
import { ControlPage } from '../components/ControlPage';
import { useMeasurement } from '../useMeasurement';

/** A light that takes the codes of a remote control. */
export const LightsNew = ({ data }: { data: ScSpaceDeviceFragment }) => {
  const { value, send } = useMeasurement(data, 'lighting_command', '0');
  // A button is filled while its code is the current value, so at most one of the five is, across
  // both rows.
  const button = (title: string, stibilMode: ScAcLightingModeEnum) => ({
    title,
    isActive: value === stibilMode,
    onPress: () => send((target) => setLight(target, { stibilMode })),
  });
  return (
    <ControlPage picture="lightIllustration">
      <ControlButtons buttons={[button(t('OFF_C'), 'L_OFF'), button(t('ON_C'), 'L_ON')]} />
      <ControlButtons buttons={[button('-', 'L_DW'), button('+', 'L_UP'), button(t('STOP'), 'L_STOP')]} />
    </ControlPage>
  );
};
