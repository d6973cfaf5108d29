import { StyleSheet, View } from 'react-native';
import { wx } from '~/theme';
import { type BubbleObject, PvMenuBubble } from './PvMenuBubble';

/** A row of small round buttons; empty entries are left out. */
export const PvQuickAccessMenu = ({
  bubbleObjects,
}: {
  bubbleObjects: (BubbleObject | false | null | undefined)[];
}) => (
  <View style={styles.row}>
    {bubbleObjects.map((bubble) => bubble && <PvMenuBubble key={bubble.image ?? bubble.label} bubbleObject={bubble} />)}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-around', paddingVertical: wx(16) },
});
