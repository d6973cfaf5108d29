import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { IS_IOS, wx } from '~/theme';
import { t } from '~/translations';
import { PvImage } from './PvImage';
import { PvTouchable, touchArea } from './PvTouchable';

interface PvStarsRateProps {
  /** Up to 5; a started star is a full one. */
  rating?: number;
  size?: number;
  onPress?: (rating: number) => void;
  disabled?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
}

const stars = [1, 2, 3, 4, 5];

export const PvStarsRate = ({ rating = 0, size = wx(24), onPress, disabled, containerStyle }: PvStarsRateProps) => {
  const draw = (star: number) => {
    if (rating > star - 1) return <PvImage name="starFull" size={size} />;
    return <PvImage name={disabled ? 'starGray' : 'starEmpty'} size={size} />;
  };
  if (disabled) {
    return (
      <View
        accessible={IS_IOS}
        role="img"
        aria-label={t('YOUR_RATING_NOTE', { rate: rating })}
        style={[styles.row, containerStyle]}
      >
        {stars.map((star) => (
          <View key={star}>{draw(star)}</View>
        ))}
      </View>
    );
  }
  return (
    <View role="radiogroup" aria-label={t('YOUR_RATING')} style={[styles.row, containerStyle]}>
      {stars.map((star) => (
        <PvTouchable
          key={star}
          role="radio"
          aria-checked={star === Math.ceil(rating)}
          aria-label={t('YOUR_RATING_NOTE', { rate: star })}
          onPress={() => onPress?.(star)}
          style={touchArea(size)}
        >
          {draw(star)}
        </PvTouchable>
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-evenly' },
});
