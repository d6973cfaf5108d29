import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { color, wx } from '~/theme';

interface ResultBadgeProps {
  picture: string;
  backgroundColor?: string;
}

/** Says at a glance how something has ended. */
export const ResultBadge = ({ picture, backgroundColor }: ResultBadgeProps) => (
  <View style={[styles.badge, { backgroundColor }]}>
    <PvImage name={picture} size={wx(48)} color={color.text.whiteText} />
  </View>
);

const styles = StyleSheet.create({
  badge: {
    width: wx(120),
    height: wx(120),
    borderRadius: wx(60),
    alignItems: 'center',
    justifyContent: 'center',
  },
});
