import { useCondo } from '~/core/buildings';
import type { ScreenProps } from '~/navigation/types';
import { FailureNotice } from '~/shell/FailureNotice';
import { MissingKit, readDisplayName } from '../AccessControl';
import { BadgePage } from './components/BadgePage';
import { useStid } from './useStid';
import { useTelling } from './useTelling';

/** The phone as a badge, on iOS. */
const StidScreenContainer = ({ setButtons }: Pick<ScreenProps, 'setButtons'>) => {
  const { id: condoId } = useCondo();
  const { tell, ...telling } = useTelling();
  const { state, restart, ...badge } = useStid(condoId ?? '', tell);
  if (state === 'missing') return <MissingKit />;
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
export default StidScreenContainer;
