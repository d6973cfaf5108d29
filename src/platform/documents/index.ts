import { File, Paths } from 'expo-file-system';
import { randomUUID } from '../crypto';

/** Fetches a file into the cache, and shows it in the phone's own viewer. The name may come from anyone: only letters and digits of the extension count. */
export const openDocument = async (address: string, extension: string) => {
  const file = new File(Paths.cache, `${randomUUID()}.${extension.replace(/[^a-z0-9]/gi, '')}`);
  await File.downloadFileAsync(address, file);
  await file.preview();
};
