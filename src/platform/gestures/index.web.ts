// From the kit's main file the root would bring every gesture, and the animation kit, to the first page.
import type { GestureHandlerRootView } from 'react-native-gesture-handler';
// @ts-expect-error The kit keeps the types of its inner files elsewhere.
import Root from 'react-native-gesture-handler/lib/module/components/GestureHandlerRootView';

export const GestureRoot: typeof GestureHandlerRootView = Root;
