import { PvImage } from '~/components/PvImage';
import { useUser } from '~/core/buildings';
import { t } from '~/translations';

interface RatingStarProps {
  isRated: boolean;
  size: number;
}

/** Tells occupants whether they have rated an order. */
export const RatingStar = ({ isRated, size }: RatingStarProps) => {
  const { role } = useUser();
  if (role !== 'occupant') return null;
  return <PvImage name={isRated ? 'starFull' : 'starGray'} size={size} aria-label={isRated ? t('RATED') : undefined} />;
};
