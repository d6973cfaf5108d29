import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Loaded } from '~/components/Loaded';
import { matchesSearch } from '~/components/matchesSearch';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvImage } from '~/components/PvImage';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSearchBar } from '~/components/PvSearchBar';
import { PvSpinner } from '~/components/PvSpinner';
import { PvText } from '~/components/PvText';
import { RowList } from '~/components/RowList';
import { useCondo, useUser } from '~/core/buildings';
import { tellFileFailure } from '~/core/files';
import { useAttempt, useLoadable } from '~/core/hooks';
import { formatCurrency } from '~/core/money';
import { openDocumentBytes } from '~/platform/documents';
import { getGedDueAmount } from '~/server/oneShotQueries';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { DocumentRow } from './DocumentRow';
import { type GedDocumentEntry, getGedDocumentData, getGedUserDocuments } from './gedService';

interface GedDocumentProps {
  /** Whose documents they are; the user's own without one. */
  user?: { _id?: string };
}

/** What the building's document management holds for somebody, and what they owe. */
const GedDocument = ({ user }: GedDocumentProps) => {
  const { _id: ownId = '' } = useUser();
  const userId = user?._id ?? ownId;
  const { id, currency, fullName } = useCondo();
  const condoId = id ?? '';
  const due = useLoadable(() => getGedDueAmount({ condoId, userId }), [condoId, userId]);
  const documents = useLoadable(() => getGedUserDocuments(condoId, userId), [condoId, userId]);
  const [query, setQuery] = useState('');
  const { isBusy: isOpening, attempt } = useAttempt();

  const open = async ({ fileLink, fileName }: GedDocumentEntry) => {
    try {
      const name = fileName.slice(fileName.lastIndexOf('/') + 1); // some come with their folder
      await openDocumentBytes(await getGedDocumentData(condoId, userId, fileLink), name);
    } catch (error) {
      console.warn('A document was not opened', error);
      tellFileFailure(error);
    }
  };
  const amount = due.data && !due.isOutdated && formatCurrency(due.data.amount ?? 0, currency);

  return (
    <PvPageContent border>
      <PvSearchBar placeholder={t('SEARCH')} onChangeText={setQuery} bottomBorder />
      {amount && (
        <View style={styles.amount}>
          <PvImage name="cb" size={wx(24)} />
          <PvText title={t('GED__AMOUNT_DUE', { amount })} style={gStyles.text.bold16} />
        </View>
      )}
      <View style={gStyles.utils.flex1}>
        <Loaded from={documents}>
          {(list) => (
            <RowList
              data={list.filter(({ fileName }) => matchesSearch(fileName, query))}
              extraData={isOpening}
              keyExtractor={({ fileLink }) => fileLink}
              renderItem={({ item }) => (
                <DocumentRow
                  title={item.fileName}
                  date={item.createdAt}
                  place={fullName ?? ''}
                  disabled={isOpening}
                  onPress={() => attempt(() => open(item))}
                />
              )}
              ListEmptyComponent={<PvEmptyData title={t('NO_BREAK_RESULT')} />}
            />
          )}
        </Loaded>
        <PvSpinner visible={isOpening} />
      </View>
    </PvPageContent>
  );
};
export default GedDocument;

const styles = StyleSheet.create({
  amount: {
    ...gStyles.border.bottom,
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(8),
    minHeight: 44,
    paddingHorizontal: wx(16),
    paddingVertical: wx(12),
  },
});
