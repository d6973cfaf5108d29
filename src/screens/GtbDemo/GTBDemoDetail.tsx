/*
 * Shows one sample space and lets the user change its light, temperature, blinds and fan. The
 * quick access menu picks which value the display and the slider work on. Slider moves go to a
 * local copy of the space, while the star also tells the list that opened the screen.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvQuickAccessMenu } from '~/components/PvQuickAccessMenu';
import { PvText } from '~/components/PvText';
import { ValueDisc } from '~/components/ValueDisc';
import { ValueSlider } from '~/components/ValueSlider';
import type { ScreenProps } from '~/navigation/types';
import { usePictureButtons } from '~/shell/usePictureButtons';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { type DemoSpace, demoValues } from './demoSpaces';
import type { ChangeFavStatus } from './useDemoSpaces';

interface GTBDemoDetailProps extends Pick<ScreenProps, 'setNavTitle' | 'setButtons'> {
  space: DemoSpace;
  /** Without it, the space can't become a favourite. */
  changeFavStatus?: ChangeFavStatus;
}

/** What can be set in a sample space. It is forgotten when the screen closes, but for the favourite. */
const GTBDemoDetail = ({ space, changeFavStatus, setNavTitle, setButtons }: GTBDemoDetailProps) => {
  // Holds an entry of demoValues itself, since the menu finds the selected bubble by identity. The
  // screen starts with light, the first entry.
  const [selected, setSelected] = useState<(typeof demoValues)[number]>(demoValues[0]);
  const [spaceInfo, setSpaceInfo] = useState(space);
  // Kept apart from the space prop, which is a snapshot from the moment of opening and doesn't
  // follow the toggle.
  const [isFav, setFav] = useState(space.isFav);
  useEffect(() => {
    if (space.spaceName) setNavTitle(space.spaceName);
  }, [space.spaceName, setNavTitle]);
  usePictureButtons(setButtons, [
    changeFavStatus !== undefined && {
      value: isFav ? 'starFull' : 'starEmpty',
      rawImage: true,
      'aria-label': t(isFav ? 'REMOVE_FROM_FAVORITES' : 'ADD_TO_FAVORITES'),
      // The original space is handed over, not the one with moved sliders. The receivers in the
      // demonstration look at its id and flip their own copy, so the slider values stay here.
      onPress: () => {
        changeFavStatus(space);
        setFav(!isFav);
      },
    },
  ]);

  const { key, label, unit } = selected;
  // The key picks the field: with temp selected, a space set to 38 shows 38 in the disc and 38°C
  // beside the slider. Light has a picture in place of the disc, so its number appears beside the
  // slider alone. A move replaces just this field, so the other values survive switching between
  // bubbles.
  const value = spaceInfo[key];
  return (
    <View style={gStyles.utils.mainBackgroundFlex}>
      <PvQuickAccessMenu
        bubbleObjects={demoValues.map((one) => ({
          image: one.key,
          label: t(one.label),
          isSelected: one === selected,
          onPress: () => setSelected(one),
        }))}
      />
      <View style={styles.display}>
        {key === 'light' ? (
          <PvImage name="lightIllustration" style={styles.picture} />
        ) : (
          <ValueDisc style={gStyles.utils.flexRow}>
            <PvText title={`${value}`} style={styles.value} />
            <PvText title={unit} style={gStyles.text.regular14} />
          </ValueDisc>
        )}
      </View>
      <View style={styles.controls}>
        <ValueSlider
          label={t(label)}
          value={value}
          onMove={(next) => setSpaceInfo((current) => ({ ...current, [key]: next }))}
        />
        <PvText title={`${value}${unit}`} style={[gStyles.text.bold16, styles.end]} />
      </View>
    </View>
  );
};
export default GTBDemoDetail;

const styles = StyleSheet.create({
  display: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  picture: { width: wx(260), height: '100%', maxHeight: wx(300) },
  value: { ...gStyles.text.regular24, fontSize: wx(114), lineHeight: wx(136) },
  controls: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(16),
    padding: wx(16),
    backgroundColor: color.background.gray,
  },
  end: { minWidth: wx(56), textAlign: 'right' },
});
