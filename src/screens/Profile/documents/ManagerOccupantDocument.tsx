import { useMemo, useState } from 'react';
import { Loaded } from '~/components/Loaded';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSearchBar } from '~/components/PvSearchBar';
import { PvSpinner } from '~/components/PvSpinner';
import { RowList } from '~/components/RowList';
import { Condo, getAddressFromCondoId, useUser } from '~/core/buildings';
import { DateFormat, getLocalDate } from '~/core/dates';
import { tellFileFailure } from '~/core/files';
import { useAttempt } from '~/core/hooks';
import { showModal } from '~/navigation/operations';
import { openDocument } from '~/platform/documents';
import { useCollection, usePublication } from '~/server/meteor';
import { t } from '~/translations';
import { DocumentRow } from './DocumentRow';
import { type FiledDocument, getAddress, getFileExtension, getOpening, searchDocuments } from './documentRules';

interface ManagerOccupantDocumentProps {
  /** Whose documents a manager reads; everybody else reads their own. */
  user?: { _id?: string };
}

const showImage = (document: FiledDocument) =>
  showModal({
    screen: 'modal.imageGallery',
    showFullScreen: true,
    passProps: {
      list: [{ source: { uri: getAddress(document), name: document.title } }],
      currentIndex: 0,
    },
  });

const open = async (document: FiledDocument) => {
  if (getOpening(document) === 'image') {
    await showImage(document); // its answer would keep the rows disabled: the gallery closes again
    return;
  }
  try {
    await openDocument(getAddress(document), getFileExtension(document), document.title);
  } catch (error) {
    console.warn('A document was not opened', error);
    tellFileFailure(error);
  }
};

const getName = (condoId: string) => Condo.get(condoId).name ?? '';
const getPlace = (condoId: string) => [getName(condoId), getAddressFromCondoId(condoId)].filter(Boolean).join(', ');

/** What the managers have filed for one person. */
const ManagerOccupantDocument = ({ user }: ManagerOccupantDocumentProps) => {
  const { _id: ownId = '', role, condos = [] } = useUser();
  const isManager = role === 'manager';
  const userId = (isManager && user?._id) || ownId;
  const publication = usePublication(
    isManager ? 'UserDocumentsPublishManagerSide' : 'UserDocumentsPublish',
    ...(isManager ? [userId] : []),
  );
  const documents = useCollection('userDocuments', { userId, condoId: { $in: condos } });
  const [query, setQuery] = useState('');
  const found = useMemo(() => searchDocuments(documents, query, getName), [documents, query]);
  const { isBusy: isOpening, attempt } = useAttempt();

  return (
    <PvPageContent border>
      <Loaded from={publication}>
        <PvSearchBar placeholder={t('SEARCH')} onChangeText={setQuery} bottomBorder />
        <RowList
          data={found}
          extraData={isOpening}
          keyExtractor={({ _id }) => _id}
          renderItem={({ item }) => (
            <DocumentRow
              title={item.title}
              date={getLocalDate(item.date, DateFormat.DATE)}
              place={getPlace(item.condoId)}
              disabled={isOpening}
              onPress={getOpening(item) && (() => attempt(() => open(item)))}
            />
          )}
          ListEmptyComponent={
            query ? (
              <PvEmptyData title={t('NO_BREAK_RESULT')} />
            ) : (
              <PvEmptyData title={t('NO_DOCUMENT')} subtitle={t('NO_DOCUMENT_SUB')} />
            )
          }
        />
        <PvSpinner visible={isOpening} />
      </Loaded>
    </PvPageContent>
  );
};
export default ManagerOccupantDocument;
