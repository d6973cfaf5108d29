import { ScrollView } from 'react-native';
import { Pv404NotFound } from '~/components/Pv404NotFound';
import { PvPageContent } from '~/components/PvPageContent';
import { useCondo } from '~/core/buildings';
import { pushScreen } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { Catalogue } from './components/Catalogue';
import { ConciergeLoaded } from './components/ConciergeLoaded';
import { getTarget, isPriced } from './conciergeRules';
import { type BEAServiceItem, conciergeService } from './conciergeService';
import { notAuth } from './notAuth';
import { useConciergeLoad } from './useConciergeLoad';

interface BEAServicesListDetailsProps extends Pick<ScreenProps, 'setButtons'> {
  serviceId: string;
  /** Without one, what lies right below the service. */
  categoryId: string | null;
  /** Shows the user's orders. */
  goToUpcoming?: () => void;
}

/** A level of the concierge's catalogue: further categories, or products with their prices. */
const BEAServicesListDetails = (props: BEAServicesListDetailsProps) => {
  const { serviceId, categoryId, goToUpcoming, setButtons } = props;
  const condoId = useCondo().id ?? '';
  const level = useConciergeLoad(
    () => conciergeService.getCategories(condoId, serviceId, categoryId),
    [condoId, serviceId, categoryId],
  );

  const open = (row: BEAServiceItem) => {
    const passProps = { ...getTarget(row, serviceId), goToUpcoming };
    if (!isPriced(row)) return pushScreen({ screen: 'conciergerie.details', title: row.Name, passProps });
    return pushScreen({
      screen: 'conciergerie.serviceDetails',
      title: row.Name,
      passProps: { ...passProps, servicePriceId: row.Id },
    });
  };
  return (
    <PvPageContent border>
      <ConciergeLoaded from={level} empty={<Pv404NotFound setButtons={setButtons} />}>
        {(rows) => (
          <ScrollView>
            <Catalogue rows={rows} sign=" €" onOpen={(row) => void open(row)} />
          </ScrollView>
        )}
      </ConciergeLoaded>
    </PvPageContent>
  );
};
export default notAuth(BEAServicesListDetails);
