import { useEffect } from 'react';
import { Loaded } from '~/components/Loaded';
import { Pv404NotFound } from '~/components/Pv404NotFound';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { PvText } from '~/components/PvText';
import { DateFormat, getLocalDate } from '~/core/dates';
import { withLabel } from '~/core/texts';
import type { ScreenProps } from '~/navigation/types';
import { useOneFromCollection, usePublication } from '~/server/meteor';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { DocumentContent } from './components/DocumentContent';
import type { UsefulDocument } from './usefulDocument';
import { updateUsefulDocumentView } from './usefulDocumentsService';

interface UsefulDocDetailsProps extends Pick<ScreenProps, 'setButtons' | 'setNavTitle'> {
  docId: string;
  /** Links and notifications don't know it. */
  name?: string;
}

const DocumentInfo = ({ updatedAt, updatedBy }: UsefulDocument) => {
  const { firstname, lastname } = useOneFromCollection('users', updatedBy ?? '')?.profile ?? {};
  const name = [firstname, lastname].filter(Boolean).join(' ');
  const moment = getLocalDate(updatedAt, DateFormat.DATE_WITH_TXT, '');
  const author = name && ` ${t('BY')} ${name}`;
  return <PvText title={withLabel(t('LAST_UPDATE'), moment + author)} style={[gStyles.text.gray12, gStyles.pv8h16]} />;
};

/** A document that the managers have written or filed for everybody. */
const UsefulDocDetailsScreen = ({ docId, name, setButtons, setNavTitle }: UsefulDocDetailsProps) => {
  const publication = usePublication('useful-document-detail', docId);
  const document = useOneFromCollection('usefulDocuments', docId);
  const condoId = document?.condoId;
  useEffect(() => {
    if (name) setNavTitle(name);
  }, [name]);
  useEffect(() => {
    if (condoId) void updateUsefulDocumentView(docId, condoId);
  }, [docId, condoId]);

  return (
    <Loaded from={{ ...publication, data: document }} empty={<Pv404NotFound setButtons={setButtons} />}>
      {(known) => (
        <PvPageContent border>
          <DocumentInfo {...known} />
          <DocumentContent document={known} />
          <PvSpinner visible={publication.isLoading} containerStyle={{ pointerEvents: 'none' }} />
        </PvPageContent>
      )}
    </Loaded>
  );
};
export default UsefulDocDetailsScreen;
