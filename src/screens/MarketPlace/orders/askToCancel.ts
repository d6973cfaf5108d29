import type { ScreenProps } from '~/navigation/types';
import { t } from '~/translations';
import type { MarketOrder } from '../order';

/** Opens the screen that cancels an order, or the whole subscription to which it belongs. */
export const askToCancel = (push: ScreenProps['push'], reservation: MarketOrder, cancelAll: boolean) =>
  push({
    screen: 'marketPlace.orderCancel',
    title: t(cancelAll ? 'CANCEL_THE_SUBSCRIPTION' : 'CANCEL_ORDER'),
    passProps: { reservation, cancelAll },
  });
