import { ScrollView, StyleSheet, View } from 'react-native';
import { ContactRow } from '~/components/ContactRow';
import { PvHeader } from '~/components/PvHeader';
import { PvRefreshControl } from '~/components/PvRefreshControl';
import { useCondo } from '~/core/buildings';
import { getPhoneAddress } from '~/core/people';
import { pushScreen } from '~/navigation/operations';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { Catalogue } from './components/Catalogue';
import { ConciergeLoaded } from './components/ConciergeLoaded';
import { getTarget } from './conciergeRules';
import { type BEAServiceItem, conciergeService } from './conciergeService';
import { notAuth } from './notAuth';
import { useConciergeLoad } from './useConciergeLoad';

interface BEAServicesListProps {
  /** Shows the user's orders. */
  goToUpcoming: () => void;
}

const ServicesList = ({ goToUpcoming }: BEAServicesListProps) => {
  const condoId = useCondo().id ?? '';
  const concierge = useConciergeLoad(() => conciergeService.getData(condoId), [condoId]);

  const open = (service: BEAServiceItem) =>
    void pushScreen({
      screen: 'conciergerie.details',
      title: service.Name,
      passProps: { ...getTarget(service, null), goToUpcoming },
    });
  return (
    <ConciergeLoaded from={concierge}>
      {({ lodge, services }) => (
        <ScrollView
          contentContainerStyle={styles.page}
          refreshControl={
            <PvRefreshControl refreshing={concierge.isRefreshing} onRefresh={() => void concierge.refresh()} />
          }
        >
          <PvHeader title="Bien être à la carte" textStyle={styles.heading} />
          <View style={styles.desk}>
            <ContactRow icon="clock" text={lodge?.Opendate?.join('\n') ?? ''} />
            <ContactRow icon="location" text={lodge?.Location ?? ''} />
            <ContactRow icon="phone" text={lodge?.Phone ?? ''} address={lodge?.Phone && getPhoneAddress(lodge.Phone)} />
            <ContactRow icon="termsOfUse" text={t('CGU')} address={lodge?.LastCguPath} />
          </View>
          <PvHeader title={t('AVAILABLE_SERVICES_ITEMS')} textStyle={styles.heading} />
          <Catalogue rows={services} onOpen={open} />
        </ScrollView>
      )}
    </ConciergeLoaded>
  );
};
/** The concierge's desk, and its services. */
export const BEAServicesList = notAuth(ServicesList);

const styles = StyleSheet.create({
  page: { paddingBottom: wx(24) },
  heading: { textTransform: 'uppercase' },
  desk: { ...gStyles.ph16, paddingVertical: wx(8) },
});
