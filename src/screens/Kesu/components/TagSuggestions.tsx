/*
 * Offers words to complete the hashtag being written, in a row that scrolls sideways. Each new
 * tagQuery starts a search in the selected building, and a press hands the word to onTagPress
 * without its "#". Without a query or a result the row takes no room.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { PvSpinner } from '~/components/PvSpinner';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { hashtagColor } from '~/components/useHashtagSearch';
import { getSelectedCondoId } from '~/core/buildings';
import { useTagsListQuery } from '~/graphql';
import { keepsFocus } from '~/platform/styledInput';
import { gStyles } from '~/theme';

export const TAG_SUGGESTION_HEIGHT = 50;

interface TagSuggestionsProps {
  /** The hashtag that is being written; nothing is suggested without one. */
  tagQuery?: string;
  onTagPress: (word: string) => void;
}

/** The building's hashtags that begin like the one being written. */
export const TagSuggestions = ({ tagQuery = '', onTagPress }: TagSuggestionsProps) => {
  // A query of "#kan" searches for "kan". The request goes to the server even if the cache has an
  // answer, and is skipped while no hashtag is being written.
  const { data, previousData, loading } = useTagsListQuery({
    variables: { pageSize: 20, searchBy: { text: tagQuery.replace('#', ''), condoId: getSelectedCondoId() } },
    fetchPolicy: 'network-only',
    skip: !tagQuery,
  });
  // The words that are there stay until others come.
  const tags = (loading ? previousData : data)?.tagsList?.page?.items ?? [];
  // An entry may hold several originals or none, so the 20 entries of a page can give more or
  // fewer than 20 words.
  const words = tags.flatMap(({ originals }) => originals ?? []);
  // An empty list during loading passes on to the spinner; only a finished search without words
  // hides the row.
  if (!tagQuery || (!loading && words.length === 0)) return null;
  return (
    <View style={styles.row} {...keepsFocus}>
      {words.length === 0 ? (
        <PvSpinner visible isRelative size="small" containerStyle={styles.spinner} />
      ) : (
        <ScrollView horizontal keyboardShouldPersistTaps="always" showsHorizontalScrollIndicator={false}>
          {words.map((word) => (
            <PvTouchable key={word} onPress={() => onTagPress(word)} style={styles.tag}>
              <PvText title={`#${word}`} style={styles.word} />
            </PvTouchable>
          ))}
        </ScrollView>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  row: { height: TAG_SUGGESTION_HEIGHT },
  spinner: { alignItems: 'flex-start', paddingHorizontal: 16 },
  tag: { justifyContent: 'center', paddingHorizontal: 16 },
  word: { ...gStyles.text.bold14, color: hashtagColor },
});
