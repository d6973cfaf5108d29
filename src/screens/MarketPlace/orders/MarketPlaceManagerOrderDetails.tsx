import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { DovraActionSheet } from '~/components/DovraActionSheet';
import { IconLine } from '~/components/IconLine';
import { Loaded } from '~/components/Loaded';
import { PaymentLines } from '~/components/PaymentLines';
import { Pv404NotFound } from '~/components/Pv404NotFound';
import { PvButton } from '~/components/PvButton';
import { PvPageContent } from '~/components/PvPageContent';
import { useCondo } from '~/core/buildings';
import { readDate } from '~/core/dates';
import { useAttempt, useLoadable } from '~/core/hooks';
import { getUserName } from '~/core/people';
import { capitalize, withLabel } from '~/core/texts';
import { popScreen } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { tellFailure } from '~/server/errorText';
import { findConversation } from '~/server/messengerService';
import { channel, usePublication, useRawCollection } from '~/server/meteor';
import { createSender } from '~/server/sendOnce';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { MarketOrderSeries } from '../order';
import type { UserTransaction } from '../transaction';
import { askToCancel } from './askToCancel';
import { OrderInfo } from './components/OrderInfo';
import { OrderPerson } from './components/OrderPerson';
import { OrderRequest } from './components/OrderRequest';
import { OrderSchedule } from './components/OrderSchedule';
import { getManagerPaymentLines } from './orderPayment';
import { archiveMarketReservation, explainFailure, getRecurringReservation, loadServedOrder } from './ordersService';
import { getManagerStatus, getTotal, getTranslatedTitle } from './orderTexts';
import { getStart, hasStarted } from './orderTimes';

interface ManagerOrderDetailsProps extends Pick<ScreenProps, 'componentId' | 'push'> {
  orderId: string;
  /** Opened from the orders that are over. */
  isHistory?: boolean;
}

interface OrderToServeProps extends Omit<ManagerOrderDetailsProps, 'orderId'> {
  order: MarketOrderSeries;
  transaction: UserTransaction | null;
  /** Loads the order again: it may have changed. */
  onFailure: () => void;
}

const OrderToServe = ({ order, transaction, isHistory, onFailure, componentId, push }: OrderToServeProps) => {
  const { _id: orderId, condoId, userId, archivedBy, use_recurring_service: isRecurring } = order;
  const { currency } = useCondo(condoId);
  const people = useRawCollection('users');
  const { isBusy, attempt } = useAttempt();
  const [sendOnce] = useState(createSender);
  const completionSheet = useRef<{ showSelector(): void }>(null);
  const cancelSheet = useRef<{ showSelector(): void }>(null);

  const status = getManagerStatus(order);
  const isOver = status === 'UPCOMING' && order.use_time_slot && getStart(order).isBefore(readDate(), 'day');
  const isOpen = !isHistory && !order.archivedAt;

  const onOrderComplete = () =>
    attempt(
      async () => {
        await sendOnce({
          send: () => archiveMarketReservation(orderId, condoId),
          look: async () => ((await getRecurringReservation(orderId))?.archivedAt ? [orderId] : []),
          known: () => [],
        });
        return popScreen(componentId);
      },
      async (failure) => {
        tellFailure(await explainFailure(orderId, failure));
        onFailure();
      },
    );
  const onMessageOccupant = () =>
    attempt(async () => {
      await push({ screen: 'messenger.conversation', passProps: await findConversation([userId], condoId, true) });
    }, tellFailure);
  const cancel = (cancelAll: boolean) => askToCancel(push, order, cancelAll);
  const cancelActions = isRecurring
    ? [
        { label: capitalize(t('CANCEL_THIS_ORDER')), action: () => cancel(false) },
        { label: capitalize(t('CANCEL_SUBSCRIPTION')), action: () => cancel(true) },
      ]
    : [
        { label: capitalize(t('YES')), action: () => cancel(false) },
        { label: capitalize(t('NO')), action: () => undefined },
      ];
  return (
    <>
      <ScrollView>
        <OrderInfo
          order={order}
          title={getTranslatedTitle(order)}
          total={getTotal(order, currency)}
          status={isOver ? undefined : status}
        >
          {archivedBy && archivedBy !== userId && (
            <IconLine
              icon="tabbarManager"
              text={withLabel(t('MARKETPLACE__HISTORY_HEADER_ARCHIVED_BY'), getUserName(people[archivedBy]))}
            />
          )}
        </OrderInfo>
        {userId && <OrderPerson heading={t('MARKETPLACE__BOOKED_BY')} userId={userId} />}
        <PaymentLines lines={getManagerPaymentLines(order, transaction, currency)} />
        {isRecurring && order.recurringReservations && <OrderSchedule reservations={order.recurringReservations} />}
        <OrderRequest order={order} />
        <View style={styles.buttons}>
          {isOpen && (
            <PvButton
              useDisabledStyle
              title={t('ORDER_COMPLETED')}
              disabled={isBusy}
              isLoading={isBusy}
              onPress={() => completionSheet.current?.showSelector()}
            />
          )}
          <PvButton borderFlat title={t('MESSAGE_OCCUPANT')} disabled={isBusy} onPress={onMessageOccupant} />
          {isOpen && !hasStarted(order) && (
            <PvButton
              flat
              isDestructive
              title={t('DELETE_ORDER')}
              disabled={isBusy}
              onPress={() => cancelSheet.current?.showSelector()}
            />
          )}
        </View>
      </ScrollView>
      <DovraActionSheet
        ref={completionSheet}
        title={t('HAVE_YOU_COMPLETED_SERVICE')}
        actions={[
          { label: t('COMPLETED'), action: onOrderComplete },
          { label: t('NOT_COMPLETED'), action: () => undefined },
        ]}
      />
      <DovraActionSheet ref={cancelSheet} title={t('DO_YOU_WANT_TO_DELETE')} actions={cancelActions} />
    </>
  );
};

/** An order for those who serve it, as it stood when the screen opened. */
const MarketPlaceManagerOrderDetails = ({ orderId, ...props }: ManagerOrderDetailsProps) => {
  usePublication(channel.marketPlaceReservationDetails, orderId); // brings who is concerned
  const load = useLoadable(() => loadServedOrder(orderId), [orderId]);
  return (
    <PvPageContent border iphoneXMargin style={gStyles.utils.mainBackgroundFlex}>
      <Loaded from={load} empty={<Pv404NotFound />}>
        {(loaded) => <OrderToServe {...props} {...loaded} onFailure={load.refresh} />}
      </Loaded>
    </PvPageContent>
  );
};
export default MarketPlaceManagerOrderDetails;

const styles = StyleSheet.create({ buttons: { gap: wx(8), padding: wx(16) } });
