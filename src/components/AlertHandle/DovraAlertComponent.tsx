/*
 * Shows an alert as a card over the screen, built wholly from its props: it holds no state, and
 * whoever renders it decides through `visible` when it opens and closes. Title, image,
 * descriptions and buttons appear in this order, each only if given, and a spinner stands below
 * the card rather than in it. Pressing a button only calls its `onPress`; nothing here closes the
 * alert.
 */
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { color, gStyles } from '~/theme';
import { t } from '~/translations';
import { KeyboardFrame } from '../KeyboardFrame';
import { Overlay } from '../Overlay';
import { PvImage } from '../PvImage';
import { PvSpinner } from '../PvSpinner';
import { PvText } from '../PvText';
import { PvTouchable } from '../PvTouchable';

export interface AlertCardContent {
  /**
   * The object is what counts, not its text, so a title of 0 is still shown.
   */
  title?: { text: string | number; style?: StyleProp<ViewStyle> };
  /** Its label names the card that has no title. */
  image?: { uri?: string; size?: number; label?: string };
  /**
   * The text serves as the React key, so no two descriptions of one alert may be the same.
   */
  descriptions?: { text: string; style?: StyleProp<TextStyle> }[];
  /**
   * The texts are keys here too, and must differ from each other.
   */
  buttons?: { text: string; onPress?: () => void; style?: StyleProp<TextStyle> }[];
  /** Its presence counts, whatever its value. */
  spinner?: unknown;
  /** What the phone's back key does; nothing without it. */
  onRequestClose?: () => void;
}

export type ButtonDirection = 'column' | 'row';

interface DovraAlertComponentProps extends AlertCardContent {
  visible: boolean;
  buttonDirection: ButtonDirection;
}

export const DovraAlertComponent = ({ visible, buttonDirection, ...content }: DovraAlertComponentProps) => {
  // The spinner is not taken out here: `content` must stay whole, because `in` tells a missing
  // spinner from one given as undefined, and a destructured value could not.
  const { title, image, descriptions, buttons, onRequestClose } = content;
  const isRow = buttonDirection === 'row';
  // A spinner's label goes before that of the image. Either is used only when there is no title,
  // which otherwise is the heading of the card.
  const label = 'spinner' in content ? t('LOADING') : image?.label;
  return (
    <Overlay aria-label={title ? undefined : label} visible={visible} onRequestClose={onRequestClose}>
      <KeyboardFrame>
        <View style={styles.card}>
          {title && (
            <View style={[gStyles.pv16, gStyles.ph16, title.style]}>
              <PvText role="heading" title={`${title.text}`} style={[gStyles.text.bold16, gStyles.text.center]} />
            </View>
          )}
          {image && (
            <View style={gStyles.utils.alignItemsCenter}>
              <PvImage name={image.uri} isUrl={Boolean(image.uri)} isRawUrl={Boolean(image.uri)} size={image.size} />
            </View>
          )}
          {descriptions && (
            <View style={[gStyles.pv8h16, gStyles.mb16]}>
              {descriptions.map(({ text, style }) => (
                <PvText
                  key={text}
                  title={text}
                  style={[gStyles.text.regular14, gStyles.text.center, gStyles.mb8, style]}
                />
              ))}
            </View>
          )}
          {buttons && (
            <View style={isRow && gStyles.utils.flexRow}>
              {buttons.map(({ text, onPress, style }, index) => (
                <PvTouchable
                  key={text}
                  onPress={onPress}
                  style={[styles.button, isRow && gStyles.utils.flex1, isRow && index > 0 && gStyles.border.left]}
                >
                  <PvText title={text} style={[gStyles.text.regular16, gStyles.text.center, style]} />
                </PvTouchable>
              ))}
            </View>
          )}
        </View>
        {'spinner' in content && (
          <View style={gStyles.mt16}>
            <PvSpinner visible isRelative />
          </View>
        )}
      </KeyboardFrame>
    </Overlay>
  );
};

/**
 * Each button draws the line above itself, and in a row all but the first also draw one on their
 * left. `overflow` cuts these lines off at the card's round corners.
 */
const styles = StyleSheet.create({
  card: { overflow: 'hidden', borderRadius: 12, backgroundColor: color.background.white },
  button: { ...gStyles.border.top, ...gStyles.pv16, minHeight: 44 },
});
