import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useIsOnTop } from '~/navigation/useIsOnTop';
import { type CameraProblem, CodeCamera } from '~/platform/camera';
import { hasSystemSettings, openSystemSettings } from '~/platform/systemSettings';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { PvButton } from './PvButton';
import { PvText } from './PvText';

/** How long the picture stands still before a code is given. */
const pause = 500;
/** A code that isn't seen for that long has left the picture. */
const absence = 2000;

interface CodeReaderProps {
  /** Else the camera rests. */
  isActive: boolean;
  /** Called once for a code, however long it stays in the picture. */
  onCode: (text: string) => void;
  /** Shows where to hold a code; without it the whole picture is dark. */
  hasWindow?: boolean;
  /** Lies over the picture; gets what to say when there is none. */
  children: (problem?: ReactNode) => ReactNode;
}

const useNewCodes = ({ isActive, hasWindow, onCode }: Omit<CodeReaderProps, 'children'>) => {
  const [taken, setTaken] = useState<string>();
  const seen = useRef(new Map<string, number>());
  const give = useEffectEvent(onCode);
  const isReading = isActive && taken === undefined;

  useEffect(() => {
    if (taken === undefined) return;
    const timer = setTimeout(() => {
      setTaken(undefined);
      give(taken);
    }, pause);
    return () => clearTimeout(timer);
  }, [taken]);

  // Whoever turns back to the window wants the code before it read again.
  useEffect(() => {
    if (hasWindow) seen.current.clear();
  }, [hasWindow]);

  // What was in the picture when the camera went to rest is still there afterwards.
  useEffect(() => {
    const now = Date.now();
    for (const [code, time] of seen.current) {
      if (isReading) seen.current.set(code, now);
      else if (now - time > absence) seen.current.delete(code);
    }
  }, [isReading]);

  const read = (code: string) => {
    const now = Date.now();
    const isNew = now - (seen.current.get(code) ?? 0) > absence;
    seen.current.set(code, now);
    if (isNew) setTaken(code);
  };
  return { isReading, read };
};

const ProblemNotice = ({ problem }: { problem: CameraProblem }) =>
  problem === 'missing' ? (
    <PvText title={t('CANNOT_RUN_CAMERA_ON_SIMULATOR')} style={styles.notice} />
  ) : (
    <View style={styles.problem}>
      <PvText title={t('SETTINGS_ACTIVATE_CAMERA')} style={[styles.notice, gStyles.text.boldWhite16]} />
      <PvText title={t('SETTINGS_ACTIVATE_CAMERA_DESC')} style={styles.notice} />
      {hasSystemSettings && <PvButton title={t('SETTINGS')} onPress={() => openSystemSettings()} />}
    </View>
  );

/** The camera's picture with a window in which to hold a code. */
export const CodeReader = ({ isActive, onCode, hasWindow = true, children }: CodeReaderProps) => {
  const isOnTop = useIsOnTop();
  const [problem, setProblem] = useState<CameraProblem>();
  const { isReading, read } = useNewCodes({ isActive: isActive && isOnTop, hasWindow, onCode });
  return (
    <View style={styles.page}>
      {isOnTop && (
        <CodeCamera isActive={isReading} onCode={read} onProblem={setProblem} style={StyleSheet.absoluteFill} />
      )}
      <View style={[StyleSheet.absoluteFill, styles.shade]}>
        {hasWindow && !problem ? <View style={styles.window} /> : <View style={styles.dark} />}
      </View>
      {children(problem && <ProblemNotice problem={problem} />)}
    </View>
  );
};

/** Wide enough to darken everything around the window. */
const shadeWidth = 2000;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.text.blackText },
  shade: { overflow: 'hidden', alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  dark: { ...StyleSheet.absoluteFill, backgroundColor: color.blackAlpha8 },
  window: {
    width: wx(240) + 2 * shadeWidth,
    height: wx(240) + 2 * shadeWidth,
    borderWidth: shadeWidth,
    borderRadius: shadeWidth + wx(24),
    borderColor: color.blackAlpha,
    overflow: 'hidden', // else an iPhone paints the border into a picture of its own, of some 600 MB
  },
  problem: { gap: wx(16), alignItems: 'center' },
  notice: { ...gStyles.text.regular14, color: color.text.whiteText, textAlign: 'center' },
});
