import type { ImageStyle, TextStyle } from 'react-native';
import { type StyleProp, StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { useCondoColors } from '~/core/buildings';
import { getTextColor, getToneOn } from '~/core/colors';
import { store } from '~/core/state';
import { color, fontSize, gStyles, IS_ANDROID, wx } from '~/theme';

interface Props {
  /** The label, or of the image types the name of the picture. */
  value: string;
  /** In any mix of cases. "icon" takes the building's colour, any other name than these gives a filled button. */
  type?: string;
  disabled?: boolean;
  /** A count, or a text, over a "pvimage" button. */
  badges?: number | string;
  /** The picture keeps its own colours. */
  rawImage?: boolean;
  style?: StyleProp<ImageStyle & TextStyle>;
  testID?: string;
  onPress?: () => void;
  /** What screen readers say; needed where the value is a picture. */
  'aria-label'?: string;
}

/** A button of a screen's own, at the right end of its top bar. */
export const NavigationButton = ({
  value,
  type = 'text',
  disabled,
  badges,
  rawImage,
  style,
  testID,
  onPress,
  'aria-label': label,
}: Props) => {
  const { primary } = useCondoColors();
  const kind = type.toLowerCase();
  const tone = disabled ? color.inactive : getTextColor(primary);
  const fill = disabled ? color.inactive : primary;
  // Nothing may leave the screen while its file is on the way.
  const isInert = disabled || store?.getState().progress.inProgress;

  const draw = () => {
    if (kind === 'pvimage') {
      const tint = disabled ? color.inactive : color.outline.iconsBlueGray;
      return (
        <View style={styles.picture}>
          {badges ? (
            <View style={styles.badge}>
              <PvText title={`${badges}`} allowFontScaling={false} style={styles.badgeText} />
            </View>
          ) : null}
          <PvImage name={value} style={[styles.image, style]} color={rawImage ? undefined : tint} />
        </View>
      );
    }
    if (kind === 'icon') {
      const { tintColor } = StyleSheet.flatten(style) ?? {};
      return (
        <PvImage name={value} style={[styles.image, style]} color={rawImage ? undefined : String(tintColor ?? tone)} />
      );
    }
    if (kind === 'text') {
      return (
        <PvText
          title={value}
          numberOfLines={1}
          adjustsFontSizeToFit
          style={[gStyles.text.bold16, { color: tone }, !disabled && style]}
        />
      );
    }
    return (
      <View style={[styles.filled, { backgroundColor: fill }]}>
        <PvText title={value} numberOfLines={1} style={[gStyles.text.boldWhite14, { color: getToneOn(fill) }]} />
      </View>
    );
  };

  return (
    <PvTouchable
      style={[styles.button, kind === 'text' && styles.word]}
      disabled={isInert}
      onPress={onPress}
      testID={testID}
      aria-label={label ?? value}
    >
      {draw()}
    </PvTouchable>
  );
};

const badgeSize = wx(14);

const styles = StyleSheet.create({
  button: { minWidth: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center', flexDirection: 'row' },
  word: { marginLeft: wx(8) }, // a long title would touch it
  picture: { width: wx(28), alignItems: 'flex-end' },
  image: { width: wx(25), height: wx(25) },
  badge: {
    position: 'absolute',
    zIndex: 9999,
    top: IS_ANDROID ? wx(8) : wx(4),
    right: 0,
    width: badgeSize,
    height: badgeSize,
    borderRadius: 50,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.status.red,
  },
  badgeText: { color: color.text.whiteText, fontSize: fontSize.FONT_SIZE_11, textAlign: 'center' },
  filled: {
    width: wx(64),
    height: wx(32),
    borderRadius: wx(8),
    marginVertical: wx(4),
    alignItems: 'center',
    justifyContent: 'center',
  },
});
