import { useState } from 'react';
import { Keyboard, StyleSheet } from 'react-native';
import { PvErrorBox } from '~/components/PvErrorBox';
import { PvManagerInput } from '~/components/PvManagerInput';
import { PvPageContent } from '~/components/PvPageContent';
import { PvText } from '~/components/PvText';
import { PvWarning } from '~/components/PvWarning';
import { useAttempt, useIsOpen } from '~/core/hooks';
import { popToRoot } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { KeyboardScrollView } from '~/platform/keyboard';
import { getDoubtText, getErrorText } from '~/server/errorText';
import { createSender } from '~/server/sendOnce';
import { useDoneButton } from '~/shell/useDoneButton';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { getStatus, type MarketOrder } from '../order';
import { cancelOrder, explainFailure, getRecurringReservation } from './ordersService';
import { getCancelBeforeDate, getStart } from './orderTimes';
import { useOrderedService } from './useOrderedService';

interface MarketOrderRecurringCancelProps extends Pick<ScreenProps, 'setButtons'> {
  reservation: MarketOrder;
  /** The whole subscription, not this order alone. */
  cancelAll: boolean;
}

/** Asks why an order is cancelled, and cancels it. */
const MarketOrderRecurringCancel = ({ reservation, cancelAll, setButtons }: MarketOrderRecurringCancelProps) => {
  const { _id: orderId } = reservation;
  const service = useOrderedService(reservation.serviceId);
  const [comment, setComment] = useState('');
  const [error, setError] = useState('');
  const { isBusy: waiting, attempt } = useAttempt();
  const isOpen = useIsOpen();
  const [sendOnce] = useState(createSender);

  const submit = () => {
    Keyboard.dismiss();
    return attempt(async () => {
      setError('');
      try {
        await sendOnce({
          send: () => cancelOrder(orderId, comment, cancelAll),
          look: async () => {
            const order = await getRecurringReservation(orderId);
            return order && getStatus(order) === 'CANCELLED' ? [orderId] : [];
          },
          known: () => [],
        });
        if (isOpen.current) await popToRoot();
        return true;
      } catch (failure) {
        const explained = await explainFailure(orderId, failure);
        const reason = (failure instanceof Error && failure.message) || t('ERROR_OCCURED');
        const text = `${t('ERROR_OCCUPANT_ACTION')} [${reason}]`;
        setError(explained === failure ? getDoubtText(failure, text) : getErrorText(explained));
        return false;
      }
    });
  };
  useDoneButton(setButtons, submit, { value: t('CONFIRM'), disabled: !comment.trim() || waiting });

  return (
    <PvPageContent border iphoneXMargin style={gStyles.utils.mainBackgroundFlex}>
      <PvErrorBox text={error} />
      <KeyboardScrollView>
        {getStart(reservation).isBefore(getCancelBeforeDate(service)) && (
          <PvWarning text={t('CANCEL_ORDER_WARNING_LONG')} />
        )}
        <PvText title={t('CANCEL_ORDER_WARNING')} style={styles.question} />
        <PvManagerInput
          multiline
          requiredLongLabel
          label={t('CANCEL_REASON')}
          placeholder={t('TYPE_HERE')}
          value={comment}
          onChangeText={setComment}
          isEditable={!waiting}
          textStyle={styles.reason}
          containerStyle={gStyles.mh16}
        />
      </KeyboardScrollView>
    </PvPageContent>
  );
};
export default MarketOrderRecurringCancel;

const styles = StyleSheet.create({
  question: { ...gStyles.text.regular14, padding: wx(16) },
  reason: { minHeight: wx(96), textAlignVertical: 'top' },
});
