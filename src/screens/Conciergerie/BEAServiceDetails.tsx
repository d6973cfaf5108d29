import { showToast } from '~/components/alerts';
import { PvPageContent } from '~/components/PvPageContent';
import { useCondo } from '~/core/buildings';
import { useAttempt } from '~/core/hooks';
import { popToRoot } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { isRefusal } from '~/server/failures';
import { ConciergeLoaded } from './components/ConciergeLoaded';
import { OrderForm } from './components/OrderForm';
import { createRequest, getConciergeErrorText, type Slot } from './conciergeRules';
import { type BEAServicePrice, conciergeService } from './conciergeService';
import { notAuth } from './notAuth';
import { useConciergeLoad } from './useConciergeLoad';
import { useOrdering } from './useOrdering';

interface BEAServiceDetailsProps extends Pick<ScreenProps, 'componentId'> {
  serviceId: string;
  categoryId: string | null;
  /** The product's id. */
  servicePriceId: string;
  /** Shows the user's orders. */
  goToUpcoming?: () => void;
}

/** A product of the concierge, to be ordered. */
const BEAServiceDetails = ({ serviceId, categoryId, servicePriceId, ...props }: BEAServiceDetailsProps) => {
  const { componentId, goToUpcoming } = props;
  const condoId = useCondo().id ?? '';
  const { isBusy, attempt } = useAttempt();
  const placeOrder = useOrdering(condoId);
  const details = useConciergeLoad(
    () => conciergeService.getServiceDetails(condoId, serviceId, categoryId, servicePriceId),
    [condoId, servicePriceId],
  );
  // What has been chosen stays when the times can't be renewed.
  const form = { ...details, hasFailed: details.hasFailed && !details.data };

  const order = async (product: BEAServicePrice, quantity: string, slot?: Slot) => {
    try {
      await placeOrder(createRequest(product, quantity, slot));
    } catch (error) {
      showToast({ type: 'error', text: getConciergeErrorText(error) });
      // What was taken meanwhile is no longer offered. Else it may be the user's own order that took it.
      if (isRefusal(error)) void details.refresh();
      return false;
    }
    goToUpcoming?.();
    await popToRoot(componentId);
    return true;
  };
  return (
    <PvPageContent border iphoneXMargin>
      <ConciergeLoaded from={form}>
        {(product) => (
          <OrderForm
            product={product}
            isOrdering={isBusy}
            onOrder={(quantity, slot) => void attempt(() => order(product, quantity, slot))}
          />
        )}
      </ConciergeLoaded>
    </PvPageContent>
  );
};
export default notAuth(BEAServiceDetails);
