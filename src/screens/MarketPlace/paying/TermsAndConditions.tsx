import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { showToast } from '~/components/alerts';
import { Loaded } from '~/components/Loaded';
import { PvButton } from '~/components/PvButton';
import { PvErrorBox } from '~/components/PvErrorBox';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { PvText } from '~/components/PvText';
import { getSelectedCondoId, useCondo } from '~/core/buildings';
import { useAttempt } from '~/core/hooks';
import { dismissModal, pushScreen, showModal } from '~/navigation/operations';
import { getScreen } from '~/navigation/registry';
import type { ScreenProps } from '~/navigation/types';
import { useOneFromCollection, usePublication } from '~/server/meteor';
import type { CollectionDocument } from '~/server/meteor/documents';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { CheckoutProps, ReceiptProps, TellPayment } from '../checkout';
import { createCheckout } from './checkOut';
import { endPurchase } from './creditPurchases';

declare module '~/server/meteor/documents' {
  interface Collections {
    /** The building's own terms of sale. */
    termsOfServices: CollectionDocument & { value?: string };
  }
}

const showReceipt = (passProps: ReceiptProps, dissmissWithGestures = true) =>
  showModal({ screen: 'marketPlace.bookSummary', dissmissWithGestures, passProps: { ...passProps, dismissAll: true } });

/** A screen that is loaded opens at once: nobody leaves in between. */
const load = (screen: string) =>
  getScreen(screen)
    ?.load()
    .catch(() => undefined);

/** Has the terms of sale accepted, and the purchase paid, or booked where nothing is paid here. */
const TermsAndConditions = ({ componentId, ...purchase }: CheckoutProps & Pick<ScreenProps, 'componentId'>) => {
  const { isBook, forModal } = purchase;
  const basketId = 'basketId' in purchase ? purchase.basketId : undefined;
  const reservationId = 'reservationId' in purchase ? purchase.reservationId : undefined;
  const { id: condoId } = useCondo();
  const terms = usePublication('get-terms-of-services', condoId);
  const text = useOneFromCollection('termsOfServices')?.value;
  const { isBusy, attempt } = useAttempt();
  const [checkOut] = useState(createCheckout);
  const [error, setError] = useState<string>();
  /** Other screens take it from here. */
  const isHandedOver = useRef(false);
  const isGone = useRef(false);
  const hasEnded = useRef(false);

  // Loaded by now, they follow at once.
  useEffect(() => void Promise.all([load('marketPlace.bookSummary'), load('digitalWallet.payzenWrapper')]), []);

  /** Whoever waits for a booking's checkout hears of its end once, whichever screen it ended on. */
  const end = (paymentToken?: string) => {
    if (hasEnded.current) return;
    hasEnded.current = true;
    purchase.goToUpcoming?.(paymentToken);
  };
  useEffect(
    () => () => {
      isGone.current = true;
      if (reservationId && !isHandedOver.current) end('token');
    },
    [],
  );

  const receipt: ReceiptProps = {
    basketId,
    reservationId,
    isBook,
    summaryCustom: 'summaryCustom' in purchase ? purchase.summaryCustom : undefined,
    goToUpcoming: () => end(),
  };

  const openPayment = async (paymentToken: string) => {
    const getTransactionId: TellPayment = (transactionId, _, billingAddress) => {
      if (!transactionId) return; // after a refusal the page takes another card
      if ('isCredit' in purchase) endPurchase(condoId ?? '');
      void showReceipt({ ...receipt, transactionId, billingAddress }, false);
    };
    const passProps = { basketId, reservationId, paymentToken, getTransactionId, onClose: end };
    // It opens beneath the checkout: so nothing else comes into view, however long it loads.
    await pushScreen({ screen: 'digitalWallet.payzenWrapper', forModal, passProps });
    await dismissModal(componentId);
  };

  const validateTerms = () =>
    attempt(async () => {
      setError(undefined);
      const step = await checkOut(condoId ?? '', purchase);
      if (step !== 'done' && 'error' in step) {
        setError(step.error);
        return false;
      }
      if (step !== 'done') await load('digitalWallet.payzenWrapper');
      if (isGone.current) {
        // What was bought is told all the same; its receipt can only be shown in the building where it was.
        if (step !== 'done') return false;
        if (getSelectedCondoId() === condoId) {
          await showReceipt({ ...receipt, isLate: true, goToUpcoming: undefined });
        } else showToast({ type: 'success', text: t(isBook ? 'THANK_BOOKING' : 'THANK_PURCHASE') });
        return false;
      }
      isHandedOver.current = true;
      if (step !== 'done') {
        await openPayment(step.paymentToken);
        return true;
      }
      // A closing receipt takes one modal with it: this one, if there may be lines left to pay in the basket beneath.
      const staysBeneath = Boolean(basketId) && isBook;
      if (!staysBeneath) await dismissModal(componentId);
      await showReceipt(receipt);
      return !staysBeneath;
    });

  return (
    <PvPageContent border>
      <Loaded from={terms}>
        <PvErrorBox text={error && t(error.toUpperCase())} />
        <ScrollView contentContainerStyle={gStyles.p16}>
          <PvText
            role="heading"
            title={t('TERMS_AND_CONDITIONS_OF_SERVICE')}
            style={[gStyles.text.bold16, gStyles.mb16]}
          />
          <PvText title={text} style={gStyles.text.regular14} />
        </ScrollView>
        <View style={styles.foot}>
          <PvButton
            title={t('READ_AND_AGREE2')}
            disabled={isBusy}
            useDisabledStyle
            onPress={validateTerms}
            testID="accept-terms-button"
          />
        </View>
        <PvSpinner visible={isBusy} />
      </Loaded>
    </PvPageContent>
  );
};
export default TermsAndConditions;

const styles = StyleSheet.create({
  foot: { ...gStyles.border.top, padding: wx(16) },
});
