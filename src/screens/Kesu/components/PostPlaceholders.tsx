/*
 * Draws three cards in the outline of a post: a round avatar beside two short lines, then three
 * lines of text, the last one shorter. It keeps no state and no timer, so whoever shows it must
 * also take it away. The outer view is marked busy and labelled for screen readers.
 */
import { StyleSheet, View } from 'react-native';
import { PaleSkeleton } from '~/components/Skeleton';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';

/** Shapes of the posts that are on their way. */
export const PostPlaceholders = () => (
  <View aria-busy aria-label={t('LOADING')}>
    {[1, 2, 3].map((place) => (
      <View key={place} style={styles.card}>
        <View style={styles.author}>
          <PaleSkeleton style={styles.avatar} />
          <View style={styles.lines}>
            <PaleSkeleton style={styles.name} />
            <PaleSkeleton style={styles.date} />
          </View>
        </View>
        <PaleSkeleton style={styles.text} />
        <PaleSkeleton style={styles.text} />
        <PaleSkeleton style={styles.lastText} />
      </View>
    ))}
  </View>
);

/**
 * Spread into each bar's style first, so a later value can replace the height, as date does with
 * wx(10).
 */
const line = { height: wx(12) };

const styles = StyleSheet.create({
  card: {
    ...gStyles.border.vertical,
    gap: wx(8),
    marginTop: wx(8),
    padding: wx(16),
    paddingBottom: wx(56),
    backgroundColor: color.mainBackground,
  },
  author: { flexDirection: 'row', alignItems: 'center', gap: wx(12), marginBottom: wx(4) },
  avatar: { width: wx(40), height: wx(40), borderRadius: wx(20) },
  lines: { gap: wx(8) },
  name: { ...line, width: wx(140) },
  date: { ...line, width: wx(80), height: wx(10) },
  text: { ...line, width: '100%' },
  lastText: { ...line, width: '60%' },
});
