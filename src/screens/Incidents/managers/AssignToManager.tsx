import { useState } from 'react';
import { Loaded } from '~/components/Loaded';
import { matchesSearch } from '~/components/matchesSearch';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvFilterLine } from '~/components/PvFilterLine';
import { PvPageContent } from '~/components/PvPageContent';
import { RowList } from '~/components/RowList';
import { SelectableUserItem } from '~/components/SelectableUserItem';
import { useLoadable } from '~/core/hooks';
import { getUserName } from '~/core/people';
import { dismissModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { t } from '~/translations';
import { incidentOffers } from '../incidentService';

interface AssignToManagerProps extends Pick<ScreenProps, 'componentId'> {
  /** Its managers who see incidents can be chosen. */
  condoId: string;
  /** Who is in charge now. */
  selectedId: readonly string[];
  /** Receives the chosen one; nobody when that is who was in charge. */
  onDone: (managerIds: string[]) => void;
}

/** Chooses the manager who takes care of an incident. */
const AssignToManager = ({ condoId, selectedId, onDone, componentId }: AssignToManagerProps) => {
  const managers = useLoadable(() => incidentOffers.getAllowedManagers(condoId), [condoId]);
  const [searchText, setSearchText] = useState('');
  const choose = (managerId: string) => {
    onDone(selectedId.includes(managerId) ? [] : [managerId]);
    return dismissModal(componentId);
  };
  const noResult = <PvEmptyData title={t('NO_BREAK_RESULT')} subtitle={t('NO_BREAK_RESULT_SUB')} />;
  return (
    <PvPageContent border>
      <PvFilterLine bottomBorder placeholder={t('SEARCH')} onChangeText={setSearchText} />
      <Loaded from={managers} empty={noResult}>
        {(list) => (
          <RowList
            data={list.filter((manager) => matchesSearch(getUserName(manager), searchText.trim()))}
            extraData={selectedId}
            keyExtractor={({ _id }) => _id}
            renderItem={({ item: manager }) => (
              <SelectableUserItem
                hasLargeAvatar
                user={manager}
                selected={selectedId.includes(manager._id)}
                onPress={() => choose(manager._id)}
              />
            )}
            ListEmptyComponent={noResult}
          />
        )}
      </Loaded>
    </PvPageContent>
  );
};
export default AssignToManager;
