/*
 * Lists what happened to the occupant's credits in the current building, page by page, with a
 * search bar above. The feed supplies entries that are read for their `itemId`, and the movement
 * itself is looked up under that id in the `occupantsCreditsHistory` collection.
 * `describeMovement` then turns it into the texts of a row. Typed text is cleaned, kept in state
 * and handed back to the feed as a filter criterion, so the filtering isn't done here.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvFeedList } from '~/components/PvFeedList';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSearchBar } from '~/components/PvSearchBar';
import { PvText } from '~/components/PvText';
import { useCondo } from '~/core/buildings';
import { DateFormat, getLocalDate } from '~/core/dates';
import { cleanSearchText } from '~/core/texts';
import { useRawCollection } from '~/server/meteor';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { type CreditMovement, describeMovement } from './creditMovements';

const MovementRow = ({ movement }: { movement: CreditMovement }) => {
  // Subject, title and reason may be empty strings, and an empty one leaves out its line instead
  // of leaving a gap.
  const { subject, title, reason, amount } = describeMovement(movement);
  return (
    <View style={styles.row}>
      <View style={styles.start}>
        {subject ? <PvText title={subject} style={gStyles.text.bold14} /> : null}
        {title ? <PvText title={title} style={gStyles.text.regular14} /> : null}
        {reason ? <PvText title={reason} style={gStyles.text.regular14} /> : null}
        <PvText title={getLocalDate(movement.date, DateFormat.DATE_WITH_TXT, '')} style={gStyles.text.gray12} />
      </View>
      <PvText title={amount} style={gStyles.text.bold14} />
    </View>
  );
};

/** What became of the occupant's credits in a building. */
const PvOccupantCreditsHistory = () => {
  const { id: condoId } = useCondo();
  // Goes to the list as `extraData` too, because rows read from this object and not from the
  // list's own items.
  const movements = useRawCollection('occupantsCreditsHistory');
  // Holds the cleaned text; when it is empty, the criteria get `undefined` in its place.
  const [searchText, setSearchText] = useState('');
  return (
    <PvPageContent border>
      <PvSearchBar placeholder={t('SEARCH')} onChangeText={(text) => setSearchText(cleanSearchText(text))} />
      <PvFeedList
        subscription="occupant-credits-feed"
        condoId={condoId ?? ''}
        pageSize={10}
        filterCriteria={{ searchText: searchText || undefined }}
        autoreload
        extraData={movements}
        noFilterResultsText={t('NO_BREAK_RESULT')}
        noDataText={{ title: t('CREDITS_TRANSACTION_EMPTY'), subtitle: t('CREDITS_TRANSACTION_EMPTY_SUB') }}
        renderItem={({ item: { itemId } }) => {
          // A feed entry can be without a record in the collection, and then renders nothing.
          const movement = movements[itemId];
          return movement ? <MovementRow movement={movement} /> : null;
        }}
      />
    </PvPageContent>
  );
};
export default PvOccupantCreditsHistory;

const styles = StyleSheet.create({
  row: {
    ...gStyles.border.bottom,
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(16),
    marginLeft: wx(16),
    paddingVertical: wx(12),
    paddingRight: wx(16),
  },
  start: { flex: 1, gap: wx(4) },
});
