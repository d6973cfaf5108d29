import { useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { Alerts } from '~/components/alerts';
import { LoadingWebView } from '~/components/LoadingWebView';
import { PvErrorBox } from '~/components/PvErrorBox';
import { PvPageContent } from '~/components/PvPageContent';
import { isFromSite } from '~/components/PvWebView/browserRules';
import { useCondo } from '~/core/buildings';
import { useBriefError } from '~/core/hooks';
import type { ScreenProps } from '~/navigation/types';
import type { WebViewMessageEvent } from '~/platform/webView';
import type { PaymentPageProps, UserTransaction } from '~/screens/MarketPlace';
import { useCollection, usePublication } from '~/server/meteor';
import { closeScreen } from '~/shell/screenType';
import { color } from '~/theme';
import { t } from '~/translations';
import { findNewPayment, readPaymentMessage } from './paymentResult';
import { getPaymentUrl, paymentViewScript } from './webApplication';

/** In milliseconds: how long the page's own error is shown. */
const errorTime = 5000;

type Payment = Pick<UserTransaction, '_id' | 'billingDetails'>;

/** Calls back with the payment that the server records from now on, if the page doesn't tell it first. */
const useRecordedPayment = (
  condoId: string,
  { basketId, reservationId }: Pick<PaymentPageProps, 'basketId' | 'reservationId'>,
  onPaid: (payment: Payment) => void,
) => {
  const isWatched = Boolean(basketId || reservationId);
  const { isLoading } = usePublication(isWatched && 'getUserTransactions', condoId);
  const records = useCollection('userTransactions', { condoId, ...(basketId ? { basketId } : { reservationId }) });
  const known = useRef<string[]>(undefined);
  useEffect(() => {
    if (!isWatched || isLoading) return;
    known.current ??= records.map(({ _id }) => _id);
    const payment = findNewPayment(records, known.current);
    if (payment) onPaid(payment);
  }, [isLoading, records]);
};

/** The page of the web application on which a card is charged. */
const PaymentWrapperNew = ({
  basketId,
  reservationId,
  paymentToken,
  getTransactionId,
  onClose,
  componentId,
  isModal,
  setCloseFn,
}: PaymentPageProps & Pick<ScreenProps, 'componentId' | 'isModal' | 'setCloseFn'>) => {
  const condo = useCondo();
  // The token is good for the building in which the purchase began.
  const [{ condoId, address }] = useState(() => {
    const condoId = condo.id ?? '';
    return { condoId, address: getPaymentUrl({ condoId, paymentToken, currency: condo.currency }) };
  });
  const [error, tellError] = useBriefError();
  const isPaid = useRef(false);
  const close = () => closeScreen(isModal ? 'modal' : 'screen', componentId);

  const succeed = async ({ _id, billingDetails }: Payment) => {
    if (isPaid.current) return;
    isPaid.current = true;
    await close();
    getTransactionId(_id, 'AUTHORISED', billingDetails ?? null);
  };
  useRecordedPayment(condoId, { basketId, reservationId }, succeed);

  const receive = ({ nativeEvent }: WebViewMessageEvent) => {
    // A bank's page, to which it may lead, isn't heard.
    const message = isFromSite(nativeEvent.url, address) ? readPaymentMessage(nativeEvent.data) : undefined;
    if (message?.name === 'success') void succeed(message.data);
    if (message?.name !== 'error') return;
    tellError(message.data, errorTime);
    getTransactionId(null, null, null, message.data);
  };

  useEffect(() => {
    if (!reservationId) return;
    setCloseFn(() => {
      const [title, question] = [t('RESERVATION_PAYMENT_POP_UP_TITLE'), t('RESERVATION_PAYMENT_POP_UP_MESSAGE')];
      Alerts.confirmLeaving(title, question, t('CANCEL'), close, t('PROCEED'));
    });
    return () => {
      if (!isPaid.current) onClose?.(paymentToken);
    };
  }, []);

  return (
    <PvPageContent border style={styles.page}>
      <PvErrorBox text={error} />
      <LoadingWebView
        source={{ uri: address }}
        mixedContentMode="never"
        automaticallyAdjustContentInsets
        injectedJavaScript={paymentViewScript}
        onMessage={receive}
      />
    </PvPageContent>
  );
};
export default PaymentWrapperNew;

const styles = StyleSheet.create({ page: { backgroundColor: color.mainBackground } });
