import { Asset } from 'expo-asset';
import { fontFiles } from './fontFiles';

export type { FontName } from './fontFiles';

/** The browser fetches a face when a text first uses it, and draws the text meanwhile. */
export const loadFonts = async () => {
  const faces = Object.entries(fontFiles).map(
    ([name, file]) =>
      `@font-face { font-family: "${name}"; src: url("${Asset.fromModule(file).uri}"); font-display: swap; }`,
  );
  const style = document.createElement('style');
  style.textContent = faces.join('\n');
  document.head.append(style);
};
