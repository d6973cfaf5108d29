import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { CloseMark } from '../CloseMark';
import { PvImage } from '../PvImage';
import { PvText } from '../PvText';
import { PvTouchable } from '../PvTouchable';
import { fixImageUri } from './linkRules';

interface PvLinkViewProps {
  preview: { url?: string | null; title?: string | null; images?: readonly (string | null)[] | null };
  /** A small picture beside the words, instead of a wide one above them. */
  isSquare: boolean;
  isEditMode?: boolean;
  onOpenLink: () => void;
  onClosePress: () => void;
  style?: StyleProp<ViewStyle>;
}

/** The card of a web page. */
export const PvLinkView = ({ preview, isSquare, isEditMode, onOpenLink, onClosePress, style }: PvLinkViewProps) => (
  <View style={[styles.card, isSquare ? styles.small : styles.large, style]}>
    <PvTouchable role="link" disabled={isEditMode} onPress={onOpenLink} style={isSquare ? styles.row : undefined}>
      <PvImage
        isRawUrl
        name={fixImageUri(preview.images?.[0])}
        resizeMode="cover"
        style={isSquare ? styles.thumbnail : styles.picture}
      />
      <View style={styles.words}>
        <PvText title={preview.url} numberOfLines={1} style={gStyles.text.gray10} />
        <PvText title={preview.title} numberOfLines={1} style={gStyles.text.bold14} />
      </View>
    </PvTouchable>
    {isEditMode && <CloseMark aria-label={t('CLOSE')} onPress={onClosePress} style={isSquare && styles.middle} />}
  </View>
);

const styles = StyleSheet.create({
  card: { ...gStyles.border.bordered, overflow: 'hidden', backgroundColor: color.background.gray },
  small: { maxHeight: wx(64) },
  large: { maxHeight: wx(210) },
  row: { flexDirection: 'row', alignItems: 'center' },
  thumbnail: { width: wx(64), height: wx(64) },
  picture: { width: '100%', height: wx(160) },
  words: { flexShrink: 1, paddingVertical: wx(6), paddingHorizontal: wx(8) },
  middle: { top: wx(20) },
});
