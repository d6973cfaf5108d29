import { defer, firstValueFrom, retry } from 'rxjs';
import { Alerts } from '~/components/alerts';
import { getSelectedCondoId } from '~/core/buildings';
import { appConfig } from '~/core/config';
import { increaseProgress, store } from '~/core/state';
import { type Upload, uploadFile } from '~/platform/uploads';
import { Meteor } from '~/server/meteor';
import { t } from '~/translations';
import { fileListIsValid, isVideo, mostFiles } from './attachmentRules';
import { type FileSection, getFolder } from './sections';
import type { AttachmentReference, PickedFile } from './types';

type Fields = Record<string, string | null | undefined>;

const withValues = (fields: Fields) =>
  Object.fromEntries(Object.entries(fields).filter((field): field is [string, string] => Boolean(field[1])));

const lastSegment = ({ uri }: PickedFile) => decodeURIComponent(uri.slice(uri.lastIndexOf('/') + 1));

/** Videos have a server of their own, which reads whose they are from the address. */
const videoUpload = (file: PickedFile, fields: Fields) => ({
  address: `${appConfig().file_server}/videos?${new URLSearchParams(
    withValues({ ...fields, userId: Meteor.userId, condoId: getSelectedCondoId() }),
  )}`,
  part: 'video',
  fileName: `f_${lastSegment(file) || Date.now()}`,
});

const otherUpload = (file: PickedFile) => ({
  address: `${appConfig().api_server}/files/upload`,
  part: 'file',
  fileName: lastSegment(file),
});

type Target = Pick<Upload, 'address' | 'part' | 'fileName'>;

/** Without an answer it is sent again: twice it does no harm, while a post that has lost its photo stays without. */
const sendFile = (file: Upload) => firstValueFrom(defer(() => uploadFile(file)).pipe(retry({ count: 2, delay: 2000 })));

/** Answers the id of the stored file. Someone who signs up has no login yet, and proves with a document who they are. */
const upload = async (section: FileSection, { path, mime }: PickedFile, target: Target, fields: Fields) => {
  const report = (progress: number, inProgress: boolean) =>
    store?.dispatch(increaseProgress(progress, inProgress, mime));
  try {
    const isProof = section === 'UsersJustifFiles';
    if (!Meteor.userId && !isProof) throw new Error('Cannot upload file without logged in!');
    const { status, body } = await sendFile({
      ...target,
      path,
      mime,
      fields: withValues(fields),
      headers: Meteor.userId && Meteor.token ? { Authorization: Meteor.token } : {},
      onProgress: (sent, total) => report(sent / total, true),
    });
    if (status >= 400) throw new Error(body);
    const { fileId }: { fileId: string } = JSON.parse(body);
    return fileId;
  } finally {
    report(1, false);
  }
};

/** Stores one file and answers its id. */
export const uploadSingleFile = async (section: FileSection, file: PickedFile, fields: Fields = {}) => {
  const target = isVideo(file) ? videoUpload(file, fields) : otherUpload(file);
  return upload(section, file, target, { ...fields, folder: getFolder(section) });
};

const uploadForList = async (section: FileSection, file: PickedFile, fields: Fields) => {
  if (!isVideo(file)) return uploadSingleFile(section, file, fields);
  return { fileId: await upload(section, file, videoUpload(file, {}), {}), type: 'video' };
};

interface StoredFile {
  place: string;
  reference: AttachmentReference;
}

/** What was stored for a form whose saving then failed: its next attempt needn't send the files again. */
const storedBefore = new WeakMap<PickedFile, StoredFile>();

const uploadOnce = async (section: FileSection, file: PickedFile, fields: Fields) => {
  const place = JSON.stringify([section, fields, Meteor.userId]);
  const before = storedBefore.get(file);
  if (before?.place === place) return before.reference;
  const reference = await uploadForList(section, file, fields);
  storedBefore.set(file, { place, reference });
  return reference;
};

/**
 * Stores up to five photos and films at once, and answers their references in the order of the files, whichever is there
 * first. The user is told the names of those that failed; the others count.
 */
export const uploadFiles = async (section: FileSection, files?: PickedFile[] | null, fields: Fields = {}) => {
  if (!fileListIsValid(files)) throw new Error('files are not valid to upload');
  if (files && files.length > mostFiles) throw new Error(t('FILE_ERROR_LEN'));
  const failed: string[] = [];
  const stored = await Promise.all(
    (files ?? []).map(async (file) => {
      try {
        return await uploadOnce(section, file, fields);
      } catch (error) {
        console.warn('A file was not uploaded', error);
        failed.push(file.name ?? lastSegment(file));
        return undefined;
      }
    }),
  );
  if (failed.length > 0) Alerts.standard(t('FILE_ERROR'), t('FILES_NOT_UPLOADED', { names: failed.join(', ') }));
  return stored.filter((reference) => reference !== undefined);
};
