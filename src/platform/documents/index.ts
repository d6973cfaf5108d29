import { File, Paths } from 'expo-file-system';
import { randomUUID } from '../crypto';
import { nameFile } from './nameFile';

/** Fetches a file into the cache, and shows it in the phone's own viewer. */
export const openDocument = async (address: string, extension: string) => {
  const file = new File(Paths.cache, nameFile(randomUUID(), extension));
  await File.downloadFileAsync(address, file);
  await file.preview();
};
