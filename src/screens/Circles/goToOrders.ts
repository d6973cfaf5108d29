import { dismissAllModals, navigateToTab, popToRoot } from '~/navigation/operations';

/** Where every order ends: on the list of orders, whatever was open over it. */
export const goToOrders = async () => {
  await dismissAllModals();
  await popToRoot();
  await navigateToTab({ screen: 'circles.index', passProps: { ordersAskedAt: Date.now() } });
  return true;
};
