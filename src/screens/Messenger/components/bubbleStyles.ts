import { StyleSheet } from 'react-native';
import { color, wx } from '~/theme';

/** What the bubbles of a conversation have in common. */
export const bubbleWidth = wx(269);
export const bubbleRadius = wx(16);

export const bubbleStyles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: wx(8) },
  /** As wide as the picture, which only the last message of a group shows. */
  avatar: { width: wx(40) },
  bubble: {
    maxWidth: bubbleWidth,
    paddingVertical: wx(8),
    paddingHorizontal: wx(12),
    borderRadius: bubbleRadius,
    backgroundColor: color.lightGray,
  },
  pointsLeft: { borderBottomLeftRadius: 0 },
  pointsRight: { borderBottomRightRadius: 0 },
  time: { marginTop: wx(4), marginLeft: wx(48) },
});
