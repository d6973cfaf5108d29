import { Loaded } from '~/components/Loaded';
import { Pv404NotFound } from '~/components/Pv404NotFound';
import { useCondo, useUser } from '~/core/buildings';
import { channel, collection, useOneFromCollection, usePublication } from '~/server/meteor';
import { PvRestrictedAccess } from '~/shell/gates/PvRestrictedAccess';
import { isServiceVisible } from '../offer';
import { OrderForm, type OrderFormProps } from './OrderForm';

interface MarketServiceDetailProps extends Omit<OrderFormProps, 'service' | 'parent' | 'line'> {
  serviceId: string;
  /** The basket's line that is edited. */
  reservationId?: string;
}

/** A service of the marketplace, to read and to order. */
const MarketServiceDetail = ({ serviceId, reservationId, ...form }: MarketServiceDetailProps) => {
  const { id: condoId } = useCondo();
  const { role, companyByCondo = {} } = useUser();
  const publication = usePublication(channel.marketPlaceServiceDetails, serviceId, condoId);
  const linePublication = usePublication(reservationId && channel.marketPlaceReservationDetails, reservationId);
  usePublication(condoId && channel.marketPlaceBasket, condoId);
  const service = useOneFromCollection(collection.marketServices, { _id: serviceId });
  const parent = useOneFromCollection(collection.marketServices, { _id: service?.parentServiceId ?? '' });
  const line = useOneFromCollection(collection.marketReservations, { _id: reservationId ?? '' });

  const isThere = service && (!service.parentServiceId || parent) && (!reservationId || line);
  if (!isThere) {
    return (
      <Loaded from={[publication, linePublication]}>
        <Pv404NotFound setButtons={form.setButtons} />
      </Loaded>
    );
  }
  const viewer = { isManager: role === 'manager', companyId: companyByCondo[service.condoId] };
  if (!isServiceVisible(service, viewer, parent)) return <PvRestrictedAccess setButtons={form.setButtons} />;
  return <OrderForm key={service._id} {...form} {...{ service, parent, line }} />;
};
export default MarketServiceDetail;
