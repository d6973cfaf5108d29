import { type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { Picture } from '~/assets/pictures';
import { type CondoPalette, defaultColor, useCondoColors } from '~/core/buildings';
import { getTextColor } from '~/core/colors';
import { appConfig } from '~/core/config';
import type { RemoteImageProps } from '~/platform/image';
import { color as colors, IS_IOS, wx } from '~/theme';
import { BuiltInPicture } from './BuiltInPicture';
import { findPicture } from './findPicture';
import { RemotePicture } from './RemotePicture';

export interface PvImageProps extends Pick<RemoteImageProps, 'onLoad' | 'onLoadEnd' | 'onError' | 'testID'> {
  /** A built-in picture, a path on the mobile server, or a complete address. */
  name?: string;
  /** The name is an address, even if a built-in picture has it too. */
  isUrl?: boolean;
  /** The address is complete. */
  isRawUrl?: boolean;
  /** The family whose picture stands for a name that isn't known. */
  category?: 'tabBarNav';
  /** The side of the square, in points. */
  size?: number;
  /** Draws the whole picture in this colour; "primary" is the building's, or dark if that is a pale one. */
  color?: string;
  style?: StyleProp<ImageStyle | ViewStyle>;
  resizeMode?: 'contain' | 'cover' | 'stretch';
  /** Keeps the picture's own colours instead of the building's. */
  offline?: boolean;
  customColor?: CondoPalette;
  /** What the picture says; without it, screen readers pass over the picture. */
  'aria-label'?: string;
}

/** Icons that are drawn in the building's colour unless another is asked for. */
const primaryNames = ['radioOn', 'addMore', 'polls', 'user'];

const getPrimaryTint = (palette: CondoPalette | undefined) => palette && getTextColor(palette.primary);

const getNameTint = (name: string | undefined, palette: CondoPalette | undefined) => {
  if (name === 'mailThird') return defaultColor.third;
  return name && primaryNames.includes(name) ? getPrimaryTint(palette) : undefined;
};

/** Icons are dark, illustrations in the building's colour, unless they have a colour of their own. */
const getOwnColor = (picture: Picture, palette = defaultColor) => {
  if (typeof picture === 'string' || picture.look === 'drawing') return colors.text.primary;
  return ('color' in picture && picture.color) || palette.primary;
};

export const PvImage = ({
  name,
  isUrl,
  isRawUrl,
  category,
  size,
  color,
  style,
  resizeMode = 'contain',
  offline,
  customColor,
  testID,
  'aria-label': label,
  ...events
}: PvImageProps) => {
  const condoColors = useCondoColors();
  const palette = offline ? undefined : (customColor ?? condoColors);
  const found = findPicture({ name, isUrl, isRawUrl, category }, appConfig());
  if (!found) return null;

  const { tintColor, ...box } = (StyleSheet.flatten(style) ?? {}) as ImageStyle;
  const tint = color === 'primary' ? getPrimaryTint(palette) : color;
  const styleTint = tintColor as string | undefined;
  const square = size === undefined ? undefined : { width: size, height: size };
  const spoken = {
    'aria-label': label,
    'aria-hidden': !label,
    role: label ? ('img' as const) : undefined,
    accessible: IS_IOS && Boolean(label), // else VoiceOver passes over it; TalkBack would take it out of its row
  };

  if ('address' in found) {
    return (
      <RemotePicture
        source={{ uri: found.address }}
        contentFit={resizeMode === 'stretch' ? 'fill' : resizeMode}
        tintColor={tint || styleTint}
        style={[box, square]}
        testID={testID}
        {...spoken}
        {...events}
      />
    );
  }
  const { picture, isPlaceholder } = found;
  return (
    <View
      style={[isPlaceholder ? styles.placeholder : styles.icon, box as ViewStyle, square]}
      testID={testID}
      {...spoken}
    >
      <BuiltInPicture
        picture={picture}
        resizeMode={resizeMode}
        tint={tint || getNameTint(name, palette) || styleTint || getOwnColor(picture, palette)}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  icon: { width: wx(24), height: wx(24) },
  placeholder: { width: 16, height: 16 },
});
