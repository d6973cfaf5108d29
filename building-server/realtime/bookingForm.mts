/*
 * Describes what a booking form must look like before the server uses it. The parts for days,
 * times, guests and services are combined into one check, which is then given the form's own type.
 * That cast is a promise, not a proof: a field added to the type is not checked until it is added
 * here too.
 */
import type { BookingFormData } from '../../src/screens/Booking/bookingTypes.ts';
import { anything, flag, list, matching, number, oneOf, optional, record, type Shape, text } from './shapes.mts';

const isDay = { year: number, month: number, day: number };
/**
 * Times run from 00:00 to 23:59, and 24:00 is allowed as well, so that a booking can last until
 * the end of its day.
 */
const isTime = record({ ...isDay, time: matching(/^([01]\d|2[0-3]):[0-5]\d$|^24:00$/) });
const isGuest = record({ email: optional(text), firstname: optional(text), lastname: optional(text) });
const isChoice = optional(record({ quantity: number, note: optional(text) }));
/**
 * The services are keyed by ids that are not known beforehand, so each value is checked and the
 * keys are not. No selection at all is fine.
 */
const isSelection = (value: unknown) =>
  value === undefined || value === null || (record({})(value) && Object.values(value).every(isChoice));

const hasFormFields = record({
  title: text,
  startTime: isTime,
  endTime: isTime,
  isAllDay: flag,
  isHalfDay: flag,
  isRecurring: flag,
  recurringFrequency: optional(text),
  recurringEnd: optional(record({ ...isDay, time: anything })),
  quantity: number,
  participantsCount: anything,
  participants: list(text),
  externalParticipants: list(isGuest),
  bookedFor: optional(text),
  edlDirection: optional(oneOf(['in', 'out'])),
  message: optional(text),
  promoCode: optional(text),
  payWithCompanyTab: flag,
  payWithCredits: flag,
  payWithPersoCredits: flag,
  isDisclosed: flag,
  generateTeamsLink: optional(flag),
});

/** What the application's booking form sends. */
export const bookingForm = ((value: unknown) =>
  hasFormFields(value) && isSelection((value as { extraServices?: unknown }).extraServices)) as Shape<BookingFormData>;
