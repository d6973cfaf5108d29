import { StyleSheet } from 'react-native';
import { color, fontSize, wx } from '~/theme';
import { PvText } from '../PvText';

/** What is wrong with a field whose control has no place of its own for it. */
export const FieldError = ({ error }: { error?: string }) =>
  error ? <PvText title={error} role="alert" style={styles.error} /> : null;

const styles = StyleSheet.create({
  error: { paddingHorizontal: wx(16), fontSize: fontSize.FONT_SIZE_SMALLER, color: color.status.red },
});
