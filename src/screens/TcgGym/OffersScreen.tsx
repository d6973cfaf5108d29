/*
 * Lists what the gym sells, either credits or subscriptions: `offerType` decides the server call,
 * the title and whether the cards show the credit image. Pressing an offer opens the payment as a
 * modal, which also gets `refreshUser`, so the account can be read again from there.
 */
import { useEffect } from 'react';
import { ScrollView } from 'react-native';
import { Loaded } from '~/components/Loaded';
import { PvPageContent } from '~/components/PvPageContent';
import { useCondo } from '~/core/buildings';
import { useLoadable } from '~/core/hooks';
import { showModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { OffersCard } from './components/OffersCard';
import { getCreditOffers, getSubscriptionOffers } from './tcgService';

export type OfferType = 'credit' | 'sub';

interface OffersProps extends Pick<ScreenProps, 'setNavTitle'> {
  offerType: OfferType;
  /** Reads the account again, which a payment has changed. */
  refreshUser: () => void;
}

/** The packs of credits or the subscriptions that the gym sells. */
const OffersScreen = ({ offerType, refreshUser, setNavTitle }: OffersProps) => {
  const { id: condoId } = useCondo();
  const isCredit = offerType === 'credit';
  // Both are functions of the module and stay the same between renders, so `load` can be a
  // dependency below without loading again each time; it changes only with the offer type.
  const load = isCredit ? getCreditOffers : getSubscriptionOffers;
  const offers = useLoadable(() => load(condoId), [condoId, load]);
  // The texts are looked up inside the effect, so the title changes together with the type of
  // offer.
  useEffect(() => setNavTitle(t(isCredit ? 'TCG__BUY_CREDITS' : 'TCG__BUY_SUB')), [isCredit, setNavTitle]);

  return (
    <PvPageContent border>
      <ScrollView contentContainerStyle={gStyles.utils.flexGrow1}>
        <Loaded from={offers}>
          {(list) =>
            list.map((offer) => (
              <OffersCard
                key={offer._id}
                offer={offer}
                showCreditImage={isCredit}
                onPress={() =>
                  void showModal({
                    screen: 'dizEruveroruRar.profile.creditsOffers.payment',
                    passProps: { offer, refreshUser },
                  })
                }
              />
            ))
          }
        </Loaded>
      </ScrollView>
    </PvPageContent>
  );
};
export default OffersScreen;
