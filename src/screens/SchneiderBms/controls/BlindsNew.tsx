/*
 * Moves a blind with three codes: up, down and stop. The last code sent gives no position, so the
 * picture is worked out from the code and from the picture shown before.
 */
import { useEffect, useRef } from 'react';
import type { ScAcBlindOfsetModeEnum, ScSpaceDeviceFragment } from '~/graphql';
import { t } from '~/translations';
import { getMovedBlindPicture } from '../comfortRules';
import { setBlind } from '../comfortService';
import { ControlButtons } from '../components/ControlButtons';
import { ControlPage } from '../components/ControlPage';
import { useMeasurement } from '../useMeasurement';

/** A blind that takes the codes of a remote control. */
export const BlindsNew = ({ data }: { data: ScSpaceDeviceFragment }) => {
  const { value, send } = useMeasurement(data, 'blind_position_setpoint');
  // A ref, since storing the former picture must not cause another rendering.
  const former = useRef<string>(undefined);
  const picture = getMovedBlindPicture(value, former.current);
  // Runs after the rendering, so that the next one still finds the old picture: BS_UP stores
  // `blind_0`, and a BS_STOP after it keeps `blind_0`. A stop with nothing stored shows
  // `blind_50`.
  useEffect(() => {
    former.current = picture;
  }, [picture]);
  const button = (title: string, stibilMode: ScAcBlindOfsetModeEnum) => ({
    title,
    isActive: value === stibilMode,
    onPress: () => send((target) => setBlind(target, { stibilMode })),
  });
  return (
    <ControlPage picture={picture}>
      <ControlButtons
        buttons={[button(t('OPEN'), 'BS_UP'), button(t('CLOSE'), 'BS_DW'), button(t('STOP'), 'BS_STOP')]}
      />
    </ControlPage>
  );
};
