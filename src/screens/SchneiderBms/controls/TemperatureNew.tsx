/*
 * Sends one code for colder and one for warmer. No temperature is shown, and the picture stays the
 * same.
 */
import { PvSpinner } from '~/components/PvSpinner';
import { useCondo } from '~/core/buildings';
import { type ScSpaceDeviceFragment, useGetScAcConfigQuery } from '~/graphql';
import { setAir } from '../comfortService';
import { ControlButtons } from '../components/ControlButtons';
import { ControlPage } from '../components/ControlPage';
import { useMeasurement } from '../useMeasurement';

/** An air conditioning that is only told "warmer" or "colder", and doesn't say what it has come to. */
export const TemperatureNew = ({ data }: { data: ScSpaceDeviceFragment }) => {
  const condoId = useCondo().id ?? '';
  const { loading } = useGetScAcConfigQuery({ variables: { condoId } });
  const { send } = useMeasurement(data, 'ac_temp_setpoint');
  // Must stay below the hooks, so that they run in the same order whether loading or not.
  if (loading) return <PvSpinner visible />;

  // There is no value to compare with a range, so neither button is ever disabled. They leave out
  // `isActive` too, as a press is a single nudge and not a state that lasts.
  const press = (stibilMode: 'AC_UP' | 'AC_DW') => send((target) => setAir(target, { stibilMode }));
  return (
    <ControlPage picture="thermometer">
      <ControlButtons
        buttons={[
          { title: '-', onPress: () => press('AC_DW') },
          { title: '+', onPress: () => press('AC_UP') },
        ]}
      />
    </ControlPage>
  );
};
