import { useState } from 'react';
import { View } from 'react-native';
import { Loaded } from '~/components/Loaded';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvSearchBar } from '~/components/PvSearchBar';
import { RowList } from '~/components/RowList';
import { useCondo } from '~/core/buildings';
import { useCollection, usePublication } from '~/server/meteor';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { BuildingUserType } from '../directoryEntries';
import { filterManager, toManagerEntry, toUnregisteredEntry } from '../managerEntries';
import { DirectoryItem } from './DirectoryItem';

/** The managers of the building, those without an account first. */
export const BuildingDirectoryListManager = (_: { tabLabel: string }) => {
  const { id: condoId } = useCondo();
  const loads = [usePublication('GestionnaireUnregistered', condoId), usePublication('condo-managers', condoId)];
  const unregistered = useCollection('gestionnairesUnregistered', { condoId });
  const registered = useCollection('bd-managers', { condos: condoId });
  const [searchText, setSearchText] = useState('');
  const managers = [...unregistered.map(toUnregisteredEntry), ...registered.map(toManagerEntry)];
  return (
    <Loaded from={loads}>
      <View style={gStyles.utils.flex1}>
        <PvSearchBar placeholder={t('SEARCH')} onChangeText={setSearchText} />
        <RowList
          data={filterManager(managers, searchText)}
          keyExtractor={({ _id }) => _id}
          renderItem={({ item }) => <DirectoryItem user={item} type={BuildingUserType.MANAGER} />}
          ListEmptyComponent={
            searchText ? (
              <PvEmptyData title={t('NO_BREAK_RESULT')} />
            ) : (
              <PvEmptyData title={t('TROMBI_NO_MANAGER')} subtitle={t('TROMBI_NO_MANAGER_SUB')} />
            )
          }
        />
      </View>
    </Loaded>
  );
};
