import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { PvImageTouchable } from '~/components/PvImageTouchable';
import { PvText } from '~/components/PvText';
import { useIsOnTop } from '~/navigation/useIsOnTop';
import { CodeCamera, hasCodeCamera } from '~/platform/camera';
import { KeyboardScrollView } from '~/platform/keyboard';
import { requestDevicePermission } from '~/platform/permissions';
import { openSystemSettings } from '~/platform/systemSettings';
import { color, gStyles, ifIphoneX, wx } from '~/theme';
import { t } from '~/translations';
import { CodeField } from './CodeField';
import { type EntryMode, EntryModes } from './EntryModes';

interface QrScannerProps {
  error?: string;
  /** A code is being looked up. */
  isBusy: boolean;
  onSubmit: (text: string) => void;
  onClose: () => void;
  /** The user goes on, so that a former error no longer holds. */
  onChange: () => void;
}

/** The camera's picture with a window in which to hold a code, or a field for the text under it. */
export const QrScanner = ({ error, isBusy, onSubmit, onClose, onChange }: QrScannerProps) => {
  const [mode, setMode] = useState<EntryMode>(hasCodeCamera ? 'SCAN' : 'TYPE');
  const [isAllowed, setAllowed] = useState<boolean>();
  const isOnTop = useIsOnTop();
  /** A code stays in sight after it was read. */
  const lastCode = useRef<string>(undefined);
  const isScanning = mode === 'SCAN';

  useEffect(() => {
    if (!hasCodeCamera || !isScanning) return;
    void requestDevicePermission('camera').then((status) => setAllowed(status === 'granted'));
  }, [isScanning]);

  const scan = (text: string) => {
    if (text === lastCode.current) return;
    lastCode.current = text;
    onSubmit(text);
  };
  const changeMode = (next: EntryMode) => {
    lastCode.current = undefined;
    setMode(next);
    onChange();
  };

  return (
    <View style={styles.page}>
      {isAllowed && (
        <CodeCamera isActive={isScanning && isOnTop && !isBusy} onCode={scan} style={StyleSheet.absoluteFill} />
      )}
      <View pointerEvents="none" style={[StyleSheet.absoluteFill, styles.shade]}>
        {isScanning && isAllowed ? <View style={styles.frame} /> : <View style={styles.dark} />}
      </View>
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
          title={t(isScanning ? 'RESERVATION__SCAN_QRCODE_SUBTITLE' : 'RESERVATION__TYPE_CODE_SUBTITLE')}
          style={styles.title}
        />
        {isScanning ? (
          error && <PvText role="alert" title={error} style={styles.error} />
        ) : (
          <CodeField error={error} isBusy={isBusy} onSubmit={onSubmit} onChange={onChange} />
        )}
        {isScanning && isAllowed === false && (
          <PvButton title={t('SETTINGS_ACTIVATE_CAMERA')} onPress={() => openSystemSettings()} />
        )}
      </KeyboardScrollView>
      {hasCodeCamera && <EntryModes mode={mode} onChange={changeMode} />}
    </View>
  );
};

/** Wide enough to darken everything around the window. */
const shadeWidth = 2000;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.text.blackText },
  shade: { overflow: 'hidden', alignItems: 'center', justifyContent: 'center' },
  dark: { ...StyleSheet.absoluteFill, backgroundColor: color.blackAlpha8 },
  frame: {
    width: wx(240) + 2 * shadeWidth,
    height: wx(240) + 2 * shadeWidth,
    borderWidth: shadeWidth,
    borderRadius: shadeWidth + wx(24),
    borderColor: color.blackAlpha,
  },
  content: { flexGrow: 1, gap: wx(24), paddingHorizontal: wx(24), paddingTop: ifIphoneX(wx(56), wx(32)) },
  close: { alignSelf: 'flex-end' },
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
