/** Pictures at an address: kept on the device, and no larger in memory than they are drawn. */
export { Image as RemoteImage, type ImageProps as RemoteImageProps } from 'expo-image';
