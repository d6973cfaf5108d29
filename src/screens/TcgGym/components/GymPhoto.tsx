import { useWindowDimensions } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { wx } from '~/theme';

/** A picture over the whole width of the page. */
export const GymPhoto = ({ address }: { address?: string }) => {
  const { width } = useWindowDimensions();
  return (
    <PvImage
      name={address ?? 'gym_placeholder'}
      isRawUrl={Boolean(address)}
      resizeMode="cover"
      style={{ width, height: wx(260) }}
    />
  );
};
