import { useState } from 'react';
import { View } from 'react-native';
import { PvFeedList } from '~/components/PvFeedList';
import { PvFilterLine } from '~/components/PvFilterLine';
import { PvWarning } from '~/components/PvWarning';
import { useCondo, usePermission, useUser } from '~/core/buildings';
import { getUserCompanyId } from '~/core/people';
import { showModal } from '~/navigation/operations';
import { useRawCollection } from '~/server/meteor';
import { PvRestrictedAccess } from '~/shell/gates/PvRestrictedAccess';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { BuildingUserType } from '../directoryEntries';
import { DirectoryItem } from './DirectoryItem';

type Status = 'active' | 'inactive';

/** The companies of the building; who edits them also finds the inactive ones. */
export const BuildingDirectoryListCompany = (_: { tabLabel?: string }) => {
  const { id: condoId } = useCondo();
  const isManager = useUser().role === 'manager';
  const canSee = usePermission(isManager ? 'companiesDirectory.see' : 'trombi.seeCompany');
  const canEdit = usePermission(isManager ? 'companiesDirectory.edit' : 'trombi.editCompany');
  const companies = useRawCollection('companiesDirectory');
  const [searchText, setSearchText] = useState('');
  const [chosen, setChosen] = useState<Status>('active');
  const hasFilter = isManager || (canEdit && getUserCompanyId() !== null);
  const filter = hasFilter ? chosen : 'active';

  if (!canSee) return <PvRestrictedAccess />;
  if (!condoId) return <PvWarning text={t('SELECT_BUILDING_COMPANY_DIRECTORY')} />;

  const chooseStatus = () =>
    showModal({
      screen: 'modal.select',
      title: t('SELECT_STATUS'),
      passProps: {
        multiple: false,
        selected: filter,
        options: [
          { label: t('ACTIVE'), _id: 'active' },
          { label: t('INACTIVE'), _id: 'inactive' },
        ],
        onSelect: (status: unknown) => status && setChosen(status as Status),
      },
    });
  return (
    <View style={gStyles.utils.flex1}>
      <PvFilterLine
        placeholder={t('SEARCH')}
        onChangeText={setSearchText}
        icons={[
          hasFilter && {
            name: 'filter',
            badge: filter,
            badgeColor: 'primary',
            'aria-label': t('SELECT_STATUS'),
            onPress: chooseStatus,
          },
        ]}
      />
      <PvFeedList
        // Another building's companies take the place of these at once.
        key={condoId}
        autoreload
        preventCleanItems
        subscription="companiesDirectory-feed"
        condoId={condoId}
        pageSize={5}
        filterCriteria={{ searchText: searchText || undefined, type: 'building-directory[hack]', filter }}
        watchPermissions={isManager ? ['companiesDirectory.see'] : ['trombi.see', 'trombi.seeCompany']}
        watchModule="trombi"
        watchCollections={['companiesDirectory']}
        noFilterResultsText={t('NO_BREAK_RESULT')}
        noDataText={
          filter === 'active'
            ? { title: t('TROMBI_NO_COMPANY'), subtitle: t('TROMBI_NO_COMPANY_SUB') }
            : { title: t('NO_BREAK_RESULT') }
        }
        renderItem={({ item }) => {
          const company = companies[item.itemId];
          return company ? <DirectoryItem user={company} type={BuildingUserType.COMPANY} /> : null;
        }}
      />
    </View>
  );
};
