import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { getAvailabilityLook } from '~/components/AvailabilitySheet';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import { Skeleton } from '~/components/Skeleton';
import { useCondoColors } from '~/core/buildings';
import type { AvailabilityStatus, Resource } from '~/screens/Booking';
import { color, gStyles, wx } from '~/theme';
import type { Booker } from '../foundResources';
import { FavoriteHeart } from './FavoriteHeart';

/** Flat, so that a card whose desk and booker stay the same isn't drawn again. */
interface DeskCardProps extends Booker {
  resource: Resource;
  resourceStatus: AvailabilityStatus;
  isSelected?: boolean;
  onPress: (resource: Resource) => void;
}

const dots: Record<AvailabilityStatus, string> = {
  available: color.status.green,
  booked: color.status.red,
  closed: color.inactive,
  unavailable: color.inactive,
};

/** A desk among many: whether it is free, and who has it otherwise. */
export const DeskCard = memo(({ resource, resourceStatus, isSelected, onPress, ...booker }: DeskCardProps) => {
  const { primary } = useCondoColors();
  const isBooked = resourceStatus === 'booked';
  const { userFirstName: firstName, userLastName: lastName, avatarId } = booker;
  const forUser = { firstName, lastName, avatar: avatarId ? { fileId: avatarId } : undefined };
  const name = resource.name ?? '';
  return (
    <View style={[styles.card, isSelected && { borderWidth: 2, borderColor: primary }]}>
      <PvTouchable
        onPress={() => onPress(resource)}
        aria-label={`${name}, ${getAvailabilityLook({ status: resourceStatus, bookerName: firstName }).text}`}
        aria-selected={Boolean(isSelected)}
        style={styles.content}
      >
        <View style={[styles.dot, { backgroundColor: dots[resourceStatus] }]} />
        {isBooked && (
          <View style={styles.booker}>
            <PvUserAvatar small forUser={forUser} disableContactBtn />
          </View>
        )}
        <PvText
          title={name}
          numberOfLines={1}
          maxFontSizeMultiplier={1.5} // a desk's number is at the end
          style={isBooked ? gStyles.text.gray12 : gStyles.text.regular14}
        />
      </PvTouchable>
      <FavoriteHeart resource={resource} style={styles.heart} />
    </View>
  );
});

export const DeskCardSkeleton = ({ num = 1 }: { num?: number }) => (
  <View style={styles.skeletons}>
    {Array.from({ length: num }, (_, place) => (
      <View key={place} style={[styles.card, styles.centered]}>
        <View style={styles.dot}>
          <Skeleton style={styles.paleDot} />
        </View>
        <Skeleton style={styles.bar} />
      </View>
    ))}
  </View>
);

const dotSize = wx(12);

const styles = StyleSheet.create({
  card: {
    ...gStyles.border.roundBorderWithShadow,
    width: wx(100),
    height: wx(100),
    backgroundColor: color.background.white,
  },
  centered: { alignItems: 'center', justifyContent: 'center' },
  content: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: wx(4), padding: wx(8) },
  dot: {
    position: 'absolute',
    top: wx(8),
    left: wx(8),
    width: dotSize,
    height: dotSize,
    borderRadius: dotSize / 2,
  },
  heart: { position: 'absolute', top: wx(4), right: wx(4) },
  booker: { marginTop: wx(8) },
  skeletons: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    columnGap: wx(12),
    rowGap: wx(16),
  },
  paleDot: { width: dotSize, height: dotSize, borderRadius: dotSize / 2 },
  bar: { width: wx(30), height: wx(4) },
});
