/*
 * Gives PvButton the accent colour of the steps, filled or, with borderFlat, as an outline with
 * coloured text. The styles stand after the spread props, so a style that a caller passes is
 * replaced.
 */
import { StyleSheet } from 'react-native';
import { PvButton, type PvButtonProps } from '~/components/PvButton';
import { wx } from '~/theme';
import { accentColor } from './SaltoStep';

/** In the maker's colour. */
export const StepButton = ({ borderFlat, ...button }: PvButtonProps) => (
  <PvButton
    {...button}
    borderFlat={borderFlat}
    style={[styles.button, borderFlat ? styles.outlined : styles.filled]}
    textStyle={borderFlat && styles.outlinedText}
  />
);

const styles = StyleSheet.create({
  button: { minWidth: wx(200), paddingHorizontal: wx(24), borderColor: accentColor },
  filled: { backgroundColor: accentColor },
  outlined: { borderWidth: 1 },
  outlinedText: { color: accentColor },
});
