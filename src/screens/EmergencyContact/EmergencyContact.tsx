import { useMemo, useState } from 'react';
import { Loaded } from '~/components/Loaded';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSearchBar } from '~/components/PvSearchBar';
import { PvWarning } from '~/components/PvWarning';
import { RowList } from '~/components/RowList';
import { useCondo, usePermission } from '~/core/buildings';
import { showModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { BuildingUserType, DirectoryItem } from '~/screens/CompaniesDirectory';
import { useCollection, usePublication } from '~/server/meteor';
import { PvRestrictedAccess } from '~/shell/gates/PvRestrictedAccess';
import { usePictureButtons } from '~/shell/usePictureButtons';
import { t } from '~/translations';
import { findContacts } from './contactRules';

/** Whom the people of a building may need to reach: the plumber, the control room. */
const EmergencyContact = ({ setButtons }: Pick<ScreenProps, 'setButtons'>) => {
  const { id: condoId } = useCondo();
  const canSee = usePermission('emergencyContact.see');
  const canAdd = usePermission('emergencyContact.add');
  // The pages over this one read the same documents, also while all buildings are selected.
  const publication = usePublication('emergencyContacts', condoId);
  const contacts = useCollection('emergencyContact', condoId ? { 'condos.id': condoId } : {});
  const [searchText, setSearchText] = useState('');
  const found = useMemo(() => findContacts(contacts, searchText), [contacts, searchText]);
  usePictureButtons(setButtons, [
    condoId !== null &&
      canSee &&
      canAdd && {
        value: 'addOccupant',
        'aria-label': t('ADD_EMERGENCY_CONTACT'),
        onPress: () => showModal({ screen: 'emergencyContact.form', passProps: { contactId: null } }),
      },
  ]);

  if (!condoId) return <PvWarning text={t('SELECT_BUILDING_EMERGENCY_CONTACT')} />;
  if (!canSee) return <PvRestrictedAccess />;
  return (
    <PvPageContent>
      <PvSearchBar bottomBorder value={searchText} placeholder={t('SEARCH')} onChangeText={setSearchText} />
      <Loaded from={publication}>
        <RowList
          data={found}
          keyExtractor={({ _id }) => _id}
          renderItem={({ item }) => <DirectoryItem user={item} type={BuildingUserType.EMERGENCY_CONTACT} />}
          ListEmptyComponent={<PvEmptyData title={t(searchText ? 'NO_BREAK_RESULT' : 'NO_CONTACTS')} />}
        />
      </Loaded>
    </PvPageContent>
  );
};
export default EmergencyContact;
