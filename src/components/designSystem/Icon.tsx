import { memo } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { icons } from '~/assets/icons';
import { type ColorToken, type SizeToken, size, themeColor } from '~/theme/design';
import { BuiltInPicture } from '../PvImage/BuiltInPicture';

export type IconName = keyof typeof icons;

export interface IconProps {
  name?: IconName;
  iconSize?: SizeToken | number;
  color?: ColorToken | (string & {});
  opacity?: number;
  style?: StyleProp<ViewStyle>;
}

/** A decoration: whoever can be pressed around it bears the label. Without a known name it only keeps its place. */
export const Icon = memo(function Icon({ name, iconSize = 'icon-m', color = 'text', opacity = 0.9, style }: IconProps) {
  const side = size(iconSize);
  const picture = name && icons[name]; // names may come from a server
  return (
    <View aria-hidden style={[{ width: side, height: side, opacity }, style]}>
      {picture && <BuiltInPicture picture={picture} tint={themeColor(color)} />}
    </View>
  );
});
