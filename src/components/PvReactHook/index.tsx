import { useRef, useState } from 'react';
import {
  type GestureResponderEvent,
  PanResponder,
  type PanResponderGestureState,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import type { LikeableModules, LikeType } from '~/graphql/generated/schema';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { PvImage } from '../PvImage';
import { PvText } from '../PvText';
import { PvTouchable } from '../PvTouchable';
import { Picker } from './Picker';
import { findPointed, isDrag, type Place } from './pickerRules';
import { useReaction } from './useReaction';

interface PvReactHookProps {
  /** The user's own reaction. */
  userLike?: string | null;
  /** The post or comment. */
  entity?: { _id: string };
  module: LikeableModules;
  /** Told false when the picker opens and true when it closes, so that nothing scrolls under a dragging finger. */
  toggleScroll?: (isFree: boolean) => void;
  reactPostAnimation?: (isFree: boolean) => void;
  /** Nothing stands beside the button. */
  onlyFooterItem?: boolean;
  hideIcon?: boolean;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

const reach = { x: wx(24), y: wx(200) };

/** Likes a post, or takes the reaction back; a long press offers all reactions, to be tapped or dragged to. */
export const PvReactHook = (props: PvReactHookProps) => {
  const { userLike, entity, module, onlyFooterItem, hideIcon } = props;
  const { width, height } = useWindowDimensions();
  const react = useReaction(module, entity?._id);
  const [place, setPlace] = useState<{ left: number; bottom: number }>();
  const [pointed, setPointed] = useState<LikeType>();
  const places = useRef<Partial<Record<LikeType, Place>>>({});

  const tellMovement = (isFree: boolean) => {
    props.toggleScroll?.(isFree);
    props.reactPostAnimation?.(isFree);
  };
  const open = ({ nativeEvent: { pageY } }: GestureResponderEvent) => {
    tellMovement(false);
    const finger = pageY ?? height / 2; // a key has no place
    setPlace({ left: onlyFooterItem ? width / 4 : wx(48), bottom: height - finger + wx(32) });
  };
  const close = () => {
    setPlace(undefined);
    setPointed(undefined);
    places.current = {};
    tellMovement(true);
  };
  const choose = (type: LikeType) => {
    void react(type, true);
    close();
  };
  const release = async ({ moveX, moveY }: PanResponderGestureState) => {
    const chosen = findPointed({ x: moveX, y: moveY }, places.current, reach);
    if (chosen && (await react(chosen, true))) close();
  };

  // The responder lives as long as the button, and a drag goes on while the picker is drawn again.
  const latest = useRef({ isOpen: false, release });
  latest.current = { isOpen: place !== undefined, release };
  const [{ panHandlers }] = useState(() =>
    PanResponder.create({
      onMoveShouldSetPanResponderCapture: (_, gesture) => latest.current.isOpen && isDrag(gesture),
      onPanResponderTerminationRequest: () => false,
      onPanResponderMove: (_, { moveX, moveY }) =>
        setPointed(findPointed({ x: moveX, y: moveY }, places.current, reach)),
      onPanResponderRelease: (_, gesture) => void latest.current.release(gesture),
    }),
  );

  return (
    <View {...panHandlers} style={props.style}>
      <PvTouchable
        style={styles.button}
        aria-pressed={Boolean(userLike)}
        onPress={() => react('like', !userLike)}
        onLongPress={open}
      >
        {!hideIcon && <PvImage name={userLike ? 'likeActive' : 'likeInactive'} size={wx(20)} />}
        <PvText title={t('LIKE')} numberOfLines={1} style={[gStyles.text.regular14, props.textStyle]} />
      </PvTouchable>
      <Picker
        isOpen={place !== undefined}
        place={place ?? { left: 0, bottom: 0 }}
        pointed={pointed}
        onChoose={choose}
        onPlace={(type, measured) => {
          places.current[type] = measured;
        }}
        onClose={close}
        panHandlers={panHandlers}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  button: { minHeight: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: wx(8) },
});
