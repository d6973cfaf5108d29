import { StyleSheet, View } from 'react-native';
import { pictures } from '~/assets/pictures';
import { PvImage } from '~/components/PvImage';
import { color, gStyles, wx } from '~/theme';

interface CardPictureProps {
  /** Complete, or the name of a built-in picture. */
  address?: string;
}

/** What a service or a product looks like, at the start of its row. */
export const CardPicture = ({ address }: CardPictureProps) => {
  const isIcon = !address || Object.hasOwn(pictures, address);
  return (
    <View style={styles.frame}>
      {isIcon ? (
        <PvImage name={address || 'noImage'} size={address ? wx(40) : wx(24)} />
      ) : (
        <PvImage name={address} isRawUrl resizeMode="cover" size={side} />
      )}
    </View>
  );
};

const side = wx(98);

const styles = StyleSheet.create({
  frame: {
    ...gStyles.utils.flexCenter,
    width: side,
    height: side,
    borderRadius: 10,
    overflow: 'hidden',
    backgroundColor: color.lightGray,
  },
});
