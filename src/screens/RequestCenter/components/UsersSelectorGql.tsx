import { type ReactElement, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { EmptyState } from '~/components/BottomSelectInput';
import { PvGqlFeedList } from '~/components/PvGqlFeedList';
import { PvSearchBar } from '~/components/PvSearchBar';
import { SelectableUserItem } from '~/components/SelectableUserItem';
import { type UserListItemFragment, useGetUserListQuery } from '~/graphql';
import type { UserListQuery } from '~/graphql/generated/schema';
import { color } from '~/theme';
import { t } from '~/translations';
import { pressUser } from '../peopleChoice';

interface UsersSelectorGqlProps {
  condoId: string;
  /** Which people the server offers. */
  filterCriteria?: Omit<UserListQuery, 'text'>;
  selectedUsers: readonly string[];
  /** They aren't listed. */
  excludeUsers?: readonly string[];
  isMultiple?: boolean;
  ListHeaderComponent?: ReactElement | null;
  onChange: (ids: string[]) => void;
  onFilterTextChange?: (text: string) => void;
  shouldDisplayNoDataTexts?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The people of a building, page by page, to search and to choose from. */
export const UsersSelectorGql = ({
  condoId,
  filterCriteria,
  selectedUsers,
  excludeUsers = [],
  isMultiple,
  ListHeaderComponent,
  onChange,
  onFilterTextChange,
  shouldDisplayNoDataTexts = true,
  style,
}: UsersSelectorGqlProps) => {
  const [text, setText] = useState('');
  const search = (typed: string) => {
    setText(typed.trim());
    onFilterTextChange?.(typed.trim());
  };
  return (
    <View style={[styles.container, style]}>
      <PvSearchBar placeholder={t('SEARCH')} onChangeText={search} />
      <PvGqlFeedList<UserListItemFragment>
        autoreload
        pager={useGetUserListQuery}
        params={{ condoId, excludeBy: {}, pageSize: 10 }}
        searchBy={{ ...filterCriteria, ...(text && { text }) }}
        filter={({ _id }) => !excludeUsers.includes(_id)}
        extraData={selectedUsers}
        ListHeaderComponent={ListHeaderComponent}
        renderNoData={() => (shouldDisplayNoDataTexts ? <EmptyState /> : null)}
        renderItem={({ item: user }) => (
          <SelectableUserItem
            user={user}
            selected={selectedUsers.includes(user._id)}
            isMultiple={isMultiple}
            onPress={() => onChange(pressUser(selectedUsers, user._id, isMultiple))}
            style={styles.row}
          />
        )}
      />
    </View>
  );
};

const styles = StyleSheet.create({ container: { flex: 1 }, row: { backgroundColor: color.background.white } });
