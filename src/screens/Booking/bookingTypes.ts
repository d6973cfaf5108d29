import type { BookingDateObject } from '~/core/dates';
import type { Attachment } from '~/server/attachments';
import type { UserDocument } from '~/server/meteor/documents';
import type { RecordedPromoCode } from './prices/priceTypes';
import type { ExtraServicesSelection, Known, PeriodName, ResourceDetails } from './resourceTypes';

export type BookingStatus = 'pending' | 'pending_payment' | 'validated' | 'rejected' | 'cancelled';

export interface ExternalParticipant {
  email?: string;
  firstname?: string;
  lastname?: string;
}

/** What a booking took from credits and the company tab, in credits and in units of the currency. */
export interface BookingReductions
  extends Known<{
    /** It has been taken: the amounts stay as they are here. */
    hasBeenConsumed: boolean;
    credits: number;
    creditsInEuro: number;
    tab: number;
    promoCode: RecordedPromoCode;
    leftToPay: number;
  }> {}

/** A service that was ordered with a booking. */
export interface BookedService {
  name?: string | null;
  category?: string | null;
  photo?: Attachment | null;
  quantity: number;
  note?: string;
  /** Of the whole line, in cents. */
  priceInclVat?: number;
  unitPriceInclVat?: number;
  /** A percentage. */
  vat?: number | string | null;
}

interface BookingFields {
  __resource: ResourceDetails;
  title: string;
  isAllDay: boolean;
  isHalfDay: boolean;
  /** One of a series. */
  isRecurring: boolean;
  recurringFrequency: string;
  recurringEnd: BookingDateObject;
  quantity: number;
  /** Which unit of a resource with numbered units was booked; 0 is the first. */
  number: number;
  participantsCount: number;
  /** User ids. */
  participants: string[];
  externalParticipants: ExternalParticipant[];
  bookedBy: string;
  bookedFor: string;
  /** Of the person it is for; of several, the first counts. */
  company: string | string[];
  message: string;
  /** By their ids. */
  extraServices: Partial<Record<string, BookedService>>;
  /** The lines of the resource's price, in cents: so many hours, days, ... of a single unit. */
  priceDetails: { priceInclVat: number; period?: PeriodName; quantity?: number; unitPriceInclVat?: number }[];
  /** Of the resource, as a percentage. */
  vat: number | string;
  currency: string;
  promoCode: string;
  reductions: BookingReductions;
  payWithCredits: boolean;
  payWithCompanyTab: boolean;
  payWithPersoCredits: boolean;
  /** Of the card with which it was paid. */
  cardType: string;
  paid: boolean;
  isFree: boolean;
  payOutsidePlatform: boolean;
  needValidation: boolean;
  /** Who last validated, rejected or cancelled it. */
  validatedBy: string;
  validatedAt: Date | number;
  /** What was said with the validation, rejection or cancellation. */
  rejectionMessage: string;
  /** The check-in; `canceledAt` when the booking was cancelled for want of one. */
  occupation: Known<{ confirmed: boolean; canceledAt: Date | number }>;
  disableEdit: boolean;
  edlDirection: 'in' | 'out';
  /** False: other users don't see it. */
  isDisclosed: boolean;
  teamsLink: string;
  /** How the making of its access badge goes. */
  veveviDReservationStatus: Known<{ hasError: boolean; isPending: boolean }>;
  /** The doors that the badge opens. */
  veveviD: Known<{ devices: unknown[] }>;
  /** The doors of another system are open to the people of the booking. */
  saltoKSAccessGroupId: string;
  /** There where people have an identifier for the doors. */
  vaubanReservationsData: unknown;
}

/** A booking, as the `reservations` collection and `get-book-details` give it. */
export interface Booking extends Known<BookingFields> {
  _id: string;
  condoId: string;
  resourceId: string;
  status: BookingStatus;
  /** On the building's clock. */
  startTime: BookingDateObject;
  endTime: BookingDateObject;
  /** The same as instants, in milliseconds. */
  startUTC: number;
  endUTC: number;
}

/** The answer of `get-book-details`. */
export interface BookingDetails {
  reservation: Booking;
  /** The people of the booking, by their ids. */
  usersData?: Partial<Record<string, Pick<UserDocument, '_id' | 'profile'>>> | null;
  rating?: unknown;
}

/** What the booking form holds, and what `book-resource` and `edit-booking` are sent. */
export interface BookingFormData {
  title: string;
  startTime: BookingDateObject;
  endTime: BookingDateObject;
  isAllDay: boolean;
  isHalfDay: boolean;
  isRecurring: boolean;
  /** One of the resource's `recurringPeriod`. */
  recurringFrequency?: string;
  recurringEnd?: BookingDateObject;
  quantity: number;
  participantsCount: number;
  /** User ids. */
  participants: string[];
  externalParticipants: ExternalParticipant[];
  /** The signed-in user when absent. */
  bookedFor?: string;
  edlDirection?: 'in' | 'out';
  extraServices?: ExtraServicesSelection;
  message?: string;
  promoCode: string;
  payWithCompanyTab: boolean;
  payWithCredits: boolean;
  payWithPersoCredits: boolean;
  isDisclosed: boolean;
  generateTeamsLink?: boolean;
}

/** What the user may do in the booking form of a resource. */
export interface BookingFormPermissions {
  canEditDates: boolean;
  canSelectAllDay: boolean;
  canUseCard: boolean;
  canUseCredits: boolean;
  canUseTab: boolean;
  canUsePersoCredits: boolean;
  /** The rights alone, whatever the resource accepts. */
  canUseCompanyCredits: boolean;
  canUseCompanyTab: boolean;
  canAddParticipants: boolean;
  canAddService: boolean;
  displayExtraServices: boolean;
  addFreeServices: boolean;
  addPayServices: boolean;
  displayServiceCategory: Record<'catering' | 'security' | 'cleaning' | 'equipment' | 'other' | 'fees', boolean>;
}

export type HalfDaySlot = 'morning' | 'afternoon';

/** A half day that can be chosen in the form. */
export interface HalfDayOption {
  _id: string;
  start: Date;
  end: Date;
  label: string;
  /** "Morning" or "Afternoon", on a day with two. */
  selectedLabel?: string;
  isDisabled?: boolean;
}

/** How much is refunded for a paid booking that is cancelled, and until when. */
export interface RefundSettings {
  values?: {
    operation: string;
    limit: number;
    unit: string;
    refundValue: number;
    refundType: string;
  }[];
  refundPolicyNote?: string;
}

/** Who answers for a building; `reservationsContact` for its bookings, if somebody does. */
export interface DefaultContacts {
  reservationsContact?: { userId?: string[] } | null;
  defaultContacts?: { userIds?: string[] } | null;
  defaultContact?: { userIds?: string[] } | null;
}
