import { StyleSheet, View } from 'react-native';
import { PvHeader } from '~/components/PvHeader';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvViewAttachmentCarousel } from '~/components/PvViewAttachmentCarousel';
import { getIncludedServiceName, type ResourceDetails } from '~/screens/Booking';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';

/** What the resource of a booking offers, and how it looks. */
export const BookedResource = ({ resource }: { resource: ResourceDetails }) => {
  const { includedServices, description, photos, type } = resource;
  return (
    <>
      {includedServices?.length ? (
        <View>
          <PvHeader title={t('RESERVATION__AVAILABLE_SERVICES')} />
          <View style={styles.services}>
            {includedServices.map((service) => (
              <View key={service} style={styles.service}>
                <View style={styles.badge}>
                  <PvImage name={`reservationType${service}`} size={wx(16)} />
                </View>
                <PvText
                  title={getIncludedServiceName(service)}
                  style={[gStyles.text.regular14, gStyles.utils.flexShrink1]}
                />
              </View>
            ))}
          </View>
        </View>
      ) : null}
      {description ? <PvText hyperlink title={description} style={styles.description} /> : null}
      {type !== 'workstation' && photos?.length ? (
        <PvViewAttachmentCarousel hideFileName isFilled section="reservation" attachments={photos} />
      ) : null}
    </>
  );
};

const styles = StyleSheet.create({
  services: { flexDirection: 'row', flexWrap: 'wrap', rowGap: wx(8), paddingHorizontal: wx(16) },
  service: { flexDirection: 'row', alignItems: 'center', gap: wx(8), width: '50%', paddingRight: wx(8) },
  badge: {
    width: wx(32),
    height: wx(32),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: wx(16),
    backgroundColor: color.background.gray,
  },
  description: { ...gStyles.text.regular14, padding: wx(16) },
});
