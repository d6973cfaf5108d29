import type { CodeCameraProps } from './types';

/** In a browser, codes are typed. */
export const hasCodeCamera = false;

export const CodeCamera = (_props: CodeCameraProps) => null;
