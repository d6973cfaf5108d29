/*
 * Draws one card as a badge: a title and the HID picture on top, the user's photo with the card's
 * name and label below. It holds no state. Without a photo address it falls back to the picture
 * named 'user2', and isRawUrl tells PvImage which of the two it is given.
 */
import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import type { HidSeosKey } from '~/platform/kits/hid';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';

interface Props {
  card: HidSeosKey;
  /** The address of the user's photo. */
  photo?: string;
}

/** Looks like the badge that people wear. */
export const HidCard = ({ card: { name, label }, photo }: Props) => (
  <View style={styles.card}>
    <View style={styles.row}>
      <PvText title={t('HID_CARD_TITLE')} style={[gStyles.text.gray14, gStyles.utils.flex1]} />
      <PvImage name="hid" size={wx(28)} />
    </View>
    <View style={styles.row}>
      <PvImage name={photo ?? 'user2'} isRawUrl={Boolean(photo)} resizeMode="cover" style={styles.photo} />
      <View style={styles.words}>
        <PvText bold numberOfLines={1} title={name} />
        <PvText title={label} style={gStyles.text.gray14} />
      </View>
    </View>
  </View>
);

/**
 * The words take the width that the photo leaves, so a long name, held to one line, is cut there.
 */
const styles = StyleSheet.create({
  card: {
    ...gStyles.utils.borderShadow,
    gap: wx(16),
    padding: wx(16),
    borderRadius: wx(8),
    backgroundColor: color.background.white,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: wx(16) },
  photo: { width: wx(72), height: wx(72), borderRadius: wx(8) },
  words: { flex: 1, gap: wx(4) },
});
