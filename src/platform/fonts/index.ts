import { loadAsync } from 'expo-font';
import { fontFiles } from './fontFiles';

export type { FontName } from './fontFiles';

/** Wait for it before the first screen: a text drawn earlier would keep the phone's own font. */
export const loadFonts = () => loadAsync(fontFiles);
