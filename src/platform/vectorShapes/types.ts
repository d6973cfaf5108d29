import type { ReactNode } from 'react';

export interface PressableShapeProps {
  /** Shapes of a vector drawing. */
  children: ReactNode;
  transform?: string;
  onPress: () => void;
  'aria-label'?: string;
  'aria-selected'?: boolean;
}
