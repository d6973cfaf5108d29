import { ScrollView } from 'react-native';
import { Loaded } from '~/components/Loaded';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvPageContent } from '~/components/PvPageContent';
import { useCondo } from '~/core/buildings';
import { useLoadable } from '~/core/hooks';
import { t } from '~/translations';
import { KeyCard } from './components/KeyCard';
import { MobileKeys } from './mobileKeysService';

/** The user's own keys in the selected building. */
const MobileAccessList = () => {
  const condoId = useCondo().id ?? '';
  const cards = useLoadable(() => MobileKeys.getCards(condoId), [condoId]);
  return (
    <PvPageContent border>
      <Loaded from={cards} empty={<PvEmptyData imageName="mobileKeys" title={t('NO_KEYS_TITLE')} />}>
        {(list) => (
          <ScrollView>
            {list.map((card, place) => (
              <KeyCard key={place} isDense condoId={condoId} card={card} />
            ))}
          </ScrollView>
        )}
      </Loaded>
    </PvPageContent>
  );
};
export default MobileAccessList;
