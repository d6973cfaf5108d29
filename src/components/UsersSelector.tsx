import { useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { toggleValue } from '~/core/values';
import { useRawCollection } from '~/server/meteor';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { PvFeedList } from './PvFeedList';
import { PvHeader } from './PvHeader';
import { PvPageContent } from './PvPageContent';
import { PvSearchBar } from './PvSearchBar';
import type { PeoplePickerProps } from './peoplePicker';
import { SelectableUserItem } from './SelectableUserItem';

interface UsersSelectorProps extends Pick<PeoplePickerProps, 'condoId'> {
  filterCriteria?: object;
  /** Chosen at first. */
  selectedUsersIds?: readonly string[];
  /** They can't be chosen, nor taken out of the choice. */
  disabledUserIds?: readonly string[];
  onSelectedItemsChange: (ids: string[]) => void;
  itemStyle?: StyleProp<ViewStyle>;
  title?: string;
  hideTitle?: boolean;
}

/** The people of a building, to search and to choose from. */
export const UsersSelector = ({
  condoId,
  filterCriteria,
  selectedUsersIds = [],
  disabledUserIds = [],
  onSelectedItemsChange,
  itemStyle,
  title = t('RESERVATION__LIST_PARTICIPANTS'),
  hideTitle,
}: UsersSelectorProps) => {
  const users = useRawCollection('users');
  const [search, setSearch] = useState({});
  const [chosen, setChosen] = useState(selectedUsersIds);
  const toggle = (id: string) => {
    const ids = toggleValue(chosen, id);
    setChosen(ids);
    onSelectedItemsChange(ids);
  };
  return (
    <PvPageContent>
      <PvSearchBar
        placeholder={t('SEARCH')}
        onChangeText={(text) => setSearch({ name: text.trim() || undefined })}
        style={gStyles.pv8}
      />
      {!hideTitle && Object.keys(users).length > 0 && <PvHeader title={title} />}
      <PvFeedList
        subscription="condo-users"
        condoId={condoId ?? 'all'}
        pageSize={5}
        filterCriteria={{ ...filterCriteria, ...search }}
        autoreload
        noFilterResultsText={t('NO_BREAK_RESULT')}
        extraData={[users, chosen]}
        renderItem={({ item: { itemId } }) => {
          const user = users[itemId];
          if (!user) return null;
          return (
            <SelectableUserItem
              user={user}
              selected={chosen.includes(itemId)}
              disabled={disabledUserIds.includes(itemId)}
              onPress={() => toggle(itemId)}
              style={itemStyle}
            />
          );
        }}
      />
    </PvPageContent>
  );
};
