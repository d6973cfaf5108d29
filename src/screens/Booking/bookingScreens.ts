/** The screens of this feature, for whoever registers them. */
export const loadBookingForm = () => import('./ReservationFormScreenContainer');
export const loadExtraServices = () => import('./ExtraServicesForm');
export const loadExtraServicesTypes = () => import('./ExtraServicesCategories');
export const loadResourceDetails = () => import('./ResourceDetailScreenContainer');
export const loadResourceTimeSlots = () => import('./ResourceTimeSlotsContainer');
