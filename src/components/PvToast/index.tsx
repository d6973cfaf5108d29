import { type Ref, useEffect, useImperativeHandle, useState } from 'react';
import { AccessibilityInfo, Animated, StyleSheet } from 'react-native';
import { isPale } from '~/core/colors';
import { getMoveTime } from '~/platform/motion';
import { color, gStyles, IS_IOS, useNativeDriver, wx } from '~/theme';
import type { ToastHandle, ToastMessage } from '../alerts';
import { PvImage } from '../PvImage';
import { PvText } from '../PvText';

export { PvToastProvider, usePvToast } from './PvToastProvider';

const slideTime = 280;
const showTime = 4000;
const readTime = 1000;

const looks = {
  success: { backgroundColor: color.status.green, icon: 'keyValidFull' },
  error: { backgroundColor: color.status.red, icon: 'keyInvalid' },
  warning: { backgroundColor: color.status.yellow, icon: 'tabbarIncident' },
};

interface PvToastProps {
  ref?: Ref<ToastHandle>;
  /** How far something else lies over the top of the screen. */
  top?: number;
}

/** A short message that slides down over the top of the screen and goes by itself; a new one takes its place. */
export const PvToast = ({ ref, top = 0 }: PvToastProps) => {
  const [message, setMessage] = useState<ToastMessage>();
  const [height, setHeight] = useState(0);
  const [position] = useState(() => new Animated.Value(0)); // 0 above the screen, 1 in place
  useImperativeHandle(ref, () => ({ show: (next) => setMessage({ ...next }) }));

  // An iPhone knows no live regions.
  useEffect(() => {
    if (IS_IOS && message?.text) AccessibilityInfo.announceForAccessibility(message.text);
  }, [message]);

  const isLaidOut = height > 0;
  useEffect(() => {
    if (!message) position.setValue(0);
    if (!message || !isLaidOut) return;
    const slideTo = (toValue: number) =>
      Animated.timing(position, { toValue, duration: getMoveTime(slideTime), useNativeDriver });
    const slides = Animated.sequence([slideTo(1), Animated.delay(showTime), slideTo(0)]);
    const begun = Date.now();
    // Another one may have been asked for by now.
    const end = () => setMessage((latest) => (latest === message ? undefined : latest));
    slides.start(({ finished }) => finished && end());
    return () => {
      slides.stop();
      // A screen on top takes the place away. What has been read doesn't come back with it.
      if (Date.now() - begun > readTime) end();
    };
  }, [message, isLaidOut, position]);

  const { backgroundColor, icon } = looks[message?.type ?? 'success'];
  const tone = isPale(backgroundColor) ? color.text.blackText : color.text.whiteText;
  const translateY = position.interpolate({ inputRange: [0, 1], outputRange: [isLaidOut ? -height : -1000, 0] });
  return (
    <Animated.View
      testID="toast"
      aria-live="assertive"
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      style={[styles.banner, { top, backgroundColor, opacity: position, transform: [{ translateY }] }]}
    >
      <PvImage name={icon} size={wx(22)} color={tone} style={gStyles.mr8} />
      <PvText title={message?.text} style={[styles.text, { color: tone }]} />
    </Animated.View>
  );
};

const styles = StyleSheet.create({
  banner: {
    position: 'absolute',
    left: 0,
    right: 0,
    zIndex: 100,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: wx(16),
    paddingVertical: wx(9),
    pointerEvents: 'none',
  },
  text: { ...gStyles.text.regular14, flex: 1 },
});
