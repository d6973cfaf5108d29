import { type ComponentRef, useRef } from 'react';
import type { View } from 'react-native';

/** Phones move the focus of their screen readers themselves when a screen opens or closes. */
export const useScreenFocus = (_shown: unknown) => useRef<ComponentRef<typeof View>>(null);

/** Nothing takes it back here. */
export const keepFocus = (_field: { focus(): void } | null) => () => {};

/** Nor do they say what a dialog is called: they read it from its top. */
export const nameDialog = (_dialog: unknown) => {};
