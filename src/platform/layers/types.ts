import type { ReactNode } from 'react';

export interface CoveredProps {
  isCovered: boolean;
  children: ReactNode;
}

export interface LayerProps extends CoveredProps {
  /** A modal that leaves the screen below in sight. */
  isSheet: boolean;
}
