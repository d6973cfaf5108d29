export type { AvailabilityStatus } from './availability/rangeRules';
export { addResaToCalendar } from './booked/bookingCalendar';
export { handleReservationCancellation } from './booked/bookingCancellation';
export {
  calculateTotalPrice,
  candEditReservation,
  canUserValidateReservation,
  isReservationCancelable,
} from './booked/bookingRights';
export {
  __updateCancelReservationStats,
  __updateReservationRejectionSuggestionStats,
  __updateSendManagerActionStats,
  __updateStatsFromValidPayment,
} from './booked/bookingStatistics';
export { type BookingStatusPill, getReservationStatus, isCheckinTime } from './booked/bookingStatus';
export { completeTimes, type SentBooking } from './booked/bookingTimes';
export {
  loadBookingForm,
  loadExtraServices,
  loadExtraServicesTypes,
  loadResourceDetails,
  loadResourceTimeSlots,
} from './bookingScreens';
export {
  cancelPaidReservation,
  getCompanyListBySearchCriteria,
  getCondoDefaultContacts,
  getReservationListDatas,
  getReservationTypeList,
  getResourcesData,
  getResourcesList,
  getResourcesListBySearchCriteria,
  getResourcesWithAvailability,
  getVeveviDReplayCallForReservation,
  type ResourceAvailability,
  readReservationDetails,
  reservationRefundPolicy,
  updateBookStatus,
  validateFreePayableBook,
  validateOutsidePayment,
} from './bookingService';
export type {
  BookedService,
  Booking,
  BookingDetails,
  DefaultContacts,
  HalfDaySlot,
  RefundSettings,
} from './bookingTypes';
export { PromoCodeEntry } from './form/components/PromoCodeEntry';
export { getCategoryName } from './form/extraServices';
export { type Means, toggleMeans } from './form/paymentChoice';
export { type PromoCodeField, usePromoCodeCheck, useSendingWithCode } from './form/promoCodeCheck';
export { getBookingDuration, getResourcePriceOrderedItem } from './prices/priceSummary';
export type { PaymentMethodChoice } from './prices/priceTypes';
export { getPriceInCredit, getReservationReductions } from './prices/reductions';
export type { RefundData, RefundOffer } from './prices/refundTypes';
export {
  checkResourceImageIsCustomized,
  DEFAULT_DURATION,
  getIncludedServiceName,
  getPaymentData,
  isRoom,
} from './resource/resourceOffer';
export type { ResourceFilterCriteria } from './resourceCriteria';
export type { Resource, ResourceDetails, TakenSlot } from './resourceTypes';
export { Reservation } from './store/Reservation';
export { useResa } from './store/useResa';
