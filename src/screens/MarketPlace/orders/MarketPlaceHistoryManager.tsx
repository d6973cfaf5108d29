import { useState } from 'react';
import { type FeedItem, PvFeedList } from '~/components/PvFeedList';
import { PvSearchBar } from '~/components/PvSearchBar';
import { readDate } from '~/core/dates';
import { channel, useRawCollection } from '~/server/meteor';
import type { IndexEntry } from '~/server/pagedPublications';
import { t } from '~/translations';
import { DayHeader } from './components/DayHeader';
import { MarketPlaceHistoryItem } from './components/MarketPlaceHistoryItem';

const dayOf = ({ date }: IndexEntry) => readDate(date as Date);
const isNewDay = (item: FeedItem) => !item.prev || !dayOf(item.prev).isSame(dayOf(item), 'day');

/** The orders of a building that are over, the latest first. */
export const MarketPlaceHistoryManager = ({ condoId }: { condoId: string }) => {
  const [text, setText] = useState('');
  const users = useRawCollection('users');
  const orders = useRawCollection('market-history');
  return (
    <>
      <PvSearchBar placeholder={t('SEARCH')} onChangeText={setText} />
      <PvFeedList
        autoreload
        subscription={channel.marketPlaceHistoryFeed}
        condoId={condoId}
        pageSize={15}
        filterCriteria={text}
        watchCollections={['market-history', 'marketReservations']}
        watchPermissions={['marketPlace.see']}
        watchModule="marketPlace"
        extraData={users}
        noDataText={
          text
            ? { title: t('NO_BREAK_RESULT'), subtitle: t('NO_BREAK_RESULT_SUB') }
            : { title: t('NO_SERVICES'), subtitle: t('NO_SERVICES_SUB') }
        }
        renderItem={({ item }) => {
          const order = orders[item.itemId];
          if (!order) return null;
          return (
            <>
              {isNewDay(item) && <DayHeader day={dayOf(item)} />}
              <MarketPlaceHistoryItem reservation={order} user={users[order.userId]} />
            </>
          );
        }}
      />
    </>
  );
};
