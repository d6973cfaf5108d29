import { useUser } from '~/core/buildings';
import { showModal } from '~/navigation/operations';
import type { NavigationObject } from '~/navigation/types';
import { collection, useOneFromCollection } from '~/server/meteor';
import { usePictureButtons } from '~/shell/usePictureButtons';
import { t } from '~/translations';

interface BasketButton {
  condoId?: string | null;
  goToUpcoming?: () => void;
  isHidden?: boolean;
}

export const openBasket = (goToUpcoming?: () => void) =>
  showModal({ screen: 'marketPlace.basket', passProps: { goToUpcoming } });

/** Puts the basket into the top bar, with how many lines wait in it. The screen follows the basket's publication. */
export const useBasketButton = (
  setButtons: NavigationObject['setButtons'],
  { condoId, goToUpcoming, isHidden = false }: BasketButton,
) => {
  const { _id: userId } = useUser();
  const basket = useOneFromCollection(collection.marketBasket, { condoId, userId, status: 'in_progress' });
  const count = basket?.services?.filter(({ validatedAt }) => !validatedAt).length;
  usePictureButtons(setButtons, [
    !isHidden && {
      value: 'cart',
      badges: count || undefined,
      'aria-label': t('BASKET'),
      onPress: () => openBasket(goToUpcoming),
    },
  ]);
};
