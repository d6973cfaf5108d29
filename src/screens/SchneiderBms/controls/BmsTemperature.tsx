/*
 * Shows the set temperature and moves it by one degree at a press. The building's settings give
 * the starting temperature and the range, and `getAirSteps` turns the range into which buttons can
 * be pressed. Each press sends the new temperature itself, not the difference.
 */
import { StyleSheet } from 'react-native';
import { PvSpinner } from '~/components/PvSpinner';
import { PvText } from '~/components/PvText';
import { ValueDisc } from '~/components/ValueDisc';
import { useCondo } from '~/core/buildings';
import { useAttempt } from '~/core/hooks';
import { type ScSpaceDeviceFragment, useGetScAcConfigQuery } from '~/graphql';
import { gStyles } from '~/theme';
import { getAirSteps, toNumber } from '../comfortRules';
import { setAir } from '../comfortService';
import { ControlButtons } from '../components/ControlButtons';
import { ControlPage } from '../components/ControlPage';
import { useMeasurement } from '../useMeasurement';

/** An air conditioning that is given a temperature, one degree after the other. */
export const BmsTemperature = ({ data }: { data: ScSpaceDeviceFragment }) => {
  const condoId = useCondo().id ?? '';
  const { data: answer, loading } = useGetScAcConfigQuery({ variables: { condoId } });
  const settings = answer?.query;
  // If the settings can't be had, 21 takes the place of their offset.
  const { value, send } = useMeasurement(data, 'ac_temp_setpoint', `${settings?.offset ?? 21}`);
  const { isBusy, attempt } = useAttempt();
  // This return stands below the hooks because React needs the same hooks in the same order at
  // each rendering.
  if (loading) return <PvSpinner visible />;

  // With a range of 17 to 26, "26" turns off the plus button; without a range, 0 and 30 are the
  // limits.
  const { canLower, canRaise } = getAirSteps(value, settings);
  // From "21", a press on plus sends 22. The buttons are off while busy, so that a second press
  // isn't counted from the same old value.
  const step = (degrees: number) =>
    attempt(() => send((target) => setAir(target, { acOffset: toNumber(value) + degrees })));
  return (
    <ControlPage
      display={
        <ValueDisc>
          {isBusy ? (
            <PvSpinner visible isRelative size="small" />
          ) : (
            <PvText title={`${value}°C`} style={[gStyles.text.bold18, styles.degrees]} />
          )}
        </ValueDisc>
      }
    >
      <ControlButtons
        buttons={[
          { title: '-', disabled: isBusy || !canLower, onPress: () => step(-1) },
          { title: '+', disabled: isBusy || !canRaise, onPress: () => step(1) },
        ]}
      />
    </ControlPage>
  );
};

const styles = StyleSheet.create({
  degrees: { fontSize: 56, lineHeight: 68 },
});
