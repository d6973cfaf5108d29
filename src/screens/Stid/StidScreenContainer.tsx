import { useCondo } from '~/core/buildings';
import type { ScreenProps } from '~/navigation/types';
import { findIosStid } from '~/platform/kits/stid';
import { FailureNotice } from '~/shell/FailureNotice';
import { KitGate, readDisplayName } from '../AccessControl';
import { BadgePage } from './components/BadgePage';
import { useStid } from './useStid';
import { useTelling } from './useTelling';

type Props = Pick<ScreenProps, 'setButtons'>;

const Badge = ({ setButtons }: Props) => {
  const { id: condoId } = useCondo();
  const { tell, ...telling } = useTelling();
  const { state, restart, ...badge } = useStid(condoId ?? '', tell);
  if (state === 'silent') return <FailureNotice onRetry={restart} />;
  return (
    <BadgePage
      setButtons={setButtons}
      isStarting={state === 'starting'}
      readId={readDisplayName}
      {...telling}
      {...badge}
    />
  );
};

/** The phone as a badge, on iOS. */
const StidScreenContainer = (props: Props) => (
  <KitGate find={findIosStid}>
    <Badge {...props} />
  </KitGate>
);
export default StidScreenContainer;
