import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

interface CoveredProps {
  isCovered: boolean;
  children: ReactNode;
}

/** Keeps what something else lies over out of reach of touch, keyboard and screen readers. */
export const Covered = ({ isCovered, children }: CoveredProps) => (
  <View
    style={styles.content}
    aria-hidden={isCovered}
    importantForAccessibility={isCovered ? 'no-hide-descendants' : 'auto'}
    pointerEvents={isCovered ? 'none' : 'auto'}
  >
    {children}
  </View>
);

interface LayerProps extends CoveredProps {
  /** A modal that leaves the screen below in sight. */
  isSheet: boolean;
}

/** One layer of screens: the phone itself draws sheets, and keeps what they cover out of reach. */
export const Layer = ({ children }: LayerProps) => children;

export const sheetPresentation = 'modal';

const styles = StyleSheet.create({ content: { flex: 1 } });
