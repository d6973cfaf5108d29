/*
 * Draws one reader as a card with a lock and its name, and leaves to `onPress` what a tap does.
 */
import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import type { LenelReader } from '~/platform/kits/lenel';
import { color, gStyles, shadow, wx } from '~/theme';

interface Props {
  reader: LenelReader;
  onPress: () => void;
}

/**
 * The name keeps to one line, because the card's height is fixed and a longer text would crowd the
 * lock.
 */
export const ReaderCard = ({ reader, onPress }: Props) => (
  <PvTouchable onPress={onPress} style={styles.card}>
    <View style={styles.frame}>
      <PvImage name="lock" size={wx(20)} />
    </View>
    <PvText title={reader.device_name} numberOfLines={1} style={[gStyles.text.regular14, styles.name]} />
  </PvTouchable>
);

/**
 * `flex` shares a row among its cards, while `maxWidth` keeps those of a row that isn't full from
 * stretching. The frame's radius of 20 is half its side of 40, which makes it round.
 */
const styles = StyleSheet.create({
  card: {
    flex: 1,
    maxWidth: wx(100),
    height: wx(100),
    margin: wx(8),
    padding: wx(4),
    gap: wx(8),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: wx(8),
    backgroundColor: color.background.white,
    ...shadow({ color: '#000000', offset: [0, 0], opacity: 0.12, radius: wx(4), elevation: wx(4) }),
  },
  frame: {
    width: wx(40),
    height: wx(40),
    borderRadius: wx(20),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.customColor.washed,
  },
  name: { maxWidth: '100%', textAlign: 'center' },
});
