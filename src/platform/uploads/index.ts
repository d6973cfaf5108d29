import { Directory, File, Paths, UploadType } from 'expo-file-system';
import { randomUUID } from '../crypto';
import type { Upload, UploadAnswer } from './types';

export type { Upload, UploadAnswer } from './types';

const send = async (file: File, { address, headers, fields, part, mime, onProgress }: Upload): Promise<UploadAnswer> =>
  file.upload(address, {
    uploadType: UploadType.MULTIPART,
    headers,
    parameters: fields,
    fieldName: part,
    mimeType: mime,
    onProgress: ({ bytesSent, totalBytes }) => onProgress(bytesSent, totalBytes),
  });

/** Sends a file as part of a form, from where it lies: it is never held in memory. Any answer of the server completes. */
export const uploadFile = async (upload: Upload) => {
  const file = new File(upload.path);
  if (file.name === upload.fileName) return send(file, upload);
  // The phone tells the server the name that the file has.
  const folder = new Directory(Paths.cache, randomUUID());
  folder.create();
  try {
    const renamed = new File(folder, upload.fileName);
    await file.copy(renamed);
    return await send(renamed, upload);
  } finally {
    folder.delete();
  }
};
