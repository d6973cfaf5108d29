import { ScrollView } from 'react-native';
import { Loaded } from '~/components/Loaded';
import { PvPageContent } from '~/components/PvPageContent';
import { RowBoundary } from '~/components/RowBoundary';
import { useCondo } from '~/core/buildings';
import { useLoadable } from '~/core/hooks';
import { KeyCard } from './components/KeyCard';
import { NoKeys } from './components/NoKeys';
import { MobileKeys } from './mobileKeysService';

/** The user's own keys in the selected building. */
const MobileAccessList = () => {
  const condoId = useCondo().id ?? '';
  const cards = useLoadable(() => MobileKeys.getCards(condoId), [condoId]);
  return (
    <PvPageContent border>
      <Loaded from={cards} empty={<NoKeys />}>
        {(list) => (
          <ScrollView>
            {list.map((card, place) => (
              <RowBoundary key={place}>{() => <KeyCard isDense condoId={condoId} card={card} />}</RowBoundary>
            ))}
          </ScrollView>
        )}
      </Loaded>
    </PvPageContent>
  );
};
export default MobileAccessList;
