import { useCondo } from '~/core/buildings';
import type { ScreenProps } from '~/navigation/types';
import { findAndroidStid } from '~/platform/kits/stid';
import { KitGate } from '../AccessControl';
import { BadgePage } from './components/BadgePage';
import { useAndroidStid } from './useAndroidStid';
import { useTelling } from './useTelling';

type Props = Pick<ScreenProps, 'setButtons'>;

const Badge = ({ setButtons }: Props) => {
  const { id: condoId } = useCondo();
  const { tell, ...telling } = useTelling();
  const { state, ...badge } = useAndroidStid(condoId ?? '', tell);
  return <BadgePage setButtons={setButtons} isStarting={state === 'starting'} {...telling} {...badge} />;
};

/** The phone as a badge, on Android. */
const StidScreen = (props: Props) => (
  <KitGate find={findAndroidStid}>
    <Badge {...props} />
  </KitGate>
);
export default StidScreen;
