/*
 * Draws an error page that is announced as an alert, with a button to try again and, if onClose is
 * given, one to go back.
 */
import { StyleSheet } from 'react-native';
import { LiveView } from '~/components/LiveView';
import { PvButton } from '~/components/PvButton';
import { PvText } from '~/components/PvText';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';

interface Props {
  /**
   * Required, unlike onClose, so the page offers at least this one way on.
   */
  onRetry: () => void;
  /** Missing where there is nothing to go back to. */
  onClose?: () => void;
}

/** Stands in for what could not be drawn. */
export const FailureNotice = ({ onRetry, onClose }: Props) => (
  <LiveView role="alert" text={t('UNKNOWN_ERROR')} style={styles.page}>
    <PvText title={t('UNKNOWN_ERROR')} style={[gStyles.text.regular16, gStyles.text.center]} />
    <PvButton title={t('RETRY')} onPress={onRetry} />
    {onClose && <PvButton borderFlat title={t('BACK')} onPress={onClose} />}
  </LiveView>
);

/**
 * Takes up all the space that its parent gives, on a background of its own.
 */
const styles = StyleSheet.create({
  page: {
    flex: 1,
    justifyContent: 'center',
    gap: wx(16),
    padding: wx(24),
    backgroundColor: color.mainBackground,
  },
});
