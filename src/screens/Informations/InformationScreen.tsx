import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvSearchBar } from '~/components/PvSearchBar';
import { useCondo, usePermission } from '~/core/buildings';
import { showModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { usePictureButtons } from '~/shell/usePictureButtons';
import { color } from '~/theme';
import { t } from '~/translations';
import { NewsFeed } from './components/NewsFeed';

const writeNews = () => showModal({ screen: 'informations.create' });

/** What the managers tell the people of a building. */
const InformationScreen = ({ setButtons }: Pick<ScreenProps, 'setButtons'>) => {
  const condoId = useCondo().id ?? 'all';
  const canSee = usePermission('actuality.see');
  const canWrite = usePermission('actuality.write');
  const [searchText, setSearchText] = useState('');

  const canAdd = canSee && canWrite;
  usePictureButtons(setButtons, [
    canAdd && { value: 'add', testID: 'plus-button-id', 'aria-label': t('ADD_NEW_INFORMATION'), onPress: writeNews },
  ]);

  return (
    <View style={styles.page}>
      <PvSearchBar placeholder={t('SEARCH')} onChangeText={setSearchText} />
      {/* Another building's news take the place of these at once. */}
      <NewsFeed key={condoId} condoId={condoId} searchText={searchText} onWrite={canWrite ? writeNews : undefined} />
    </View>
  );
};
export default InformationScreen;

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: color.mainBackground } });
