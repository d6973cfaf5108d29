/*
 * Offers what a credit or code can be limited to: three fixed kinds first, then the building's own
 * priced services, then its rooms with a price list, each as a value to keep and a text to show.
 */
import { resources } from '../bookings/resources.mts';
import type { Building } from '../building.mts';
import { isPriced, servicesIn } from '../market/marketServices.mts';

/** What credits and codes can be for: everything, everything of a kind, or single services and rooms that cost something. */
export const listPaidItems = (building: Building, condoId: string) => {
  const services = servicesIn(building, condoId);
  // A price on a variant is enough: a parent without one is still listed, under its own id, if one
  // of its variants is priced.
  const isSold = (id: string) =>
    services.some((service) => (service._id === id || service.parentServiceId === id) && isPriced(service));
  const rooms = building.list(resources).filter((resource) => resource.condoId === condoId);
  return [
    ...['all', 'all_mp', 'all_resource'].map((id) => ({ value: { id }, displayValue: id })),
    ...services
      .filter(({ _id, parentServiceId, isThirdParty }) => !parentServiceId && !isThirdParty && isSold(_id))
      .map(({ _id: id, title }) => ({ value: { id, type: 'marketPlace' }, displayValue: title })),
    ...rooms
      .filter(({ priceList }) => priceList.length > 0)
      .map(({ _id: id, name }) => ({ value: { id, type: 'resource' }, displayValue: name })),
  ];
};
