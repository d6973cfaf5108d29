/*
 * Shows the special request of an order, then its attachments if there are any, and last the
 * reason for a cancellation. A missing or empty request is shown as "-", so its heading never
 * stands over a blank.
 */
import { StyleSheet, View } from 'react-native';
import { PvHeader } from '~/components/PvHeader';
import { PvText } from '~/components/PvText';
import { PvViewAttachmentCarousel } from '~/components/PvViewAttachmentCarousel';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { MarketOrder } from '../../order';

/** What the occupant has asked for beside the service, and why an order was cancelled. */
export const OrderRequest = ({ order }: { order: MarketOrder }) => {
  const { preference, extras, attachments, cancelation_reason: reason } = order;
  // Either sign is enough: the order's own flag, or a payment status of `CANCELED`. A reason on an
  // order that has neither stays hidden, and a cancelled order without a reason gets no heading
  // for it.
  const isCancelled = order.canceled || order.payment_status === 'CANCELED';
  return (
    <View>
      {preference ? <PvHeader title={t('PREFERENCES')} /> : null}
      {extras ? <PvHeader title={t('EXTRAS')} /> : null}
      <PvHeader title={t('SPECIAL_REQUEST_TITLE')} />
      <PvText title={order.special_request || '-'} style={styles.text} />
      {attachments?.length ? (
        <PvViewAttachmentCarousel section="BasketFiles" margin={16} attachments={attachments} />
      ) : null}
      {isCancelled && reason ? (
        <>
          <PvHeader title={t('RESA__REASON_FOR_CANCELLATION')} />
          <PvText title={reason} style={styles.text} />
        </>
      ) : null}
    </View>
  );
};

const styles = StyleSheet.create({
  text: { ...gStyles.text.regular14, paddingHorizontal: wx(16), paddingBottom: wx(8) },
});
