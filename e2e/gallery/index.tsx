// biome-ignore lint/style/noRestrictedImports: as in the application's entry, parts of the page then load on demand
import 'expo';
import { AppRegistry } from 'react-native';
import { loadFonts } from '~/platform/fonts';
import { Gallery } from './Gallery';

loadFonts();
AppRegistry.registerComponent('gallery', () => Gallery);
// In a browser the root is an element, which the phones' types don't know.
const root: unknown = document.getElementById('root');
AppRegistry.runApplication('gallery', { rootTag: root as never, initialProps: {} });
