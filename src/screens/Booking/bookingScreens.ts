/** The screens of this feature, for whoever registers them. */
export const loadBookingForm = () => import('./form/ReservationFormScreenContainer');
export const loadExtraServices = () => import('./form/ExtraServicesForm');
export const loadExtraServicesTypes = () => import('./form/ExtraServicesCategories');
export const loadResourceDetails = () => import('./resource/ResourceDetailScreenContainer');
export const loadResourceTimeSlots = () => import('./resource/ResourceTimeSlotsContainer');
