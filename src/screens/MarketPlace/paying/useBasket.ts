import { useCondo, usePermission, useUser } from '~/core/buildings';
import { useAttempt } from '~/core/hooks';
import { tellFailure } from '~/server/errorText';
import { collection, useCollection, useOneFromCollection, usePublication } from '~/server/meteor';
import { deleteBasketItem } from '../basketService';

/** The user's open basket in the selected building, with what the building offers. */
export const useBasket = () => {
  const condo = useCondo();
  const condoId = condo.id ?? '';
  const { _id: userId, role } = useUser();
  const publication = usePublication('market_place_basket', condoId);
  return {
    condo,
    condoId,
    publication,
    basket: useOneFromCollection(collection.marketBasket, { condoId, userId, status: 'in_progress' }),
    services: useCollection('marketServices', { condoId }),
    isManager: role === 'manager',
    rights: {
      canUseCompanyCredits: usePermission('companies.canUseCredit'),
      canUsePersoCredits: usePermission('trombi.canUseCredit'),
      canUseCompanyTab: usePermission('companies.canUseTab'),
    },
  };
};

interface DeletedLine {
  marketReservationsId: string;
  serviceId: string;
  title: string;
  /** The kind of its service. */
  type?: string;
}

/** Takes lines out of the basket, one at a time. */
export const useLineDeletion = (condoId: string) => {
  const { isBusy, attempt } = useAttempt();
  const deleteLine = (
    { marketReservationsId, serviceId, title, type }: DeletedLine,
    onDeleted?: () => Promise<boolean>,
  ) =>
    attempt(async () => {
      const isDeleted = await deleteBasketItem(marketReservationsId, condoId, serviceId, title, type);
      return isDeleted && (await onDeleted?.());
    }, tellFailure);
  return { isDeleting: isBusy, deleteLine };
};
