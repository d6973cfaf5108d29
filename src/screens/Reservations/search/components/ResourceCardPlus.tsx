import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvFilePreview } from '~/components/PvFilePreview';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { Skeleton } from '~/components/Skeleton';
import { translateFloor } from '~/core/buildings';
import { type AvailabilityStatus, checkResourceImageIsCustomized, type Resource } from '~/screens/Booking';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { FavoriteHeart } from './FavoriteHeart';
import { ResourcePriceLine } from './ResourcePriceLine';

const shownServices = 5;

const Photo = ({ photos, type }: Resource) => {
  const picture = checkResourceImageIsCustomized(type);
  if (photos?.[0]) {
    return (
      <PvFilePreview
        disabled
        attachment={photos[0]}
        section="reservation"
        resizeMode="cover"
        containerStyle={gStyles.utils.w100}
        style={styles.photo}
      />
    );
  }
  if (picture === 'noImage') return <PvImage name={picture} size={wx(24)} />;
  return <PvImage name={picture} resizeMode="cover" style={gStyles.utils.wh100} />;
};

const Services = ({ services }: { services: readonly string[] }) => (
  <View style={styles.services}>
    {services.slice(0, shownServices).map((service) => (
      <View key={service} style={styles.service}>
        <PvImage name={`reservationType${service}`} size={wx(16)} />
      </View>
    ))}
    {services.length > shownServices && (
      <View style={styles.service}>
        <PvImage name="add" size={wx(16)} />
      </View>
    )}
  </View>
);

const getPlaceText = ({ floor, seatsPlaces }: Resource) => {
  const seats = seatsPlaces ? ` • ${seatsPlaces} ${t(seatsPlaces > 1 ? 'SEATS' : 'SEAT')}` : '';
  return translateFloor(floor ?? 0) + seats;
};

interface ResourceCardPlusProps {
  resource: Resource;
  status?: AvailabilityStatus;
  /** The card fills its column without one. */
  width?: number;
  onPress: (resource: Resource) => void;
}

/** A room with what it looks like, offers and costs. */
export const ResourceCardPlus = memo(({ resource, status = 'available', width, onPress }: ResourceCardPlusProps) => (
  <View style={[styles.card, { width }]}>
    <PvTouchable onPress={() => onPress(resource)}>
      <View style={styles.picture}>
        <Photo {...resource} />
        {status !== 'available' && (
          <View style={styles.veil}>
            <PvText
              title={t(status === 'closed' ? 'CLOSED' : 'SLOT_UNAVAILABLE')}
              numberOfLines={4}
              style={[gStyles.text.boldWhite16, gStyles.text.center]}
            />
          </View>
        )}
        <Services services={resource.includedServices ?? []} />
        <View style={styles.place}>
          <PvText title={getPlaceText(resource)} style={styles.placeText} />
        </View>
      </View>
      <View style={styles.facts}>
        <View style={styles.title}>
          {resource.needsValidation && (
            <View style={styles.lock}>
              <PvImage name="lockWhite" size={wx(12)} aria-label={t('RESERVATION__NEED_VALIDATION')} />
            </View>
          )}
          <PvText title={resource.name ?? ''} numberOfLines={1} style={[gStyles.text.bold16, gStyles.utils.flex1]} />
          {resource.mail ? (
            <PvImage name="outlook" size={wx(20)} color={resource.isFavorite ? 'primary' : color.mainBackground} />
          ) : null}
        </View>
        <ResourcePriceLine resource={resource} />
      </View>
    </PvTouchable>
    <FavoriteHeart isOnPicture resource={resource} style={styles.heart} />
  </View>
));

export const ResourceCardPlusMockUp = ({ width }: { width?: number }) => (
  <View style={[styles.card, { width }]}>
    <View style={styles.picture}>
      <PvImage name="noImage" size={wx(24)} />
      <View style={styles.services}>
        {[0, 1, 2].map((place) => (
          <Skeleton key={place} style={styles.paleService} />
        ))}
      </View>
    </View>
    <View style={styles.facts}>
      <Skeleton style={{ width: wx(30), height: wx(5) }} />
      <Skeleton style={{ width: wx(60), height: wx(5) }} />
    </View>
  </View>
);

const pictureHeight = wx(140);
const serviceSize = wx(24);

const styles = StyleSheet.create({
  card: { ...gStyles.border.roundBorderWithShadow, backgroundColor: color.background.white },
  picture: {
    height: pictureHeight,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderTopLeftRadius: wx(8),
    borderTopRightRadius: wx(8),
    backgroundColor: color.lightGray,
  },
  photo: { width: '100%', height: pictureHeight },
  veil: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    padding: wx(16),
    backgroundColor: color.blackAlpha,
  },
  services: { position: 'absolute', top: wx(8), left: wx(8), flexDirection: 'row', gap: wx(4) },
  service: {
    width: serviceSize,
    height: serviceSize,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: serviceSize / 2,
    backgroundColor: color.background.white,
  },
  paleService: { width: wx(16), height: wx(16), borderRadius: wx(8) },
  heart: { position: 'absolute', top: wx(8), right: wx(8) },
  place: {
    position: 'absolute',
    right: wx(8),
    bottom: wx(8),
    paddingVertical: wx(4),
    paddingHorizontal: wx(8),
    borderRadius: wx(12),
    backgroundColor: color.text.primary,
  },
  placeText: { ...gStyles.text.regular12, color: color.text.whiteText },
  facts: { gap: wx(4), padding: wx(12) },
  title: { flexDirection: 'row', alignItems: 'center', gap: wx(8) },
  lock: {
    width: wx(20),
    height: wx(20),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: wx(10),
    backgroundColor: color.status.red,
  },
});
