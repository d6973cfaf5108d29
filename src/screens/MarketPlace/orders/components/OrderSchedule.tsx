import { View } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { PvHeader } from '~/components/PvHeader';
import { showModal } from '~/navigation/operations';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import type { MarketOrder } from '../../order';
import { Occurrence } from './Occurrence';

/** So many are shown before the user asks for the others. */
const previewed = 2;

/** The first days of a subscription, and the way to the others. */
export const OrderSchedule = ({ reservations }: { reservations: readonly MarketOrder[] }) => {
  const others = reservations.length - previewed;
  return (
    <View>
      <PvHeader title={t('RECURRING_SCHEDULE')} />
      {reservations.slice(0, previewed).map((order) => (
        <Occurrence key={order._id} order={order} />
      ))}
      {others > 0 && (
        <PvButton
          flatError
          title={`${t('KNOW_MORE')} (${others})`}
          onPress={() => showModal({ screen: 'marketPlace.orderRecurringList', passProps: { reservations } })}
          style={gStyles.mh16}
        />
      )}
    </View>
  );
};
