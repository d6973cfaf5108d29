import { PvImage, type PvImageProps } from '~/components/PvImage';

interface GymPictureProps extends Pick<PvImageProps, 'style'> {
  /** The gym doesn't have one for everything. */
  address?: string;
}

export const GymPicture = ({ address, style }: GymPictureProps) => (
  <PvImage name={address ?? 'gym_placeholder'} isRawUrl={Boolean(address)} resizeMode="cover" style={style} />
);
