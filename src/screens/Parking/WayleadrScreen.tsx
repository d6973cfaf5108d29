import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { useCondo } from '~/core/buildings';
import { useGetParkingUserIdQuery, useGetParkingVehiclesQuery } from '~/graphql';
import { pushScreen } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { usePictureButtons } from '~/shell/usePictureButtons';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { DovraBubbleWarning } from './components/DovraBubbleWarning';
import { OnboardingScreen } from './OnboardingScreen';
import { ParkingHomeScreen, type ParkingHomeScreenProps } from './ParkingHomeScreen';

type WayleadrScreenProps = ParkingHomeScreenProps & Pick<ScreenProps, 'setButtons'>;

/**
 * The parking, for those whom its operator knows: first their vehicle, then their spaces. What is known stands while it
 * is asked for again: somebody may be waiting at a gate.
 */
const WayleadrScreen = ({ currentDate, setButtons }: WayleadrScreenProps) => {
  const condoId = useCondo().id ?? '';
  const user = useGetParkingUserIdQuery({ variables: { condoId }, skip: !condoId, fetchPolicy: 'cache-and-network' });
  const isKnown = Boolean(user.data?.getParkingUserId?.id);
  const vehicles = useGetParkingVehiclesQuery({
    variables: { condoId },
    skip: !isKnown,
    fetchPolicy: 'cache-and-network',
  });
  const hasVehicle = Boolean(vehicles.data?.getParkingVehicles?.length);
  usePictureButtons(setButtons, [
    hasVehicle && {
      value: 'settings',
      'aria-label': t('SETTINGS'),
      onPress: () => pushScreen({ screen: 'parking.settings' }),
    },
  ]);

  const isRefused = isKnown ? vehicles.error && !vehicles.data : user.error || user.data;
  if (isRefused) {
    return (
      <PvPageContent border style={gStyles.utils.mainBackground}>
        <DovraBubbleWarning title={t('WAYLEADR__ACCESS_WARNING')} style={gStyles.m16} />
      </PvPageContent>
    );
  }
  if (!vehicles.data) return <PvSpinner visible />;
  if (!hasVehicle) return <OnboardingScreen />;
  return <ParkingHomeScreen key={condoId} currentDate={currentDate} />;
};
export default WayleadrScreen;
