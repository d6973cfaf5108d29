import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DovraActionSheet } from '~/components/DovraActionSheet';
import { PvButton } from '~/components/PvButton';
import { PvImage } from '~/components/PvImage';
import { PvPageContent } from '~/components/PvPageContent';
import { PvWarning } from '~/components/PvWarning';
import { PvSatisfactionButton } from '~/components/Satisfaction';
import { isModuleAvailable, useCondo, usePermission, useUser } from '~/core/buildings';
import { useLoadable } from '~/core/hooks';
import { KeyboardScrollView } from '~/platform/keyboard';
import type { StoredFeedback } from '~/server/feedbackService';
import { useCollection } from '~/server/meteor';
import { createAndOpenIncident } from '~/shell/incidentFlow';
import { usePictureButtons } from '~/shell/usePictureButtons';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { getStatus, type MarketOrder } from '../order';
import { getVariantTitle } from '../service';
import { askToCancel } from './askToCancel';
import { OrderInfo } from './components/OrderInfo';
import { cvcLength, OrderPayment } from './components/OrderPayment';
import { OrderPerson } from './components/OrderPerson';
import { OrderRequest } from './components/OrderRequest';
import { OrderSchedule } from './components/OrderSchedule';
import type { MarketOrderDetailsProps } from './MarketOrderDetails';
import { addOrderToCalendar } from './orderCalendar';
import { getRecurringReservation, updateViewMPReservationComplete } from './ordersService';
import { getOwnTotal } from './orderTexts';
import { canBeCanceled, getNoticeText, isOnTime } from './orderTimes';
import { useOrderedService } from './useOrderedService';
import { useOrderPayment } from './useOrderPayment';

interface OwnOrderProps extends Omit<MarketOrderDetailsProps, 'orderId'> {
  order: MarketOrder;
}

/** What somebody has ordered, and what they can still do about it. */
export const OwnOrder = ({ order, feedback, onRate, goToUpcoming, push, setButtons }: OwnOrderProps) => {
  const { _id: orderId, condoId, archivedAt, archivedBy, need_confirm_cvc: needsCvc } = order;
  const { _id: userId, role } = useUser();
  const { currency } = useCondo(condoId);
  const canWriteToManager = usePermission('messenger.writeToManager', condoId);
  const services = useCollection('marketServices', { condoId });
  const service = useOrderedService(order.serviceId);
  const schedule = useLoadable(() => getRecurringReservation(orderId), [orderId]).data?.recurringReservations;
  const { isBusy, changePaymentMethod, confirmCvc } = useOrderPayment(order, goToUpcoming);
  const [cvc, setCvc] = useState('');
  const [ownRating, setOwnRating] = useState<StoredFeedback>();
  const cancelSheet = useRef<{ showSelector(): void }>(null);

  const isUnseen = Boolean(archivedAt) && !order.archivedSeen;
  useEffect(() => {
    if (isUnseen) updateViewMPReservationComplete(orderId);
  }, [isUnseen, orderId]);

  const status = getStatus(order);
  const onTime = isOnTime(order);
  usePictureButtons(setButtons, [
    order.use_time_slot === true &&
      status === 'UPCOMING' &&
      onTime && {
        value: 'addCalendar',
        'aria-label': t('RESERVATION__ADD_TO_CALENDAR'),
        onPress: () => addOrderToCalendar(order),
      },
  ]);

  const isManager = role === 'manager';
  const notice = !isManager && status === 'UPCOMING' && getNoticeText(service);
  const cancel = (cancelAll: boolean) => askToCancel(push, order, cancelAll);
  return (
    <PvPageContent border iphoneXMargin style={gStyles.utils.mainBackgroundFlex}>
      <KeyboardScrollView>
        <OrderInfo
          order={order}
          title={getVariantTitle(services, order.serviceId) || order.title}
          total={getOwnTotal(order, currency)}
          status={status}
          mark={status === 'UPCOMING' && <PvImage name={onTime ? 'pending3x' : 'alert'} size={wx(24)} />}
        />
        {archivedBy && archivedBy !== userId && (
          <OrderPerson heading={t('MARKETPLACE__PROVIDED_BY')} userId={archivedBy} />
        )}
        {order.use_recurring_service && schedule && <OrderSchedule reservations={schedule} />}
        <OrderRequest order={order} />
        <OrderPayment order={order} cvc={cvc} onChangeCvc={setCvc} onChangeCard={changePaymentMethod} isBusy={isBusy} />
        {status === 'COMPLETE' && (
          <PvSatisfactionButton
            data={{
              name: order.title,
              provided: archivedAt,
              requested: order.createdAt,
              moduleName: 'marketPlace',
              containerId: orderId,
              feedback: ownRating ?? feedback,
            }}
            onChange={(rating) => {
              setOwnRating(rating);
              onRate?.(rating);
            }}
          />
        )}
        {notice && <PvWarning text={notice} />}
        <View style={styles.buttons}>
          {canBeCanceled(order, service, isManager) && (
            <PvButton
              borderFlat
              isDestructive
              title={t('CANCEL_ORDER')}
              onPress={() => (order.use_recurring_service ? cancelSheet.current?.showSelector() : cancel(false))}
            />
          )}
          {canWriteToManager && isModuleAvailable('messengerGestionnaire', condoId) && (
            <PvButton
              borderFlat={needsCvc}
              title={t('MESSAGE_MANAGER')}
              onPress={() => createAndOpenIncident(condoId)}
            />
          )}
          {needsCvc && (
            <PvButton
              useDisabledStyle
              title={t('CONFIRM_PAYMENT')}
              disabled={cvc.length !== cvcLength || isBusy}
              isLoading={isBusy}
              onPress={() => confirmCvc(cvc)}
            />
          )}
        </View>
      </KeyboardScrollView>
      <DovraActionSheet
        ref={cancelSheet}
        title={t('CANCEL_ORDER_TITLE')}
        actions={[
          { label: t('CANCEL_THIS_ORDER'), action: () => cancel(false) },
          { label: t('CANCEL_SUBSCRIPTION'), action: () => cancel(true) },
        ]}
      />
    </PvPageContent>
  );
};

const styles = StyleSheet.create({ buttons: { gap: wx(8), padding: wx(16) } });
