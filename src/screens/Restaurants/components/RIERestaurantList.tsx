import { useState } from 'react';
import { Loaded } from '~/components/Loaded';
import { matchesSearch } from '~/components/matchesSearch';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvHeader } from '~/components/PvHeader';
import { PvSearchBar } from '~/components/PvSearchBar';
import { RowList } from '~/components/RowList';
import { getCondoNow } from '~/core/buildings';
import { useMinute } from '~/core/hooks';
import type { ScreenProps } from '~/navigation/types';
import { useCollection, usePublication } from '~/server/meteor';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import type { Operator } from '../operators';
import { RIERestaurantListItem } from './RIERestaurantListItem';

interface RIERestaurantListProps extends Pick<ScreenProps, 'push'> {
  moduleSubName: Operator;
  condoId: string;
}

/** The operator's restaurants in a building, with their queues as they are now. */
export const RIERestaurantList = ({ moduleSubName, condoId, push }: RIERestaurantListProps) => {
  const publication = usePublication('RIE-get-restaurants', moduleSubName, condoId);
  const restaurants = useCollection('rie', { condoId, typeRIE: moduleSubName });
  const [search, setSearch] = useState('');
  useMinute(); // an open list shows the hours of the new day
  const found = restaurants.filter(({ name }) => matchesSearch(name, search));
  return (
    <Loaded from={publication}>
      <PvSearchBar placeholder={t('SEARCH')} value={search} onChangeText={setSearch} />
      <RowList
        data={found}
        extraData={getCondoNow(condoId).getDay()}
        keyExtractor={({ restaurantId }) => String(restaurantId)}
        ListHeaderComponent={
          found.length > 0 ? (
            <PvHeader title={t(moduleSubName === 'serenest' ? 'RESTAURANT_LIST' : 'SELECT_RESTAURANT')} />
          ) : null
        }
        ListEmptyComponent={<PvEmptyData title={t('NO_BREAK_RESULT')} />}
        style={gStyles.utils.mainBackground}
        renderItem={({ item: restaurant }) => (
          <RIERestaurantListItem
            restaurant={restaurant}
            onPress={() =>
              void push({ screen: 'rie.menu', passProps: { restaurantId: restaurant.restaurantId, moduleSubName } })
            }
          />
        )}
      />
    </Loaded>
  );
};
