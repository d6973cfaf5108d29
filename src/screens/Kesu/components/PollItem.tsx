/*
 * Draws one poll option as a row, with a bar behind the text that shows its share of the votes.
 * While editable, the row is a checkbox; otherwise it is a plain view. No vote is kept here: a
 * press reports the opposite of checked, and the tick moves once the parent passes new props. Only
 * the bar's animated length is state.
 */
import { useEffect, useState } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { CheckMark } from '~/components/PvCheckbox';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { useCondoColors } from '~/core/buildings';
import { applyOpacityColor, getTextColor } from '~/core/colors';
import { canSlide } from '~/platform/motion';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';

interface PollItemProps {
  option: string;
  checked?: boolean;
  /** Told the option's key, and whether the user now votes for it. */
  onVote?: (keyItem: string, value: boolean) => void;
  style?: StyleProp<ViewStyle>;
  disabled?: boolean;
  keyItem: string;
  /** The share of the votes, between 0 and 1. */
  percentVotes?: number;
  numberVotes?: number;
  /** Without it, the option only shows its text. */
  editable?: boolean;
}

/** Lies behind the option, as long as its share. */
const ShareBar = ({ share }: { share: number }) => {
  const { primary } = useCondoColors();
  // Created once with the first share, so a new row shows its bar at the right length at once;
  // only later shares set it moving.
  const [length] = useState(() => new Animated.Value(share));
  useEffect(() => {
    if (!canSlide()) return length.setValue(share);
    // The native driver cannot animate a width, so this spring has to run in JavaScript.
    const movement = Animated.spring(length, { toValue: share, tension: 20, useNativeDriver: false });
    movement.start();
    return () => movement.stop();
  }, [length, share]);
  // A spring may swing past its target, and the clamp keeps the width in bounds: 0.25 gives 25%,
  // while 1.03 still gives 100%.
  const width = length.interpolate({ inputRange: [0, 1], outputRange: ['0%', '100%'], extrapolate: 'clamp' });
  return <Animated.View style={[styles.bar, { width, backgroundColor: applyOpacityColor(primary) }]} />;
};

/** One option of a post's poll. */
export const PollItem = ({
  option,
  checked = false,
  onVote,
  style,
  disabled,
  keyItem,
  percentVotes = 0,
  numberVotes = 0,
  editable = true,
}: PollItemProps) => {
  const { primary } = useCondoColors();
  // The bar comes first so that the text is drawn over it. The votes use a ternary because a share
  // of 0 with && would leave a bare 0 among the views, which React Native does not accept outside
  // a text.
  const content = (
    <>
      <ShareBar share={percentVotes} />
      {editable && <CheckMark checked={checked} />}
      <PvText title={option} style={[styles.text, !editable && styles.plainText]} />
      {percentVotes ? (
        <PvText
          title={t(numberVotes === 1 ? 'FEED_POLL__VOTE' : 'FEED_POLL__VOTES', { amount: numberVotes })}
          style={[gStyles.text.regular12, gStyles.text.underlined, { color: getTextColor(primary) }]}
        />
      ) : null}
    </>
  );
  if (!editable) return <View style={[styles.row, styles.plain, style]}>{content}</View>;
  return (
    <PvTouchable
      role="checkbox"
      aria-checked={checked}
      aria-label={option}
      disabled={disabled}
      onPress={() => onVote?.(keyItem, !checked)}
      style={[styles.row, disabled && gStyles.utils.halfOpacity, style]}
    >
      {content}
    </PvTouchable>
  );
};

/**
 * The hidden overflow cuts the bar off at the row's rounded corners.
 */
const styles = StyleSheet.create({
  row: {
    ...gStyles.border.bordered,
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(8),
    minHeight: 44,
    paddingVertical: wx(8),
    paddingHorizontal: wx(12),
    overflow: 'hidden',
    borderRadius: wx(8),
  },
  plain: { backgroundColor: color.background.gray },
  bar: { position: 'absolute', top: 0, bottom: 0, left: 0 },
  text: { ...gStyles.text.regular14, flex: 1 },
  plainText: { marginLeft: wx(16), color: color.text.lightGray },
});
