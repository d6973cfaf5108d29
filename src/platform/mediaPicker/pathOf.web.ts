import type { ImagePickerAsset } from 'expo-image-picker';

/** A browser's address of a file says neither its name nor its kind; what follows "#" doesn't change what it leads to. */
export const pathOf = ({ uri, fileName }: ImagePickerAsset) => `${uri}#/${encodeURIComponent(fileName ?? 'file')}`;
