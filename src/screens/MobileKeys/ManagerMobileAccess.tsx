import { ScrollView } from 'react-native';
import { Loaded } from '~/components/Loaded';
import { PvPageContent } from '~/components/PvPageContent';
import { PvRefreshControl } from '~/components/PvRefreshControl';
import { useLoadable } from '~/core/hooks';
import { showModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import type { UserDocument } from '~/server/meteor/documents';
import { usePictureButtons } from '~/shell/usePictureButtons';
import { t } from '~/translations';
import { MobileKeyList } from './components/MobileKeyList';
import { NoKeys } from './components/NoKeys';
import { MobileKeys } from './mobileKeysService';

interface ManagerMobileAccessProps extends Pick<ScreenProps, 'setButtons'> {
  /** The holder of the keys. */
  user: Pick<UserDocument, '_id'>;
  /** Where the manager can give them keys. */
  availableCondos: string[];
}

/** Somebody's mobile keys, for the managers. */
const ManagerMobileAccess = ({ user, availableCondos, setButtons }: ManagerMobileAccessProps) => {
  const cards = useLoadable(
    () => MobileKeys.getCardsForUser(user._id, availableCondos),
    [user._id, `${availableCondos}`],
  );

  const openForm = (condoEdit?: string) =>
    showModal({
      screen: 'assaAbloy.createKey',
      title: t(condoEdit ? 'EDIT_KEYS' : 'CREATE_KEYS'),
      passProps: {
        editing: Boolean(condoEdit),
        cards: cards.data,
        userId: user._id,
        refresh: cards.refresh,
        availableCondos,
        condoEdit,
      },
    });
  usePictureButtons(setButtons, [
    Boolean(cards.data?.length) && {
      value: 'createKey',
      'aria-label': t('CREATE_KEYS'),
      onPress: () => openForm(),
    },
  ]);

  return (
    <PvPageContent border>
      <Loaded
        from={cards}
        empty={<NoKeys subtitle={t('NO_KEYS_TEXT')} buttonText={t('CREATE_KEYS')} onPress={() => openForm()} />}
      >
        {(list) => (
          <ScrollView refreshControl={<PvRefreshControl refreshing={cards.isRefreshing} onRefresh={cards.refresh} />}>
            <MobileKeyList cards={list} userId={user._id} refresh={cards.refresh} editKey={openForm} />
          </ScrollView>
        )}
      </Loaded>
    </PvPageContent>
  );
};
export default ManagerMobileAccess;
