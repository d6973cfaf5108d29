import { useEffect, useState } from 'react';
import { Loaded } from '~/components/Loaded';
import { LoadFailure } from '~/components/LoadFailure';
import { LoadingWebView } from '~/components/LoadingWebView';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { useCondo } from '~/core/buildings';
import { useLoadable } from '~/core/hooks';
import { dismissModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { PaymentOutcome } from './components/PaymentOutcome';
import { type GymOffer, getPayment, getPaymentConfirmation } from './tcgService';
import { usePaymentConfirmation } from './usePaymentConfirmation';

interface PaymentProps extends Pick<ScreenProps, 'componentId' | 'setNavTitle'> {
  offer: GymOffer;
  refreshUser: () => void;
}

/** The gym's page for payments, which ends at an address that names this application, and then what came of it. */
const PaymentScreen = ({ offer, refreshUser, componentId, setNavTitle }: PaymentProps) => {
  const [condoId] = useState(useCondo().id); // a payment stays in its building
  const payment = useLoadable(async () => {
    const created = await getPayment(condoId, offer);
    if (!created?.url) throw new Error('The gym has no page for this payment');
    return created;
  });
  const { step, startConfirming } = usePaymentConfirmation({
    confirm: () => getPaymentConfirmation(condoId, payment.data?.token),
    onConfirmed: refreshUser,
    close: () => void dismissModal(componentId),
  });
  useEffect(() => setNavTitle(offer.name), [offer.name, setNavTitle]);

  if (step === 'confirming') return <PvSpinner visible />;
  if (step === 'unanswered') return <LoadFailure onRetry={startConfirming} />;
  if (step !== 'paying') return <PaymentOutcome isPaid={step === 'paid'} />;
  return (
    <PvPageContent border>
      <Loaded from={payment}>
        {({ url }) => (
          <LoadingWebView
            source={{ uri: url }}
            onNavigationStateChange={(page) => {
              if (page.url.includes('dovra')) startConfirming();
            }}
          />
        )}
      </Loaded>
    </PvPageContent>
  );
};
export default PaymentScreen;
