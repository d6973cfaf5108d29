import { StyleSheet, View } from 'react-native';
import { IconLine } from '~/components/IconLine';
import { ImageWithLoader } from '~/components/ImageWithLoader';
import { PvImage } from '~/components/PvImage';
import { PvStatus } from '~/components/PvStatus';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { color, gStyles, wx } from '~/theme';
import type { RestaurantRecord } from '../restaurantRecords';
import { getOpeningHours, getPictureAddress, getQueue } from '../restaurantRules';

interface RIERestaurantListItemProps {
  restaurant: RestaurantRecord;
  onPress: () => void;
}

export const RIERestaurantListItem = ({ restaurant, onPress }: RIERestaurantListItemProps) => {
  const picture = getPictureAddress(restaurant);
  const queue = getQueue(restaurant);
  const hours = getOpeningHours(restaurant);
  return (
    <PvTouchable onPress={onPress} style={styles.card}>
      <View style={styles.frame}>
        {picture ? (
          <ImageWithLoader thumb={picture} style={styles.picture} errorContainerStyle={styles.noPicture} />
        ) : (
          <View style={styles.noPicture}>
            <PvImage name="food" size={wx(56)} />
          </View>
        )}
      </View>
      <View style={styles.texts}>
        <PvText title={restaurant.name} numberOfLines={2} style={gStyles.text.bold16} />
        {queue && <PvStatus text={queue.text} color={queue.color} fill={queue.isFilled} />}
        {hours ? <IconLine icon="clock" text={hours} /> : null}
      </View>
    </PvTouchable>
  );
};

const side = wx(98);
const styles = StyleSheet.create({
  card: { ...gStyles.border.bottom, flexDirection: 'row', gap: wx(16), padding: wx(16) },
  frame: { width: side, height: side, overflow: 'hidden', borderRadius: wx(8), backgroundColor: color.background.gray },
  picture: { width: side, height: side },
  noPicture: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  texts: { flex: 1, justifyContent: 'center', gap: wx(8) },
});
