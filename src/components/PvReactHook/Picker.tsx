import { type ComponentRef, useEffect, useRef, useState } from 'react';
import { Animated, type GestureResponderHandlers, Pressable, StyleSheet, View } from 'react-native';
import type { LikeType } from '~/graphql/generated/schema';
import { color, gStyles, useNativeDriver, wx } from '~/theme';
import { t } from '~/translations';
import { Overlay } from '../Overlay';
import { emojiOf, likeTypes } from '../PVEmoji';
import { PvTouchable } from '../PvTouchable';
import type { Place } from './pickerRules';

const labels: Record<LikeType, string> = {
  like: 'LIKE',
  love: 'REACTION_LOVE',
  congrats: 'REACTION_CONGRATS',
  goodIdea: 'REACTION_GOOD_IDEA',
};

const fontSize = 24;
const pointedSize = 38;

interface ReactionProps {
  type: LikeType;
  isPointed: boolean;
  onPress: () => void;
  onPlace: (place: Place) => void;
}

const Reaction = ({ type, isPointed, onPress, onPlace }: ReactionProps) => {
  const view = useRef<ComponentRef<typeof View>>(null);
  const [scale] = useState(() => new Animated.Value(1));
  useEffect(() => {
    const toValue = isPointed ? pointedSize / fontSize : 1;
    Animated.timing(scale, { toValue, duration: 100, useNativeDriver }).start();
  }, [isPointed, scale]);
  const measure = () =>
    view.current?.measureInWindow((x, y, width, height) => onPlace({ x: x + width / 2, y: y + height / 2 }));
  return (
    <View ref={view} onLayout={measure}>
      <PvTouchable style={styles.reaction} onPress={onPress} aria-label={t(labels[type])}>
        <Animated.Text style={[styles.emoji, { transform: [{ scale }] }]} allowFontScaling={false}>
          {emojiOf(type)}
        </Animated.Text>
      </PvTouchable>
    </View>
  );
};

interface PickerProps {
  isOpen: boolean;
  /** Of the pill: its left edge, and its distance from the bottom of the window. */
  place: { left: number; bottom: number };
  pointed?: LikeType;
  onChoose: (type: LikeType) => void;
  onPlace: (type: LikeType, place: Place) => void;
  onClose: () => void;
  panHandlers: GestureResponderHandlers;
}

/** The four reactions in a pill over the post. */
export const Picker = ({ isOpen, place, pointed, onChoose, onPlace, onClose, panHandlers }: PickerProps) => (
  <Overlay isInRows aria-label={t('REACTIONS')} visible={isOpen} onRequestClose={onClose}>
    <View style={gStyles.utils.flex1} {...panHandlers}>
      <Pressable style={StyleSheet.absoluteFill} onPress={onClose} tabIndex={-1} accessible={false} />
      <View style={[styles.pill, place]}>
        {likeTypes.map((type) => (
          <Reaction
            key={type}
            type={type}
            isPointed={type === pointed}
            onPress={() => onChoose(type)}
            onPlace={(measured) => onPlace(type, measured)}
          />
        ))}
      </View>
    </View>
  </Overlay>
);

const styles = StyleSheet.create({
  pill: {
    ...gStyles.utils.borderShadowNew,
    position: 'absolute',
    width: wx(208),
    height: wx(48),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-evenly',
    borderRadius: wx(48),
    backgroundColor: color.mainBackground,
  },
  reaction: { width: 44, height: wx(48), alignItems: 'center', justifyContent: 'center' },
  emoji: { fontSize },
});
