import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvTouchable, touchArea } from '~/components/PvTouchable';
import { useAttempt } from '~/core/hooks';
import { Reservation, type Resource } from '~/screens/Booking';
import { color, wx } from '~/theme';
import { t } from '~/translations';

interface FavoriteHeartProps {
  resource: Pick<Resource, '_id' | 'condoId' | 'isFavorite'>;
  /** On whatever colours. */
  isOnPicture?: boolean;
  style?: StyleProp<ViewStyle>;
}

const size = wx(24);

/** Makes a resource one of the user's favourites, or takes that back. */
export const FavoriteHeart = ({ resource: { _id, condoId, isFavorite }, isOnPicture, style }: FavoriteHeartProps) => {
  const { attempt } = useAttempt();
  return (
    <PvTouchable
      aria-label={t(isFavorite ? 'REMOVE_FROM_FAVORITES' : 'ADD_TO_FAVORITES')}
      onPress={() => attempt(() => Reservation.data.resources.setResourceAsFavorite(condoId, _id, !isFavorite))}
      style={[touchArea(size), style]}
    >
      <View style={[styles.circle, isOnPicture && styles.ground]}>
        <PvImage name={isFavorite ? 'heart_filled' : 'heart_empty'} color="primary" size={wx(isOnPicture ? 16 : 20)} />
      </View>
    </PvTouchable>
  );
};

const styles = StyleSheet.create({
  circle: { width: size, height: size, alignItems: 'center', justifyContent: 'center', borderRadius: size / 2 },
  ground: { backgroundColor: color.background.white },
});
