import { Meteor, withoutNulls } from '~/server/meteor';

/** The operators behind the gyms, by the numbers that the server knows them by. */
export const GymIntegration = { TCG: 1, WELLNESS: 2 } as const;
export type GymIntegration = (typeof GymIntegration)[keyof typeof GymIntegration];

/** A class, or the user's booking of one. Its hours are what the building's clocks read. */
export interface GymClass {
  classEventId: string;
  name: string;
  description?: string;
  place?: string;
  startHour: string;
  endHour: string;
  attendingLimit: number;
  /** How many places are taken. */
  booked: number;
  isBooked: boolean;
  isRatable?: boolean;
  /** Of the user's booking. */
  reservationId?: string;
  type?: { name?: string };
  imageUrl?: string;
  /** Under which it is rated. */
  feedbackId?: string;
}

export interface GymClassDay {
  data: GymClass[];
}

export interface GymActivity {
  name: string;
  description?: string;
  /** The activity's path, which ends in its id. */
  '@id'?: string;
  /** Its key at the other operator. */
  resamaniaId?: string;
}

export interface GymClubInfo {
  email?: string;
  phone?: string;
  textInfo?: { openingHours?: string; pricing?: string; finaliseSubscription?: string };
  membership?: { title: string; content: string }[];
}

const callGym = async <Answer>(method: string, gym: GymIntegration, condoId: string, ...details: unknown[]) =>
  withoutNulls(await Meteor.call<Answer | null>(`GYM-${method}`, gym, condoId, ...details)) ?? undefined;

/** What has no start lies on no day. */
const dropUndated = (classes: readonly GymClass[] = []) =>
  classes
    .filter(({ startHour }) => startHour)
    .map((gymClass) => ({ ...gymClass, endHour: gymClass.endHour ?? gymClass.startHour }));

const callForDays = async (...args: Parameters<typeof callGym>): Promise<GymClassDay[]> =>
  ((await callGym<Partial<GymClassDay>[]>(...args)) ?? []).map(({ data }) => ({ data: dropUndated(data) }));

const callForClasses = async (...args: Parameters<typeof callGym>) => dropUndated(await callGym<GymClass[]>(...args));

/** Whether the user has an account at the gym; fails when the gym can't be asked. */
export const gymGetUserExists = (condoId: string, gym: GymIntegration) =>
  callGym<boolean>('get-user-exist', gym, condoId).then(Boolean);

export const gymGetActivites = (condoId: string, gym: GymIntegration) =>
  callGym<GymActivity[]>('get-activities', gym, condoId);

// The days are written "YYYY-MM-DD".

export const gymGetWeekClasses = (condoId: string, gym: GymIntegration, from: string, to: string | null = null) =>
  callForDays('get-club-classes', gym, condoId, from, to);

/** Without an activity, the classes of all. */
export const gymGetClassesByActivity = (
  condoId: string,
  activityId: string | null,
  gym: GymIntegration,
  from: string,
  to = '',
) => callForDays('get-club-classes-by-activity', gym, condoId, activityId, from, to, true);

export const gymGetBooking = (condoId: string, gym: GymIntegration, from: string, to: string, isPast?: boolean) =>
  callForClasses('get-bookings', gym, condoId, from, to, isPast);

export const gymGetBookingHistory = (condoId: string, gym: GymIntegration) =>
  callForClasses('get-bookings-history', gym, condoId);

/** Gives the id of the booking; nothing when there is none. */
export const gymBookClasse = (condoId: string, classEventId: string, gym: GymIntegration) =>
  callGym<string>('post-booking', gym, condoId, classEventId);

export const gymCancelBookClasse = (condoId: string, reservationId: string, gym: GymIntegration) =>
  callGym<boolean>('delete-booking', gym, condoId, reservationId);

export const gymGetClubInfo = (condoId: string, gym: GymIntegration) =>
  callGym<GymClubInfo>('get-club-info', gym, condoId);
