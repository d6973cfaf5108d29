import { ElevatedCard } from '~/components/ElevatedCard';
import { wx } from '~/theme';
import { t } from '~/translations';
import { GymVideoGallery } from './GymVideoGallery';

/** A film of a category; the gym gives it no name, only its place. */
export const TCGVideoCard = ({ item, index }: { item: { url: string }; index: number }) => (
  <ElevatedCard>
    <GymVideoGallery
      uri={item.url}
      size={{ width: wx(160), height: wx(80) }}
      aria-label={`${t('VIDEO')} ${index + 1}`}
    />
  </ElevatedCard>
);
