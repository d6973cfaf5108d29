/*
 * Opens the gym of the building once the user's permission is checked. One screen serves two gyms:
 * the name it is registered under decides which, and `moduleNumber` carries that choice down.
 * `useGym` then supplies the account and the bookings. Members get two tabs, schedule and
 * bookings, and others the schedule alone.
 */
import { Loaded } from '~/components/Loaded';
import { PvPageContent } from '~/components/PvPageContent';
import { PvScrollableTabBarView } from '~/components/PvScrollableTabBarView';
import { useCondo, usePermission } from '~/core/buildings';
import { pushScreen } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { PvRestrictedAccess } from '~/shell/gates/PvRestrictedAccess';
import { usePictureButtons } from '~/shell/usePictureButtons';
import { t } from '~/translations';
import { GymMyBookingList } from './components/GymMyBookingList';
import { GymPlanning } from './components/GymPlanning';
import { useGym } from './useGym';
import { GymIntegration } from './wellnessService';

interface GymHomeProps extends Pick<ScreenProps, 'setButtons'> {
  condoId: string;
  moduleNumber: GymIntegration;
}

const GymHome = ({ condoId, moduleNumber, setButtons }: GymHomeProps) => {
  // One hook serves both tabs, so `gym.refresh`, called from the list of bookings, works on the
  // same state that the schedule reads.
  const gym = useGym(condoId, moduleNumber);
  usePictureButtons(setButtons, [
    {
      value: 'list',
      'aria-label': t('FIT_SPACE'),
      onPress: () => pushScreen({ screen: 'wellness.profile', passProps: { moduleNumber } }),
    },
  ]);
  // Made before the account is known, since both outcomes show it: as the first tab for members,
  // or as the whole page.
  const planning = <GymPlanning tabLabel={t('RESA_PLANING')} gym={gym} moduleNumber={moduleNumber} />;
  return (
    <PvPageContent border>
      <Loaded from={gym.account}>
        {(hasAccount) =>
          hasAccount ? (
            <PvScrollableTabBarView testIds={['gym-planning-tab', 'gym-bookings-tab']}>
              {planning}
              <GymMyBookingList
                tabLabel={t('TCG_MY_BOOKINGS')}
                bookings={gym.bookings}
                moduleNumber={moduleNumber}
                reload={gym.refresh}
              />
            </PvScrollableTabBarView>
          ) : (
            planning
          )
        }
      </Loaded>
    </PvPageContent>
  );
};

/** The gym of the building: its schedule, and for its members what they have booked. */
const GymIndex = ({ registeredName, setButtons }: Pick<ScreenProps, 'registeredName' | 'setButtons'>) => {
  const { id: condoId } = useCondo();
  // Any name but 'wellness.index' means the TCG gym, for the permission as well as for the module.
  const isWellness = registeredName === 'wellness.index';
  const canSeeGym = usePermission(isWellness ? 'wellness.see' : 'dizEruveroruRar.see');
  // Returning here keeps `GymHome` from mounting, so without the permission nothing of the gym is
  // loaded.
  if (!canSeeGym) return <PvRestrictedAccess setButtons={setButtons} />;
  // The key mounts the home anew when the building changes, so no state of the former building's
  // gym is carried over.
  return (
    <GymHome
      key={condoId}
      condoId={condoId ?? ''}
      moduleNumber={isWellness ? GymIntegration.WELLNESS : GymIntegration.TCG}
      setButtons={setButtons}
    />
  );
};
export default GymIndex;
