import type { ReactElement } from 'react';
import { View } from 'react-native';
import type { PvEmptyDataProps } from '~/components/PvEmptyData';
import { PvFeedList } from '~/components/PvFeedList';
import { PvFilterLine } from '~/components/PvFilterLine';
import { useCondo } from '~/core/buildings';
import { cleanSearchText } from '~/core/texts';
import { gStyles } from '~/theme';
import { t } from '~/translations';

interface OccupantListProps {
  /** Those who belong to the building, or those who wait to be let in. */
  isActive: boolean;
  /** Another list beside it shares its search. */
  isShown: boolean;
  searchText: string;
  onSearch: (text: string) => void;
  /** An empty text for all roles. */
  roleId: string;
  onFilter: () => void;
  noDataText: PvEmptyDataProps;
  noDataButton?: PvEmptyDataProps;
  renderOccupant: (userId: string) => ReactElement;
}

/** The occupants of the selected building, or of all, the newest first. */
export const OccupantList = ({
  isActive,
  isShown,
  searchText,
  onSearch,
  roleId,
  onFilter,
  noDataText,
  noDataButton,
  renderOccupant,
}: OccupantListProps) => {
  const { id: condoId } = useCondo();
  return (
    <View style={gStyles.utils.mainBackgroundFlex}>
      <PvFilterLine
        // While it isn't in view, the field takes over what is typed in that of the other list.
        key={isShown ? 'shown' : `hidden ${searchText}`}
        bottomBorder
        placeholder={t('SEARCH')}
        value={searchText}
        onChangeText={onSearch}
        icons={[
          {
            name: 'filter',
            'aria-label': t('SELECT_ROLE'),
            badge: roleId,
            badgeColor: 'primary',
            onPress: onFilter,
          },
        ]}
      />
      <PvFeedList
        subscription="manager-user-list"
        condoId={condoId ?? 'all'}
        pageSize={10}
        autoreload
        filterCriteria={{
          activeList: isActive,
          searchText: cleanSearchText(searchText) || undefined,
          userType: 'occupant',
          sortField: 'createdAt',
          sortDirection: -1,
          roleId,
        }}
        renderItem={({ item }) => renderOccupant(item.itemId)}
        noDataText={searchText || roleId ? { title: t('NO_BREAK_RESULT') } : noDataText}
        noDataButton={noDataButton}
      />
    </View>
  );
};
