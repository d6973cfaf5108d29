/*
 * Draws a centred not-found page with an icon, a title, a subtitle and one button that leads back.
 * When it appears it puts the keyboard away and empties the navigation buttons, because it
 * replaces a screen that may have set both. Pressing the button first tries to pop the active
 * screen and dismisses a modal only if that reports nothing popped.
 */
import { useEffect } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useCondoColors } from '~/core/buildings';
import { getTextColor } from '~/core/colors';
import { dismissModal, popScreen } from '~/navigation/operations';
import type { NavigationObject } from '~/navigation/types';
import { color, font, fontSize, wx } from '~/theme';
import { t } from '~/translations';
import { PvImage } from '../PvImage';
import { PvPageContent } from '../PvPageContent';
import { PvText } from '../PvText';
import { PvTouchable } from '../PvTouchable';

/**
 * Partial, because the page can also be drawn by a component that was given no navigation props.
 */
export type Pv404NotFoundProps = Partial<Pick<NavigationObject, 'setButtons'>>;

/** Closes the page on top, which may itself be a modal. */
const leave = async () => (await popScreen('active')) || dismissModal();

/** Takes the place of a screen whose document is gone, or hidden from the user: one can only go back. */
export const Pv404NotFound = ({ setButtons }: Pv404NotFoundProps) => {
  const { primary } = useCondoColors();
  // Runs once, after the first drawing; later renders leave the buttons as they are.
  useEffect(() => {
    Keyboard.dismiss();
    // An empty list takes away the buttons of the screen this page stands in for.
    setButtons?.([]);
  }, []);
  return (
    <PvPageContent border iphoneXMargin style={styles.page}>
      <PvImage name="icon404" size={52} />
      <PvText role="heading" title={t('NOT_FOUND_TITLE')} style={styles.title} />
      <View style={styles.subtitleBox}>
        <PvText title={t('NOT_FOUND_SUBTITLE')} style={styles.subtitle} />
      </View>
      <PvTouchable style={[styles.button, { borderColor: primary }]} onPress={leave}>
        <PvText title={t('BACK')} style={[styles.buttonText, { color: getTextColor(primary) }]} />
      </PvTouchable>
    </PvPageContent>
  );
};

/**
 * The button's border and text colours are missing here because they follow the building's primary
 * colour, known only while rendering.
 */
const styles = StyleSheet.create({
  page: { alignItems: 'center', justifyContent: 'center', padding: wx(16) },
  title: {
    marginTop: 11,
    marginBottom: 13,
    fontFamily: font.other.bold,
    fontSize: fontSize.FONT_SIZE_BIG,
    color: color.text.primary,
    textAlign: 'center',
  },
  subtitleBox: { marginTop: 10 },
  subtitle: { color: color.text.secondary, textAlign: 'center' },
  button: { marginTop: 21, width: wx(260), minHeight: 44, paddingVertical: 8, paddingHorizontal: 9, borderWidth: 1 },
  buttonText: { fontSize: fontSize.FONT_SIZE_BIG, textAlign: 'center' },
});
