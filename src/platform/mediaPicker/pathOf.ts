import type { ImagePickerAsset } from 'expo-image-picker';

export const pathOf = ({ uri }: ImagePickerAsset) => uri;
