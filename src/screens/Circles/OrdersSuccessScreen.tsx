import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { Loaded } from '~/components/Loaded';
import { PvButton } from '~/components/PvButton';
import { PvPageContent } from '~/components/PvPageContent';
import { useCondo } from '~/core/buildings';
import { useAttempt, useLoadable } from '~/core/hooks';
import type { ScreenProps } from '~/navigation/types';
import { KeyboardScrollView } from '~/platform/keyboard';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { circlesService, type OrderStatus } from './circlesService';
import { OrderContent } from './components/OrderContent';
import { goToOrders } from './goToOrders';

interface OrdersSuccessScreenProps extends Pick<ScreenProps, 'setCloseFn'> {
  cartId: string;
  /** What the payment has told, which the order may not say yet. */
  status?: OrderStatus;
}

/** Thanks for an order. All ways out lead to the list of orders. */
const OrdersSuccessScreen = ({ cartId, status, setCloseFn }: OrdersSuccessScreenProps) => {
  const condoId = useCondo().id ?? '';
  const order = useLoadable(() => circlesService.getCartOrderDetails(condoId, cartId), [condoId]);
  const { attempt } = useAttempt();
  const leave = () => void attempt(goToOrders);
  useEffect(() => setCloseFn(leave), []);
  return (
    <PvPageContent border style={gStyles.utils.mainBackground}>
      <Loaded from={order}>
        {(data) => (
          <KeyboardScrollView style={gStyles.utils.flex1}>
            <OrderContent title={t('CIRCLES__THANK_YOU')} order={data} status={status} />
          </KeyboardScrollView>
        )}
      </Loaded>
      <PvButton title={t('CIRCLES__GO_TO_ORDERS')} onPress={leave} style={styles.button} />
    </PvPageContent>
  );
};
export default OrdersSuccessScreen;

const styles = StyleSheet.create({ button: { margin: wx(16) } });
