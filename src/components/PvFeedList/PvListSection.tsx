/*
 * Draws a group's title as a heading above a bottom border, cut to one line. Through memo it isn't
 * rendered again while its parent passes the same label.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { gStyles, wx } from '~/theme';
import { PvText } from '../PvText';

/** The title above a group of rows. */
export const PvListSection = memo(({ label }: { label: string }) => (
  <View style={styles.section}>
    <PvText role="heading" title={label} numberOfLines={1} style={gStyles.text.bold14} />
  </View>
));

const styles = StyleSheet.create({
  section: {
    ...gStyles.border.bottom,
    height: wx(32),
    marginTop: wx(16),
    paddingHorizontal: wx(16),
    justifyContent: 'center',
  },
});
