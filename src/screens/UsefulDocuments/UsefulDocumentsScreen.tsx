import { useMemo, useState } from 'react';
import { View } from 'react-native';
import { Loaded } from '~/components/Loaded';
import { PvEmptyData } from '~/components/PvEmptyData';
import { openFile } from '~/components/PvFilePreview';
import { PvFilterLine } from '~/components/PvFilterLine';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { PvText } from '~/components/PvText';
import { RowList } from '~/components/RowList';
import { openSelectList } from '~/components/selectOptions';
import { useCondo, useUser } from '~/core/buildings';
import { tellFileFailure } from '~/core/files';
import { useAttempt } from '~/core/hooks';
import { pushScreen } from '~/navigation/operations';
import type { Attachment } from '~/server/attachments';
import { useCollection, usePublication } from '~/server/meteor';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { UsefulDocumentRow } from './components/UsefulDocumentRow';
import type { UsefulDocument } from './usefulDocument';
import { allFolders, getFile, isPdf, parseSectionData, type Section } from './usefulDocumentRules';
import { updateUsefulDocumentView } from './usefulDocumentsService';

const openDetails = ({ _id, name }: UsefulDocument) =>
  pushScreen({ screen: 'usefulDocs.details', passProps: { docId: _id, name } });

const FolderHeading = ({ title, documents }: Section) => (
  <View>
    <PvText title={title} role="heading" style={[gStyles.text.bold16, gStyles.pv8h16, gStyles.mt8]} />
    {documents.length === 0 && <PvText title={t('SECTION_NO_DOC')} style={[gStyles.text.gray14, gStyles.pv8h16]} />}
  </View>
);

/** Each folder before its documents. */
const listRows = (sections: readonly Section[]): (Section | UsefulDocument)[] =>
  sections.flatMap((section) => (section.title ? [section, ...section.documents] : section.documents));

const EmptyList = () => {
  const reader = useUser().role === 'manager' ? 'MANAGER' : 'OCCUPANT';
  return (
    <PvEmptyData
      title={t(`USEFUL_DOCUMENTS_EMPTY_TITLE_${reader}`)}
      subtitle={t(`USEFUL_DOCUMENTS_EMPTY_SUBTITLE_${reader}`)}
    />
  );
};

/** What everybody in the building may want to read, in the folders of its managers. */
const UsefulDocuments = ({ condoId }: { condoId: string }) => {
  const publication = usePublication('useful-documents', condoId);
  const folders = useCollection('usefulDocumentsSections', { condoId });
  const documents = useCollection('usefulDocuments', { condoId });
  const [query, setQuery] = useState('');
  const [chosen, setChosen] = useState(allFolders);
  const { isBusy: isOpening, attempt } = useAttempt();

  // A folder can go while it is chosen.
  const filter = folders.some(({ _id }) => _id === chosen) ? chosen : allFolders;
  const isNarrowed = query !== '' || filter !== allFolders;
  const rows = useMemo(
    () => listRows(parseSectionData(folders, documents, { query, filter })),
    [folders, documents, query, filter],
  );

  const openPdf = async (document: UsefulDocument, file: Attachment) => {
    const failure = await openFile(file, undefined, 'user');
    if (failure !== undefined) return tellFileFailure(failure);
    await updateUsefulDocumentView(document._id, condoId);
    setQuery('');
  };
  const openDocumentDetails = (document: UsefulDocument) => {
    const file = getFile(document);
    if (file && isPdf(file)) void attempt(() => openPdf(document, file));
    else void openDetails(document);
  };
  const chooseFolder = () =>
    openSelectList({
      title: t('FILTER_BY'),
      options: [
        { _id: allFolders, label: t('ALL_FOLDERS') },
        ...folders.map(({ _id, name }) => ({ _id, label: name })),
      ],
      selected: filter,
      isEmptyChoiceAllowed: false,
      onSelect: (id) => setChosen(id || allFolders),
    });

  return (
    <Loaded from={publication}>
      <PvFilterLine
        value={query}
        onChangeText={setQuery}
        placeholder={t('SEARCH')}
        bottomBorder
        icons={[
          {
            name: 'filter',
            'aria-label': t('FILTER_BY'),
            badge: filter !== allFolders,
            badgeColor: 'primary',
            disabled: folders.length === 0 || rows.length === 0,
            onPress: chooseFolder,
          },
        ]}
      />
      <RowList
        data={rows}
        keyExtractor={(row) => ('documents' in row ? `folder ${row.id}` : row._id)}
        renderItem={({ item }) =>
          'documents' in item ? (
            <FolderHeading {...item} />
          ) : (
            <UsefulDocumentRow document={item} onPress={() => openDocumentDetails(item)} />
          )
        }
        ListEmptyComponent={isNarrowed ? <PvEmptyData title={t('NO_BREAK_RESULT')} /> : <EmptyList />}
      />
      <PvSpinner visible={isOpening} />
    </Loaded>
  );
};

const UsefulDocumentsScreen = () => {
  const { id } = useCondo();
  return <PvPageContent border>{id && <UsefulDocuments key={id} condoId={id} />}</PvPageContent>;
};
export default UsefulDocumentsScreen;
