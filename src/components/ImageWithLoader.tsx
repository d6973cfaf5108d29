import { useState } from 'react';
import { ActivityIndicator, type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { RemoteImage } from '~/platform/image';
import { color, gStyles } from '~/theme';
import { ConnectionReturn } from './ConnectionReturn';
import { PvImage } from './PvImage';

interface ImageWithLoaderProps {
  /** The picture's address. */
  thumb?: string;
  resizeMode?: 'contain' | 'cover';
  style?: StyleProp<ImageStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  errorContainerStyle?: StyleProp<ViewStyle>;
  /** The built-in picture for one that can't be read. */
  placeholder?: string;
  /** As wide as `width`, in the picture's own proportions. */
  responsive?: boolean;
  width?: number;
  'aria-label'?: string;
}

const fadeTime = 250;

/** A picture of the network that fades in. */
export const ImageWithLoader = ({
  thumb,
  resizeMode = 'cover',
  style,
  containerStyle,
  errorContainerStyle = gStyles.utils.flexCenter,
  placeholder = 'noImage',
  responsive,
  width,
  'aria-label': label,
}: ImageWithLoaderProps) => {
  const [ratio, setRatio] = useState<number>();
  const [hasFailed, setFailed] = useState(false);
  if (!thumb || hasFailed) {
    return (
      <View style={errorContainerStyle}>
        <PvImage name={placeholder} />
        {hasFailed && <ConnectionReturn onReturn={() => setFailed(false)} />}
      </View>
    );
  }
  const fail = ({ error }: { error: string }) => {
    console.warn('A picture could not be read', error);
    setFailed(true);
  };
  return (
    <View style={containerStyle}>
      <RemoteImage
        source={{ uri: thumb }}
        contentFit={resizeMode}
        transition={fadeTime}
        onLoad={({ source }) => setRatio(source.width / source.height)}
        onError={fail}
        style={[style, responsive && { width, aspectRatio: ratio ?? 1 }]}
        accessibilityLabel={label}
      />
      {ratio === undefined && (
        <View style={[StyleSheet.absoluteFill, gStyles.utils.flexCenter]}>
          <ActivityIndicator size="small" color={color.customColor.brand} />
        </View>
      )}
    </View>
  );
};
