import { type ReactElement, useState } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { matchesSearch } from '~/components/matchesSearch';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSearchBar } from '~/components/PvSearchBar';
import { RowBoundary } from '~/components/RowBoundary';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';

interface SearchListProps<Item> {
  items: readonly Item[];
  getKey: (item: Item) => string;
  /** What a search looks at; an item without a text is only there while nothing is searched for. */
  getText: (item: Item) => string;
  renderItem: (item: Item) => ReactElement;
  /** What is said of an empty list. */
  emptyTitle?: string;
  /** Reaches down into the room of the home indicator. */
  iphoneXMargin?: boolean;
}

/** A page with a list to search. */
export const SearchList = <Item,>({
  items,
  getKey,
  getText,
  renderItem,
  emptyTitle = t('NO_BREAK_RESULT'),
  iphoneXMargin,
}: SearchListProps<Item>) => {
  const [typed, setTyped] = useState('');
  return (
    <PvPageContent iphoneXMargin={iphoneXMargin} style={gStyles.utils.mainBackgroundFlex}>
      <PvSearchBar placeholder={t('SEARCH')} onChangeText={setTyped} style={styles.search} />
      <FlatList
        data={items.filter((item) => matchesSearch(getText(item), typed))}
        keyExtractor={getKey}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={gStyles.utils.flexGrow1}
        ListEmptyComponent={<PvEmptyData title={emptyTitle} />}
        renderItem={({ item }) => <RowBoundary>{() => renderItem(item)}</RowBoundary>}
      />
    </PvPageContent>
  );
};

const styles = StyleSheet.create({ search: { ...gStyles.border.bottom, paddingBottom: wx(8) } });
