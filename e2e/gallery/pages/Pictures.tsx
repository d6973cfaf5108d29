/*
 * Draws a wrapping grid with one cell for each key of the pictures map, the picture above its key,
 * so a picture added to the map appears here without a change to this page.
 */
import { StyleSheet, Text, View } from 'react-native';
import { pictures } from '~/assets/pictures';
import { PvImage } from '~/components/PvImage';

/** Every built-in picture under its name. */
export const Pictures = () => (
  <View style={styles.grid}>
    {Object.keys(pictures).map((name) => (
      <View key={name} style={styles.cell}>
        <PvImage name={name} size={36} />
        <Text style={styles.name}>{name}</Text>
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  cell: { width: 71, alignItems: 'center', marginBottom: 8, backgroundColor: '#f1f1f1' },
  name: { fontSize: 8, textAlign: 'center' },
});
