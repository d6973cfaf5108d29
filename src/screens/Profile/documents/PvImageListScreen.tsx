import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { pictures } from '~/assets/pictures';
import { matchesSearch } from '~/components/matchesSearch';
import { PvImage } from '~/components/PvImage';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSearchBar } from '~/components/PvSearchBar';
import { PvText } from '~/components/PvText';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';

const names = Object.keys(pictures);

/** For developers: every built-in picture with its name. */
const PvImageListScreen = () => {
  const [query, setQuery] = useState('');
  return (
    <PvPageContent border>
      <PvSearchBar placeholder={t('SEARCH')} onChangeText={setQuery} bottomBorder />
      <FlatList
        data={names.filter((name) => matchesSearch(name, query))}
        numColumns={3}
        keyExtractor={(name) => name}
        renderItem={({ item: name }) => (
          <View style={styles.cell}>
            <PvImage name={name} size={wx(36)} />
            <PvText title={name} style={[gStyles.text.regular12, gStyles.text.center]} />
          </View>
        )}
      />
    </PvPageContent>
  );
};
export default PvImageListScreen;

const styles = StyleSheet.create({
  cell: { width: '33.3%', alignItems: 'center', gap: wx(4), padding: wx(8) },
});
