import { useEffect, useRef, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CodePushUpdateModal } from '~/components/CodePushUpdateModal';
import { PvButton } from '~/components/PvButton';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { useAnnouncement } from '~/components/useAnnouncement';
import { useUser } from '~/core/buildings';
import { CodePushSub, useCodePushStatus } from '~/core/updates';
import { color, gStyles, IS_IOS, ifIphoneX, useNativeDriver, wx } from '~/theme';
import { t } from '~/translations';
import { confirmUpdate } from './confirmUpdate';

const slideTime = 280;
const showTime = 4000;
const hidden = -wx(45) - (IS_IOS ? 15 : 0);

/** Screens that tell of an update in their own way, or mustn't be covered. */
const quietScreens = ['menu.index', 'profile.index'];

/** Once in a run, whichever screen is on top. */
let wasShown = false;

/** Slides over the top bar when an update has come, and has a mandatory one installed. */
export const UpdateBanner = ({ idScreen }: { idScreen: string }) => {
  const { update, mandatory } = useCodePushStatus();
  const isLogged = Boolean(useUser()._id);
  const hadUpdate = useRef(update);
  const { top } = useSafeAreaInsets();
  const [offset] = useState(() => new Animated.Value(hidden));
  const [isShown, setIsShown] = useState(false);
  const [isInstalling, setIsInstalling] = useState(false);

  useEffect(() => {
    const isNew = update && !hadUpdate.current && !wasShown;
    hadUpdate.current = update;
    if (!isNew) return;
    if (mandatory) {
      wasShown = true;
      CodePushSub.installAlert().then(() => setIsInstalling(true));
    } else if (isLogged && !quietScreens.includes(idScreen)) setIsShown(true);
  }, [update, mandatory, isLogged, idScreen]);

  useEffect(() => {
    if (!isShown) return;
    const slideTo = (toValue: number) => Animated.timing(offset, { toValue, duration: slideTime, useNativeDriver });
    const slides = Animated.sequence([
      slideTo(IS_IOS ? ifIphoneX(30, 0) : top),
      Animated.delay(showTime),
      slideTo(hidden),
    ]);
    slides.start(() => setIsShown(false));
    const timer = setTimeout(() => {
      wasShown = true;
    }, slideTime);
    return () => {
      clearTimeout(timer);
      slides.stop();
    };
  }, [isShown, offset, top]);

  useAnnouncement(isShown ? t('CP_NEW_UPDATE') : undefined);
  return (
    <>
      {isShown && (
        <Animated.View
          role="status"
          aria-live="polite"
          style={[styles.banner, { transform: [{ translateY: offset }] }]}
        >
          <PvImage name="updateIcon" size={wx(24)} style={gStyles.mr8} />
          <PvText title={t('CP_NEW_UPDATE')} numberOfLines={1} style={[gStyles.text.regular18, styles.text]} />
          <PvButton borderFlat title={t('CP_INSTALL_NOW')} style={styles.button} onPress={confirmUpdate} />
        </Animated.View>
      )}
      <CodePushUpdateModal visible={isInstalling} />
    </>
  );
};

const styles = StyleSheet.create({
  banner: {
    position: 'absolute',
    zIndex: 2,
    top: 0,
    left: 0,
    right: 0,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: wx(16),
    paddingVertical: wx(9),
    backgroundColor: color.background.white,
  },
  text: { flex: 1 },
  button: { paddingHorizontal: wx(16), paddingVertical: wx(4) },
});
