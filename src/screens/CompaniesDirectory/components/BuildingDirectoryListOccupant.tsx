import { useState } from 'react';
import { View } from 'react-native';
import { LoadFailure } from '~/components/LoadFailure';
import { PvFeedList } from '~/components/PvFeedList';
import { PvSearchBar } from '~/components/PvSearchBar';
import { useCondo } from '~/core/buildings';
import { useRawCollection } from '~/server/meteor';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { BuildingUserType } from '../directoryEntries';
import { useDirectoryFields } from '../useDirectoryFields';
import { DirectoryItem } from './DirectoryItem';

/** The occupants of the building, or of all of them. */
export const BuildingDirectoryListOccupant = (_: { tabLabel: string }) => {
  const { id: condoId = null } = useCondo();
  const occupants = useRawCollection('bd-users');
  const { modulesAvailable, hasFailed, retry } = useDirectoryFields(condoId);
  const [name, setName] = useState('');
  return (
    <View style={gStyles.utils.flex1}>
      <PvSearchBar placeholder={t('SEARCH')} onChangeText={setName} />
      {hasFailed && <LoadFailure isFooter onRetry={retry} />}
      <PvFeedList
        // Another building's occupants take the place of these at once.
        key={condoId}
        autoreload
        preventCleanItems
        subscription="condo-users"
        condoId={condoId ?? 'all'}
        pageSize={20}
        filterCriteria={{ name: name || undefined, type: 'building-directory[hack]' }}
        watchPermissions={['trombi.see']}
        watchModule="trombi"
        watchCollections={['bd-users']}
        extraData={modulesAvailable}
        noFilterResultsText={t('NO_BREAK_RESULT')}
        noDataText={{ title: t('TROMBI_NO_OCCUPANT'), subtitle: t('TROMBI_NO_OCCUPANT_SUB') }}
        renderItem={({ item }) => {
          const user = occupants[item.itemId];
          return user ? (
            <DirectoryItem
              user={user}
              type={BuildingUserType.OCCUPANT}
              modulesAvailable={modulesAvailable}
              displayInterests
            />
          ) : null;
        }}
      />
    </View>
  );
};
