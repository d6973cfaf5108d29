import { StyleSheet, View } from 'react-native';
import { IconLine } from '~/components/IconLine';
import { PvHeader } from '~/components/PvHeader';
import { PvText } from '~/components/PvText';
import { translateFloor } from '~/core/buildings';
import { numberFormat, withLabel } from '~/core/texts';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { Resource } from '../../resourceTypes';
import { getIncludedServiceName, isRoom } from '../resourceOffer';

const countedTypes = ['edl', 'equipment'];

const getFacts = ({ type, floor, surfaceArea, quantity, seatsPlaces, standingPlaces }: Resource) => {
  const quantityLabel = t(countedTypes.includes(type ?? '') ? 'QUANTITY' : 'RESERVATION__AVAILABLE');
  return [
    { icon: 'location', text: translateFloor(floor) },
    surfaceArea ? { icon: 'ruler', text: `${numberFormat(surfaceArea)} ${t('M2')}` } : undefined,
    quantity ? { icon: 'quantity', text: withLabel(quantityLabel, numberFormat(quantity)) } : undefined,
    isRoom(type) && seatsPlaces
      ? { icon: 'chair', text: `${numberFormat(seatsPlaces)} ${t(seatsPlaces > 1 ? 'SEATS' : 'SEAT')}` }
      : undefined,
    isRoom(type) && standingPlaces
      ? { icon: 'standing', text: `${numberFormat(standingPlaces)} ${t('RESERVATION__STANDING')}` }
      : undefined,
  ].filter((fact) => fact !== undefined);
};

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
                <IconLine icon={`reservationType${service}`} text={getIncludedServiceName(service)} />
              </View>
            ))}
          </View>
        </View>
      )}
      <View>
        <PvHeader title={t('RESERVATION__RESOURCE_INFO')} containerStyle={styles.header} />
        <PvText title={withLabel(t('RESERVATION__RESOURCE_TYPE'), typeName)} style={gStyles.text.regular14} />
        <View style={styles.facts}>
          {getFacts(resource).map((fact) => (
            <IconLine key={fact.icon} {...fact} />
          ))}
        </View>
      </View>
    </>
  );
};

const styles = StyleSheet.create({
  header: { paddingHorizontal: 0 },
  services: { flexDirection: 'row', flexWrap: 'wrap' },
  service: { width: '50%', paddingVertical: wx(4), paddingRight: wx(8) },
  facts: { gap: wx(8), paddingVertical: wx(4) },
});
