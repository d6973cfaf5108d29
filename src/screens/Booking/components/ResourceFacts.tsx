import { StyleSheet, View } from 'react-native';
import { PvHeader } from '~/components/PvHeader';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { translateFloor } from '~/core/buildings';
import { numberFormat, withLabel } from '~/core/texts';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { getIncludedServiceName, isRoom } from '../resourceOffer';
import type { Resource } from '../resourceTypes';

const countedTypes = ['edl', 'equipment'];

const getFacts = ({ type, floor, surfaceArea, quantity, seatsPlaces, standingPlaces }: Resource) => {
  const quantityLabel = t(countedTypes.includes(type ?? '') ? 'QUANTITY' : 'RESERVATION__AVAILABLE');
  return [
    { icon: 'location', text: translateFloor(floor) },
    surfaceArea ? { icon: 'ruler', text: `${numberFormat(surfaceArea)} ${t('M2')}` } : undefined,
    quantity ? { icon: 'quantity', text: `${quantityLabel}: ${numberFormat(quantity)}` } : undefined,
    isRoom(type) && seatsPlaces
      ? { icon: 'chair', text: `${numberFormat(seatsPlaces)} ${t(seatsPlaces > 1 ? 'SEATS' : 'SEAT')}` }
      : undefined,
    isRoom(type) && standingPlaces
      ? { icon: 'standing', text: `${numberFormat(standingPlaces)} ${t('RESERVATION__STANDING')}` }
      : undefined,
  ].filter((fact) => fact !== undefined);
};

const Fact = ({ icon, text }: { icon: string; text: string }) => (
  <View style={styles.fact}>
    <PvImage name={icon} size={wx(16)} />
    <PvText title={text} style={[gStyles.text.regular14, gStyles.utils.flexShrink1]} />
  </View>
);

/** What comes with a resource, and how large it is. */
export const ResourceFacts = ({ resource, typeName }: { resource: Resource; typeName: string }) => {
  const services = resource.includedServices ?? [];
  return (
    <>
      {services.length > 0 && (
        <View>
          <PvHeader title={t('RESERVATION__AVAILABLE_SERVICES')} containerStyle={styles.header} />
          <View style={styles.services}>
            {services.map((service) => (
              <View key={service} style={styles.service}>
                <Fact icon={`reservationType${service}`} text={getIncludedServiceName(service)} />
              </View>
            ))}
          </View>
        </View>
      )}
      <View>
        <PvHeader title={t('RESERVATION__RESOURCE_INFO')} containerStyle={styles.header} />
        <PvText title={withLabel(t('RESERVATION__RESOURCE_TYPE'), typeName)} style={gStyles.text.regular14} />
        {getFacts(resource).map((fact) => (
          <Fact key={fact.icon} {...fact} />
        ))}
      </View>
    </>
  );
};

const styles = StyleSheet.create({
  header: { paddingHorizontal: 0 },
  services: { flexDirection: 'row', flexWrap: 'wrap' },
  service: { width: '50%' },
  fact: { flexDirection: 'row', alignItems: 'center', gap: wx(8), paddingVertical: wx(4), paddingRight: wx(8) },
});
