import { Asset } from 'expo-asset';
import type { FontName } from '../fonts';
import { fontFiles } from '../fonts/fontFiles';

export const readFont = async (name: FontName) => {
  const response = await fetch(Asset.fromModule(fontFiles[name]).uri);
  const reader = new FileReader();
  reader.readAsDataURL(await response.blob());
  await new Promise((resolve) => reader.addEventListener('loadend', resolve));
  return `${reader.result}`;
};
