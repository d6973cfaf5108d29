import type { ModuleDescriptor } from '~/navigation/types';
import { loadQrScanner } from '~/screens/QrCode';
import { t } from '~/translations';
import { findReservationTarget } from './redirection';

/** The whole of booking comes with the first screen that needs it, not with the first page. */
const loadBooking = () => import('~/screens/Booking');

export const Reservation = {
  module: 'reservations' as const,
  permissions: ['reservation.see'],
  menuConfig: {
    testID: 'reservation-sub-menu',
    badge: ['reservation', 'reservation_reject', 'reservation_pending'],
    title: t('RESERVATION'),
    icon: 'module-reservation',
  },
  redirectionConfig: {
    __oldRedirections: ['reservation', 'reservation-qa', 'reservation-map', 'reservation-confirm'],
    webPath: 'reservation',
    webConfig: {
      '/details': { screen: 'details', query: '/:reservationId' },
      '/manage': { screen: 'details', query: '?id=reservationId' },
      '/reservation-confirm': { screen: 'confirmUbigreen', query: '/:token' },
      '/my': { screen: 'details', query: '?id=reservationId' },
    },
    loggedoutPath: ['confirmUbigreen'],
    transform: findReservationTarget,
  },
  screens: {
    index: {
      load: () => import('./ReservationScreenContainer'),
      title: t('RESERVATION'),
      isRoot: true,
      needsCondo: true,
    },
    newBooking: { load: () => import('./search/NewBooking'), title: t('RESERVATION'), needsCondo: true },
    formPreference: {
      load: () => import('./search/ResourcesPreferencesFormScreen'),
      title: t('RESERVATION__SELECT_PREF'),
    },
    form: { load: async () => (await loadBooking()).loadBookingForm(), title: t('RESERVATION__BOOK_RESOURCE') },
    resourceDetails: {
      load: async () => (await loadBooking()).loadResourceDetails(),
      title: t('RESERVATION__RESOURCE_DETAILS'),
    },
    details: {
      load: () => import('./ReservationDetailsScreenContainer'),
      title: t('RESERVATION__BOOKING_DETAILS'),
    },
    resourcesTimeSlot: { load: async () => (await loadBooking()).loadResourceTimeSlots(), title: '' },
    extraServicesTypes: {
      load: async () => (await loadBooking()).loadExtraServicesTypes(),
      title: t('ADD_EXTRA_SERVICES'),
      isModal: true,
    },
    extraServices: { load: async () => (await loadBooking()).loadExtraServices(), title: '', isModal: true },
    extraServicesBooked: {
      load: () => import('./ExtraServicesBookedModal'),
      title: t('RESERVATION__BOOKED_SERVICES'),
      isModal: true,
    },
    managerCancelBook: {
      load: () => import('./CancelBookScreen'),
      title: t('RESERVATION__CANCEL_BOOKING'),
      isModal: true,
    },
    bookingConfirmation: {
      load: () => import('./BookingConfirmation'),
      title: t('BOOKING_CONFIRMATION'),
      isModal: true,
      noNavLeftButton: true,
    },
    refundPolicy: { load: () => import('./RefundPolicy'), title: t('RESERVATION__REFUND_POLICY') },
    managerFilter: { load: () => import('./ManagerFilter'), title: t('FILTER_BY') },
    'managerFilter.filterList': { load: () => import('./FilterList'), title: '', isModal: true },
    reservationsList: { load: () => import('./FilterResult'), title: t('RESERVATION__FILTERED_RESULTS') },
    floorMap: { load: () => import('./search/ReservationFloorMapScreen'), title: t('RESERVATION') },
    confirmUbigreen: { load: () => import('./ConfirmLinkScreen'), title: t('RESERVATION'), skipPermissions: true },
    qrCodeScanner: { load: loadQrScanner, title: t('RESERVATION'), noNavBar: true },
    resourceSelect: { load: () => import('./ResourceSelectScreen'), title: t('SELECT_RESOURCES') },
    participants: { load: () => import('./ParticipantsScreen'), title: t('LIST_PARTICIPANT'), isModal: true },
  },
} satisfies ModuleDescriptor;
