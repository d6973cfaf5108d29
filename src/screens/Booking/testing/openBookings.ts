import { createDateObject } from '~/core/dates';
import { openApplication } from '~/testing/openApplication';
import { createReservation } from '../bookingService';
import type { BookingFormData } from '../bookingTypes';

/** An hour of a Tuesday on which nobody has booked yet: the building's own series end within six weeks. */
export const at = (hour: number) => {
  const today = new Date();
  const days = 49 + ((9 - today.getDay()) % 7);
  return new Date(today.getFullYear(), today.getMonth(), today.getDate() + days, hour);
};

export const fillForm = (from: number, to: number, change?: Partial<BookingFormData>): BookingFormData => ({
  title: 'A quiet hour',
  startTime: createDateObject(at(from)),
  endTime: createDateObject(at(to), true),
  isAllDay: false,
  isHalfDay: false,
  isRecurring: false,
  quantity: 1,
  participantsCount: 1,
  participants: [],
  externalParticipants: [],
  promoCode: '',
  payWithCompanyTab: false,
  payWithCredits: false,
  payWithPersoCredits: false,
  isDisclosed: true,
  ...change,
});

/** The application of somebody who books in London and in Lyon. */
export const openBookings = async (email: string) => {
  const application = await openApplication();
  await application.signIn(email);
  await application.Meteor.subscribe('default').wait();
  const condos = Object.values(application.Meteor.rawCollection('condos'));
  const findIn = (city: string) => condos.find(({ info }) => info?.city === city)?._id ?? '';
  return {
    ...application,
    london: findIn('London'),
    lyon: findIn('Lyon'),
    /** Gives the booking's id. */
    book: async (condoId: string, resourceId: string, form: BookingFormData) => {
      const answer = await createReservation(resourceId, condoId, form);
      if (typeof answer !== 'string') throw answer;
      return answer;
    },
  };
};
