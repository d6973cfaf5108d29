import { useState } from 'react';
import { Loaded } from '~/components/Loaded';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvPageContent } from '~/components/PvPageContent';
import { PvWebView } from '~/components/PvWebView';
import { ReservationSummary } from '~/components/ReservationSummary';
import { RowList } from '~/components/RowList';
import { useCondo } from '~/core/buildings';
import { useLoadable } from '~/core/hooks';
import type { ScreenProps } from '~/navigation/types';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { type Cart, circlesService } from './circlesService';
import { CartCard } from './components/CartCard';
import { useCartPayment } from './useCartPayment';
import { useCurrency } from './useCurrency';
import { useTerms } from './useTerms';

interface CartContentProps extends Pick<ScreenProps, 'componentId'> {
  condoId: string;
  cart: Cart;
  /** Reads the cart again. */
  refresh: () => Promise<void>;
}

const CartContent = ({ condoId, cart, refresh, componentId }: CartContentProps) => {
  const currency = useCurrency();
  const [isAccepted, setAccepted] = useState(false);
  const { termsAddress, openTerms, closeTerms } = useTerms(condoId);
  const { isBusy, isOrdered, paymentAddress, pay, ...paymentPage } = useCartPayment({ componentId, condoId, cart });
  // Terms that arrive late don't cover the payment.
  const address = isOrdered ? paymentAddress : termsAddress;
  const { total = 0, productData: lines = [] } = cart;
  return (
    <>
      <RowList
        data={lines}
        keyExtractor={({ reference }) => reference}
        ListEmptyComponent={<PvEmptyData title={t('EMPTY_BASKET_TITLE')} />}
        renderItem={({ item: line }) => (
          <CartCard line={line} condoId={condoId} currency={currency} refresh={refresh} />
        )}
      />
      {lines.length > 0 && (
        <ReservationSummary
          total={Math.round(total * 100)}
          currency={currency}
          showDetails={false}
          showTaxesText={total > 0}
          showCGVSection
          acceptedCGV={isAccepted}
          setAcceptedCGV={setAccepted}
          showCGV={() => void openTerms()}
          buttonText={t(total ? 'CIRCLES__PAY' : 'CIRCLES__STATUS_ORDERS_CONFIRM')}
          disabled={!isAccepted}
          isLoading={isBusy}
          onPress={() => void pay()}
        />
      )}
      <PvWebView
        isVisible={Boolean(address)}
        source={{ uri: address ?? '' }}
        scrollEnabled
        onClose={isOrdered ? paymentPage.leavePayment : closeTerms}
        onNavigationStateChange={({ url }) => paymentPage.followPayment(url)}
      />
    </>
  );
};

/** What the user is about to order. */
const CartScreen = ({ componentId }: Pick<ScreenProps, 'componentId'>) => {
  const condoId = useCondo().id ?? '';
  const cart = useLoadable(() => circlesService.getCart(condoId), [condoId]);
  return (
    <PvPageContent border style={gStyles.utils.mainBackground}>
      <Loaded from={cart} empty={<PvEmptyData title={t('EMPTY_BASKET_TITLE')} />}>
        {(data) => (
          <CartContent key={condoId} componentId={componentId} condoId={condoId} cart={data} refresh={cart.refresh} />
        )}
      </Loaded>
    </PvPageContent>
  );
};
export default CartScreen;
