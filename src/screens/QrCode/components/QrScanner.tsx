/*
 * Lays the controls of the scanner over the camera's reader. A scanned code and a typed one go to
 * the same handler, and the owner holds the mode, the error and the busy state. The reader hands
 * its children a problem when there is one, and the layout then falls back to typing. The mode is
 * chosen at the bottom, outside the part that scrolls.
 */
import { StyleSheet, View } from 'react-native';
import { CodeReader } from '~/components/CodeReader';
import { PvImageTouchable } from '~/components/PvImageTouchable';
import { PvSpinner } from '~/components/PvSpinner';
import { PvText } from '~/components/PvText';
import { KeyboardScrollView } from '~/platform/keyboard';
import { color, gStyles, ifIphoneX, wx } from '~/theme';
import { t } from '~/translations';
import { CodeField } from './CodeField';
import { type EntryMode, EntryModes } from './EntryModes';

interface QrScannerProps {
  entryMode: EntryMode;
  setEntryMode: (mode: EntryMode) => void;
  /** What went wrong, in the user's words. */
  error?: string;
  /**
   * Called whenever the typed text changes, and not by the camera.
   */
  clearError: () => void;
  /** A code is being looked up. */
  isBusy: boolean;
  /**
   * Gets whatever the camera read, which may be a whole link, as well as the short text from the
   * field.
   */
  handleSubmit: (text: string) => void;
  onClose: () => void;
}

/** The camera's picture with a window in which to hold a code, or a field for the text under it. */
export const QrScanner = ({ entryMode, setEntryMode, error, clearError, isBusy, ...actions }: QrScannerProps) => {
  const { handleSubmit, onClose } = actions;
  // The mode alone doesn't decide what is shown. With SCAN chosen and a problem reported, the
  // title and the field for typing appear, and the choice of modes goes, as the camera is no
  // alternative then.
  const isScanning = entryMode === 'SCAN';
  // The reader is inactive during a look-up, so that one code held before the camera doesn't start
  // several. The error and the spinner are drawn here only while scanning; otherwise CodeField
  // shows both itself.
  return (
    <CodeReader isActive={!isBusy} onCode={handleSubmit} hasWindow={isScanning}>
      {(problem) => (
        <>
          <KeyboardScrollView style={gStyles.utils.flex1} contentContainerStyle={styles.content}>
            <PvImageTouchable
              name="close"
              color={color.text.whiteText}
              aria-label={t('CLOSE')}
              onPress={onClose}
              containerStyle={styles.close}
            />
            <PvText
              role="heading"
              title={t(
                isScanning && !problem ? 'RESERVATION__SCAN_QRCODE_SUBTITLE' : 'RESERVATION__TYPE_CODE_SUBTITLE',
              )}
              style={styles.title}
            />
            {isScanning && !problem ? (
              error && <PvText role="alert" title={error} style={styles.error} />
            ) : (
              <CodeField error={error} isBusy={isBusy} onSubmit={handleSubmit} onChange={clearError} />
            )}
            {isScanning && !problem && isBusy && (
              <View style={styles.spinner}>
                <PvSpinner visible color={color.text.whiteText} />
              </View>
            )}
            {problem}
          </KeyboardScrollView>
          {!problem && <EntryModes mode={entryMode} onChange={setEntryMode} />}
        </>
      )}
    </CodeReader>
  );
};

/**
 * Growing to the full height lets the content fill the screen even when there is little of it.
 */
const styles = StyleSheet.create({
  content: { flexGrow: 1, gap: wx(24), paddingHorizontal: wx(24), paddingTop: ifIphoneX(wx(56), wx(32)) },
  close: { alignSelf: 'flex-end' },
  spinner: { height: wx(36) },
  title: { ...gStyles.text.boldWhite16, textAlign: 'center' },
  error: {
    ...gStyles.text.regular14,
    color: color.status.red,
    textAlign: 'center',
    padding: wx(8),
    borderRadius: wx(8),
    backgroundColor: color.background.white,
  },
});
