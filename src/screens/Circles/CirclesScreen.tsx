import { useEffect, useRef } from 'react';
import { PvScrollableTabBarView, useAskedPage } from '~/components/PvScrollableTabBarView';
import { useCondo } from '~/core/buildings';
import { useLoadable } from '~/core/hooks';
import { showModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { usePictureButtons } from '~/shell/usePictureButtons';
import { t } from '~/translations';
import { circlesService } from './circlesService';
import { OrdersTab } from './components/OrdersTab';
import { ServicesTab } from './components/ServicesTab';

interface CirclesScreenProps extends Pick<ScreenProps, 'componentId' | 'setButtons'> {
  /** Opens the orders, and again whenever it changes. */
  ordersAskedAt?: number;
}

/** A list that stays as it was when the provider answers with an empty one. */
const useLastingList = <Entry,>(load: () => Promise<Entry[]>, options?: Parameters<typeof useLoadable>[2]) => {
  const former = useRef<Entry[]>([]);
  return useLoadable(
    async () => {
      const list = await load();
      if (list.length > 0) former.current = list;
      return former.current;
    },
    [],
    options,
  );
};

const ordersPage = 1;

const Tabs = ({ condoId, componentId, setButtons, ordersAskedAt }: CirclesScreenProps & { condoId: string }) => {
  const catalogue = useLastingList(() => circlesService.getServices(condoId, 'Product'));
  const requests = useLastingList(() => circlesService.getServices(condoId, 'Custom_Service'));
  // What is paid or ordered over this screen changes them.
  const orders = useLastingList(() => circlesService.getCartOrders(condoId), { componentId, refreshOnFocus: true });
  const [askedPage, askForPage] = useAskedPage();
  useEffect(() => {
    if (ordersAskedAt) askForPage(ordersPage);
  }, [ordersAskedAt]);
  usePictureButtons(setButtons, [
    { value: 'basket', 'aria-label': t('CIRCLES__CART'), onPress: () => showModal({ screen: 'circles.cart' }) },
  ]);
  return (
    <PvScrollableTabBarView setPage={askedPage} testIds={['circles-services-tab', 'circles-orders-tab']}>
      <ServicesTab tabLabel={t('CIRCLES_PRODUCTS_&_SERVICES')} catalogue={catalogue} requests={requests} />
      {/* Opened anew: a former search could hide what has just been ordered. */}
      <OrdersTab key={ordersAskedAt} tabLabel={t('CIRCLES__ORDERS')} orders={orders} />
    </PvScrollableTabBarView>
  );
};

/** The concierge's catalogue, and what the user has ordered there. */
const CirclesScreen = (props: CirclesScreenProps) => {
  const condoId = useCondo().id ?? '';
  return <Tabs key={condoId} condoId={condoId} {...props} />;
};
export default CirclesScreen;
