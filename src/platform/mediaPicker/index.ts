import {
  type ImagePickerAsset,
  type ImagePickerOptions,
  type ImagePickerResult,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
  UIImagePickerPreferredAssetRepresentationMode,
  VideoExportPreset,
} from 'expo-image-picker';
import { Platform } from 'react-native';
import { openAlone } from '../modals';
import { pathOf } from './pathOf';
import type { PickedMedia, PickRequest } from './types';

export type { PickedMedia } from './types';

const mediaTypes: Record<PickRequest['mediaType'], ImagePickerOptions['mediaTypes']> = {
  any: ['images', 'videos'],
  photo: ['images'],
  video: ['videos'],
};

const optionsFor = ({ mediaType, multiple }: PickRequest): ImagePickerOptions => ({
  mediaTypes: mediaTypes[mediaType],
  allowsMultipleSelection: multiple,
  videoExportPreset: VideoExportPreset.HighestQuality,
  // iPhones keep photos in a form that few others can show.
  ...(Platform.OS === 'ios' && {
    quality: 0.9,
    preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Compatible,
  }),
});

const describe = (asset: ImagePickerAsset): PickedMedia => ({
  path: pathOf(asset),
  size: asset.fileSize,
  mime: asset.mimeType ?? (asset.type === 'video' ? 'video/mp4' : 'image/jpeg'),
  name: asset.fileName ?? undefined,
});

const read = (result: ImagePickerResult) => {
  if (result.canceled) throw new Error('User cancelled image selection');
  return result.assets.map(describe);
};

/** Gives the one photo or film that the user takes. */
export const openCamera = async (request: PickRequest) => {
  const { granted } = await requestCameraPermissionsAsync();
  if (!granted) throw new Error('User did not grant camera permission.');
  return read(await openAlone(() => launchCameraAsync(optionsFor({ ...request, multiple: false }))));
};

export const openLibrary = async (request: PickRequest) =>
  read(await openAlone(() => launchImageLibraryAsync(optionsFor(request))));
