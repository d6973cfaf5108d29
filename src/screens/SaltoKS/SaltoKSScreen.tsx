/*
 * Lets the phone act as a badge for the building's locks, in nested stages: KitGate and the
 * Bluetooth wrapper stand outside, then comes the building's configuration, and innermost the
 * check of the user's key. That check decides between looking for a lock and offering a sign-in.
 * The code and state with which a sign-in returns arrive as props and travel down to it.
 */
import { Loaded } from '~/components/Loaded';
import { LoadFailure } from '~/components/LoadFailure';
import { PvSpinner } from '~/components/PvSpinner';
import type { ScreenProps } from '~/navigation/types';
import { findSaltoKs } from '~/platform/kits/saltoKs';
import { t } from '~/translations';
import { KitGate } from '../AccessControl';
import { ActiveKeyStep } from './components/ActiveKeyStep';
import { Authenticate } from './components/Authenticate';
import { SaltoBluetoothStep } from './components/SaltoBluetoothStep';
import { accentColor, SaltoStep } from './components/SaltoStep';
import { useOpenedDoor } from './useOpenedDoor';
import { type SaltoReturn, useSaltoAuthCheck } from './useSaltoAuthCheck';
import { type Salto, useSaltoConfig } from './useSaltoConfig';
import { withBluetooth } from './withBluetooth';

type Props = SaltoReturn & Pick<ScreenProps, 'componentId' | 'setButtons'>;

const Badge = ({ salto, code, state, ...screen }: Props & { salto: Salto }) => {
  const check = useSaltoAuthCheck(salto, { code, state });
  const { isOpened, onOpen } = useOpenedDoor(screen);
  return (
    <Loaded from={check}>
      {({ isAuthenticated, hasSignInFailed }) => {
        // Comes before the look at the key, so an opened door replaces ActiveKeyStep and unmounts
        // it. When isOpened falls back to false, a new ActiveKeyStep mounts and starts looking
        // afresh.
        if (isOpened) {
          return <SaltoStep icon="checkMark" circle={{ borderColor: accentColor }} title={t('SALTOKS__DOOR_OPEN')} />;
        }
        return isAuthenticated ? (
          <ActiveKeyStep salto={salto} onSuccess={onOpen} />
        ) : (
          <Authenticate salto={salto} hasSignInFailed={hasSignInFailed} />
        );
      }}
    </Loaded>
  );
};

const SaltoKS = withBluetooth((props: Props) => {
  const { isLoading, salto, retry } = useSaltoConfig();
  if (isLoading) return <PvSpinner visible />;
  return salto ? <Badge salto={salto} {...props} /> : <LoadFailure onRetry={retry} />;
}, SaltoBluetoothStep);

/** The phone as the key of the building's locks. */
const SaltoKSScreen = (props: Props) => (
  <KitGate find={findSaltoKs}>
    <SaltoKS {...props} />
  </KitGate>
);
export default SaltoKSScreen;
