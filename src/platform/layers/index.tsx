import { StyleSheet, View } from 'react-native';
import { UnderScreens } from '../modals';
import type { CoveredProps, LayerProps } from './types';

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

/** One layer of screens: the phone itself draws sheets, and keeps what they cover out of reach. */
export const Layer = ({ isCovered, children }: LayerProps) => <UnderScreens value={isCovered}>{children}</UnderScreens>;

/** To be called when the screens have changed. While they slide, the phone itself ignores taps. */
export const ignoreSecondTap = () => {};

export const sheetPresentation = 'modal';

const styles = StyleSheet.create({ content: { flex: 1 } });
