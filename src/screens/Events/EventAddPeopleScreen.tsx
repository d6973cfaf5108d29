import { useState } from 'react';
import { FlatList } from 'react-native';
import { matchesSearch } from '~/components/matchesSearch';
import { PvCheckboxRow } from '~/components/PvCheckboxRow';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvHeader } from '~/components/PvHeader';
import { PvPageContent } from '~/components/PvPageContent';
import { PvScrollableTabBarView, TabPage } from '~/components/PvScrollableTabBarView';
import { PvSearchBar } from '~/components/PvSearchBar';
import { UsersSelector } from '~/components/UsersSelector';
import { isModuleAvailable } from '~/core/buildings';
import { toggleValue } from '~/core/values';
import { dismissModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { useDoneButton } from '~/shell/useDoneButton';
import { gStyles } from '~/theme';
import { t } from '~/translations';

interface UserGroup {
  _id: string;
  label: string | null;
}

interface EventAddPeopleProps extends Pick<ScreenProps, 'componentId' | 'setButtons'> {
  /** Whose people are listed. */
  condoId: string;
  userGroups?: readonly UserGroup[];
  /** Chosen at first. */
  selectedUsers?: readonly string[];
  selectedUserGroups?: readonly string[];
  /** Those who take part in any case: they can't be chosen. */
  participants?: readonly string[];
  onDone: (userIds: string[], groupIds: string[]) => void;
}

interface GroupChoiceProps {
  groups: readonly UserGroup[];
  chosen: readonly string[];
  onChange: (groupIds: string[]) => void;
}

const GroupChoice = ({ groups, chosen, onChange }: GroupChoiceProps) => {
  const [typed, setTyped] = useState('');
  return (
    <PvPageContent>
      <PvSearchBar placeholder={t('SEARCH')} onChangeText={setTyped} style={gStyles.pv8} />
      <PvHeader title={t('LIST_OF_GROUPS')} />
      <FlatList
        data={groups.filter(({ label }) => matchesSearch(label ?? '', typed.trim()))}
        keyExtractor={({ _id }) => _id}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={gStyles.utils.flexGrow1}
        ListEmptyComponent={<PvEmptyData title={t('NO_BREAK_RESULT')} />}
        renderItem={({ item: { _id, label } }) => (
          <PvCheckboxRow
            label={label ?? ''}
            checked={chosen.includes(_id)}
            onSelect={() => onChange(toggleValue(chosen, _id))}
          />
        )}
      />
    </PvPageContent>
  );
};

/** Chooses who is invited to a private event: people of the building, and groups of them. */
const EventAddPeopleScreen = (props: EventAddPeopleProps) => {
  const { condoId, userGroups = [], selectedUsers = [], participants, componentId, setButtons, onDone } = props;
  const [userIds, setUserIds] = useState([...selectedUsers]);
  const [groupIds, setGroupIds] = useState([...(props.selectedUserGroups ?? [])]);
  const save = () => {
    onDone(userIds, groupIds);
    return dismissModal(componentId);
  };
  useDoneButton(setButtons, save, { value: t('SAVE') });

  return (
    <PvScrollableTabBarView style={gStyles.utils.mainBackground}>
      {isModuleAvailable('userGroups', condoId) && (
        <TabPage tabLabel={t('BY_GROUPS')}>
          <GroupChoice groups={userGroups} chosen={groupIds} onChange={setGroupIds} />
        </TabPage>
      )}
      <TabPage tabLabel={t('BY_PERSON')}>
        <UsersSelector
          condoId={condoId}
          filterCriteria={{ type: 'event' }}
          title={t('LIST_OF_PARTICIPANT')}
          selectedUsersIds={selectedUsers}
          disabledUserIds={participants}
          onSelectedItemsChange={setUserIds}
        />
      </TabPage>
    </PvScrollableTabBarView>
  );
};
export default EventAddPeopleScreen;
