import { PvArrowContainer } from '~/components/PvArrowContainer';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { gStyles, wx } from '~/theme';
import type { GymOffer } from '../tcgService';

interface OffersCardProps {
  offer: GymOffer;
  showCreditImage: boolean;
  onPress: () => void;
}

export const OffersCard = ({ offer, showCreditImage, onPress }: OffersCardProps) => {
  const { name, totalPrice, currency = '' } = offer;
  const price = totalPrice === undefined ? '' : `${totalPrice} ${currency}`.trim();
  return (
    <PvArrowContainer paddingVertical={12} paddingHorizontal={16} onPress={onPress}>
      {showCreditImage && <PvImage name="companyCredits" size={wx(24)} style={gStyles.mr8} />}
      <PvText title={[price, name].filter(Boolean).join(' - ')} style={gStyles.text.regular16} />
    </PvArrowContainer>
  );
};
