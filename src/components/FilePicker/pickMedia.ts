import { openCamera, openLibrary, type PickedMedia } from '~/platform/mediaPicker';
import type { PickedFile } from '~/server/attachments';
import { t } from '~/translations';
import { Alerts } from '../alerts';

export interface MediaRequest {
  multiple: boolean;
  mediaType: 'any' | 'photo' | 'video';
}

/** In bytes. */
const sizeLimit = 20_000_000;

const complete = (media: PickedMedia): PickedFile => ({ ...media, fileSize: media.size, uri: media.path });

const isSmallEnough = ({ size = sizeLimit }: PickedMedia) => size < sizeLimit;

/** Failures are told by a translation key, made from the phone's own words. */
const toKey = (error: unknown) => {
  const message = error instanceof Error ? error.message : '';
  // In a browser any file can be chosen.
  if (message.startsWith('Unsupported file type')) return 'FILE_UPLOAD_ERROR_TEMP';
  return message.replace(/[. ]/g, '_').toUpperCase() || 'USER_CANCELED';
};

const pick = async (source: 'camera' | 'library', { multiple, mediaType }: MediaRequest) => {
  const media = await (source === 'camera' ? openCamera({ mediaType }) : openLibrary({ mediaType, multiple }));
  const files = media.filter(isSmallEnough).map(complete);
  if (source === 'library' && multiple) {
    if (files.length < media.length) Alerts.alert(500, t('FILE_ERROR'), t('FILE_ERROR_SIZE'));
    return files;
  }
  if (!files[0]) throw new Error('FILE_ERROR_SIZE');
  return files[0];
};

/** One file, or a list from the library when several may be chosen. */
export const pickMedia = async (source: 'camera' | 'library', request: MediaRequest) => {
  try {
    return await pick(source, request);
  } catch (error) {
    throw new Error(toKey(error));
  }
};
