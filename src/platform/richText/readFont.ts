import { Asset } from 'expo-asset';
import { File } from 'expo-file-system';
import type { FontName } from '../fonts';
import { fontFiles } from '../fonts/fontFiles';

/** A face of the interface as a data address, for pages that can't load files. */
export const readFont = async (name: FontName) => {
  const { localUri, uri } = await Asset.fromModule(fontFiles[name]).downloadAsync();
  return `data:font/ttf;base64,${await new File(localUri ?? uri).base64()}`;
};
