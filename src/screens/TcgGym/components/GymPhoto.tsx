import { useWindowDimensions } from 'react-native';
import { wx } from '~/theme';
import { GymPicture } from './GymPicture';

/** A picture over the whole width of the page. */
export const GymPhoto = ({ address }: { address?: string }) => {
  const { width } = useWindowDimensions();
  return <GymPicture address={address} style={{ width, height: wx(260) }} />;
};
