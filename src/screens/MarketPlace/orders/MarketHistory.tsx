import { useMemo, useState } from 'react';
import { Loaded } from '~/components/Loaded';
import { PvSearchBar } from '~/components/PvSearchBar';
import { PvSatisfactionModal } from '~/components/Satisfaction';
import { readDate } from '~/core/dates';
import { useLoadable } from '~/core/hooks';
import { getUserName } from '~/core/people';
import { pushScreen } from '~/navigation/operations';
import { useIsOnTop } from '~/navigation/useIsOnTop';
import { getFeedback, ModalInfos, type StoredFeedback } from '~/server/feedbackService';
import { channel, useCollection, usePublication, useRawCollection } from '~/server/meteor';
import { t } from '~/translations';
import type { MarketOrder } from '../order';
import { getVariantTitle } from '../service';
import { OwnOrderList } from './components/OwnOrderList';
import { PastOrder } from './components/PastOrder';
import type { OwnOrdersProps } from './MarketUpcoming';
import { getLocation } from './orderTexts';
import { getHistoryRows } from './ownOrders';

type Ratings = Partial<Record<string, StoredFeedback>>;

/** The user's ratings by order. */
const loadRatings = async (condoId: string): Promise<Ratings> => {
  const ratings = await getFeedback(condoId, 'marketPlace');
  if (typeof ratings === 'string') throw new Error(ratings);
  return Object.fromEntries(ratings.map((rating) => [rating.containerId, rating]));
};

interface PastOrdersProps {
  condoId: string;
  /** Nothing until they are known. */
  ratings?: Ratings;
  onRate: (rating: StoredFeedback) => void;
}

const PastOrders = ({ condoId, ratings, onRate }: PastOrdersProps) => {
  const [text, setText] = useState('');
  const [now] = useState(() => readDate());
  const [isAsked, setAsked] = useState(false);
  const isOnTop = useIsOnTop();
  const publication = usePublication(channel.marketPlaceReservationsDetails, condoId);
  const orders = useCollection('marketReservations', { condoId });
  const services = useCollection('marketServices', { condoId });
  const users = useRawCollection('users');
  const nameManager = ({ archivedBy = '' }: MarketOrder) => getUserName(users[archivedBy]);

  const over = useMemo(
    () =>
      orders
        .filter(({ archivedAt }) => archivedAt)
        .sort((one, other) => Number(other.archivedAt) - Number(one.archivedAt)),
    [orders],
  );
  const rows = useMemo(
    () => getHistoryRows(over, { text, now, describe: (order) => [nameManager(order), getLocation(order)] }),
    [over, text, now, users],
  );
  const shown = useMemo(() => [services, users, ratings], [services, users, ratings]);
  const newest = ratings && !publication.isLoading && over[0];
  const unrated = newest && ModalInfos([{ data: [{ ...newest, feedback: ratings[newest._id] }] }]);
  const open = ({ _id: orderId }: MarketOrder) => {
    const rating = ratings?.[orderId];
    const feedback = rating && rating.rating > 0 ? rating : undefined;
    return pushScreen({ screen: 'marketPlace.orderDetails', passProps: { orderId, feedback, onRate } });
  };
  return (
    <>
      <PvSearchBar bottomBorder placeholder={t('SEARCH')} onChangeText={setText} />
      <Loaded from={publication}>
        <OwnOrderList
          rows={rows}
          extraData={shown}
          renderOrder={(order) => (
            <PastOrder
              order={order}
              title={getVariantTitle(services, order.serviceId) || order.title}
              manager={users[order.archivedBy ?? '']}
              managerName={nameManager(order)}
              rating={ratings?.[order._id]?.rating}
              onPress={() => open(order)}
            />
          )}
          isSearching={Boolean(text)}
          emptyText={{ title: t('NO_SERVICES_HISTORY'), subtitle: t('NO_SERVICES_HISTORY_SUB') }}
        />
      </Loaded>
      {unrated && (
        <PvSatisfactionModal
          visible={isOnTop && !isAsked}
          data={{
            name: unrated.title,
            provided: unrated.archivedAt,
            requested: unrated.createdAt,
            moduleName: 'marketPlace',
            containerId: unrated._id,
          }}
          onClose={(rating) => {
            setAsked(true);
            if (rating) onRate([rating].flat()[0] as StoredFeedback);
          }}
        />
      )}
    </>
  );
};

/** What somebody had ordered, and how they liked it. */
export const MarketHistory = ({ condoId, shouldLoadData }: OwnOrdersProps) => {
  const { data: ratings, mutate } = useLoadable(() => loadRatings(condoId), [condoId]);
  return (
    shouldLoadData && (
      <PastOrders condoId={condoId} ratings={ratings} onRate={(rating) => mutate({ [rating.containerId]: rating })} />
    )
  );
};
