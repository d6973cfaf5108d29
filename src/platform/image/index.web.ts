import { Image, type ImageProps } from 'expo-image';
import { createElement } from 'react';

export type { ImageProps as RemoteImageProps } from 'expo-image';

/** Screen readers read out the address of a picture that has no text, not even an empty one. */
export const RemoteImage = (props: ImageProps) =>
  createElement(Image, { ...props, accessibilityLabel: props.accessibilityLabel ?? '' });
