import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import type { LikeType } from '~/graphql/generated/schema';
import { color, wx } from '~/theme';

const emojis: Record<LikeType, string> = { like: '👍', love: '❤️', congrats: '👏', goodIdea: '💡' };

/** In the order in which they are shown everywhere. */
export const likeTypes = ['like', 'love', 'congrats', 'goodIdea'] as const satisfies LikeType[];

export const emojiOf = (type?: string | null) => emojis[type as LikeType] ?? emojis.like;

const bubbles = { small: wx(16), middle: wx(24), large: wx(64) };

interface PVEmojiProps extends Partial<Record<keyof typeof bubbles, boolean>> {
  likeType?: string | null;
  /** The side of its square, in design points, when it stands in no bubble. */
  size?: number;
  containerStyle?: StyleProp<ViewStyle>;
  emojiStyle?: StyleProp<TextStyle>;
}

/** The picture of one reaction, by itself or in a round bubble. */
export const PVEmoji = ({ likeType, size = 24, containerStyle, emojiStyle, ...flags }: PVEmojiProps) => {
  const bubble = (Object.keys(bubbles) as (keyof typeof bubbles)[]).find((name) => flags[name]);
  const side = bubble ? bubbles[bubble] : wx(size);
  const box = { width: side, height: side, borderRadius: side / 2 };
  return (
    <View style={[styles.box, box, bubble && styles.bubble, containerStyle]}>
      <Text style={[{ fontSize: side / (bubble ? 2 : 1.6) }, emojiStyle]} allowFontScaling={false}>
        {emojiOf(likeType)}
      </Text>
    </View>
  );
};

const styles = StyleSheet.create({
  box: { alignItems: 'center', justifyContent: 'center' },
  bubble: { borderWidth: 2, borderColor: color.background.white, backgroundColor: color.background.gray },
});
