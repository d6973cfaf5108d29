/*
 * Draws the users as overlapping avatars, and when there are more than fit, replaces the surplus
 * with a coloured circle that counts them.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { PvText } from '~/components/PvText';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import { useCondoColors } from '~/core/buildings';
import { getToneOn } from '~/core/colors';
import type { VecosUserFragment } from '~/graphql';
import { color, gStyles, wx } from '~/theme';

interface IntersectedCirclesProps {
  /**
   * Null, undefined and an empty list all leave the row without circles.
   */
  users?: readonly VecosUserFragment[] | null;
  maxCircles?: number;
  style?: StyleProp<ViewStyle>;
}

/** The people who share something, the first at the right; of many, how many more there are. */
export const IntersectedCircles = ({ users, maxCircles = 3, style }: IntersectedCirclesProps) => {
  const { primary } = useCondoColors();
  const all = users ?? [];
  // The counter takes up one of the places, so one avatar fewer is shown when there are too many.
  // With a maximum of three, three users all appear, while five give two avatars and "+3". The
  // counter therefore starts at "+2".
  const shown = all.length > maxCircles ? all.slice(0, maxCircles - 1) : all;
  const left = all.length - shown.length;
  return (
    <View style={[styles.circles, style]}>
      {shown.map(({ Id, dovraUser }) => (
        <View key={Id} style={styles.circle}>
          <PvUserAvatar small forUser={dovraUser ?? undefined} />
        </View>
      ))}
      {left > 0 && (
        <View style={[styles.circle, { backgroundColor: primary }]}>
          <PvText title={`+${left}`} style={[gStyles.text.boldWhite14, { color: getToneOn(primary) }]} />
        </View>
      )}
    </View>
  );
};

/**
 * The reversed row puts the counter, drawn last, at the left end. Each circle is pulled over its
 * neighbour by a negative margin, and the padding of the same size makes up for that margin on the
 * leftmost one.
 */
const styles = StyleSheet.create({
  circles: { flexDirection: 'row-reverse', paddingLeft: wx(8) },
  circle: {
    width: wx(34),
    height: wx(34),
    marginLeft: wx(-8),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: wx(17),
    borderColor: color.background.white,
    backgroundColor: color.background.white, // without `overflow: 'hidden'`: a portrait can be pressed beyond its edge
  },
});
