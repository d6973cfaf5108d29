import { useCondo } from '~/core/buildings';
import type { ScreenProps } from '~/navigation/types';
import { MissingKit } from '../AccessControl';
import { BadgePage } from './components/BadgePage';
import { useAndroidStid } from './useAndroidStid';
import { useTelling } from './useTelling';

/** The phone as a badge, on Android. */
const StidScreen = ({ setButtons }: Pick<ScreenProps, 'setButtons'>) => {
  const { id: condoId } = useCondo();
  const { tell, ...telling } = useTelling();
  const { state, ...badge } = useAndroidStid(condoId ?? '', tell);
  if (state === 'missing') return <MissingKit />;
  return <BadgePage setButtons={setButtons} isStarting={state === 'starting'} {...telling} {...badge} />;
};
export default StidScreen;
