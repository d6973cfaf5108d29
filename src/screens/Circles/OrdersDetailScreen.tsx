import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Loaded } from '~/components/Loaded';
import { PvButton } from '~/components/PvButton';
import { PvPageContent } from '~/components/PvPageContent';
import { PvWebView } from '~/components/PvWebView';
import { useCondo } from '~/core/buildings';
import { useLoadable } from '~/core/hooks';
import { popScreen } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { KeyboardScrollView } from '~/platform/keyboard';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { canPay } from './circlesRules';
import { circlesService } from './circlesService';
import { OrderContent } from './components/OrderContent';

interface OrdersDetailScreenProps extends Pick<ScreenProps, 'componentId'> {
  cartId: string;
}

/** An order, which can still be paid here. */
const OrdersDetailScreen = ({ cartId, componentId }: OrdersDetailScreenProps) => {
  const condoId = useCondo().id ?? '';
  const order = useLoadable(() => circlesService.getCartOrderDetails(condoId, cartId), [condoId]);
  const [isPaying, setPaying] = useState(false);
  /** The list, which the user comes back to, reads its orders again. */
  const leave = () => {
    setPaying(false);
    void popScreen(componentId);
  };
  return (
    <PvPageContent border iphoneXMargin style={gStyles.utils.mainBackground}>
      <Loaded from={order}>
        {(data) => (
          <>
            <KeyboardScrollView style={gStyles.utils.flex1}>
              <OrderContent title={`${t('CIRCLES__ORDERS_NUMBER')}${data.externalId ?? ''}`} order={data} />
              {canPay(data) && (
                <PvButton title={t('CIRCLES__PAY_ORDER')} onPress={() => setPaying(true)} style={styles.button} />
              )}
            </KeyboardScrollView>
            <PvWebView isVisible={isPaying} source={{ uri: data.paymentUrl ?? '' }} scrollEnabled onClose={leave} />
          </>
        )}
      </Loaded>
    </PvPageContent>
  );
};
export default OrdersDetailScreen;

const styles = StyleSheet.create({ button: { margin: wx(16) } });
