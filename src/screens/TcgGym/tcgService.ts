import type { CondoId } from '~/core/buildings';
import { isMeteorError, Meteor, withoutNulls } from '~/server/meteor';

/** What the server calls this gym. */
export const TCG_GYM_ID = 'tcgIntegration';

/** How the gyms write a moment: what the clocks of their building read. */
export const gym_hour_format = 'YYYY-MM-DDTHH:mm:ss';

export interface GymUser {
  /** The address of a picture that opens the gym's door. */
  qr?: string;
  subscription?: { state?: string; start?: string; end?: string };
  credits?: number;
}

export interface GymCategory {
  _id: string;
  name: string;
  description?: string;
  image?: string;
}

export interface GymActivity extends GymCategory {
  category?: { _id: string };
}

/** What a class and the booking of one have in common. */
export interface GymSession {
  _id: string;
  /** By which a class is fetched and booked. */
  classId: string;
  activityId?: string;
  /** The activity's name. */
  activity: string;
  studio?: string;
  start: string;
  end: string;
  isVideo?: boolean;
}

export interface GymClass extends GymSession {
  image?: string;
}

/** Its `_id` is the booking's own. */
export type GymBooking = GymSession;

export interface GymClub {
  name: string;
  location?: string;
  picture?: string;
  /** The day by its English name, the hours as "09:00:00 AM". */
  openingHours?: { day: string; slot: { start: string; end: string } }[];
  /** Those that a new member can belong to. */
  companies?: { resamaniaId: string; name: string }[];
}

interface GymLabel {
  title?: string;
  text?: string;
  photos?: { url: string }[];
}

export interface GymOffer {
  _id: string;
  name: string;
  /** In units of the currency. */
  totalPrice?: number;
  currency?: string;
  onSitePayment?: boolean;
}

interface GymPayment {
  /** The page on which the user pays. */
  url: string;
  token: string;
}

export interface GymSignUp {
  address: string;
  birthDate: string;
  gender: string;
  phone: string;
  town: string;
  zipcode: string;
  /** A `resamaniaId`; empty for none. */
  companyId?: string;
}

interface GymSpan {
  start: string;
  end: string;
  /** From 1. */
  page: number;
  perPage: number;
}

const callGym = async <Answer>(method: string, condoId: CondoId, ...details: unknown[]) =>
  withoutNulls(await Meteor.call<Answer | null>(`gym.${method}`, TCG_GYM_ID, condoId ?? '', ...details)) ?? undefined;

const withEnd = <Session extends GymSession>(session: Session) => ({ ...session, end: session.end ?? session.start });

/** What has no start lies on no day. */
const callForSessions = async <Session extends GymSession>(method: string, condoId: CondoId, span: GymSpan) => {
  const sessions = (await callGym<Session[]>(method, condoId, span)) ?? [];
  return sessions.filter(({ start }) => start).map(withEnd);
};

// The account. Whoever has none is refused with the reason "TCG_UNAUTHORIZED".

export const getUser = (condoId: CondoId) => callGym<GymUser>('getUser', condoId);
export const signUp = (condoId: CondoId, form: GymSignUp) => callGym('signUp', condoId, form);

/** Null for somebody who has none. */
export const findAccount = async (condoId: CondoId): Promise<GymUser | null> => {
  try {
    return (await getUser(condoId)) ?? {};
  } catch (error) {
    if (isMeteorError(error) && error.reason === 'TCG_UNAUTHORIZED') return null;
    throw error;
  }
};

// Classes

export const getCategories = (condoId: CondoId) => callGym<GymCategory[]>('getCategories', condoId);
export const gymGetActivities = (condoId: CondoId) => callGym<GymActivity[]>('getActivities', condoId);
export const gymGetActivity = (condoId: CondoId, activityId: string) =>
  callGym<GymActivity>('getActivity', condoId, activityId);
export const getClasses = (condoId: CondoId, span: GymSpan) => callForSessions<GymClass>('getClasses', condoId, span);
export const getClass = async (condoId: CondoId, classId: string) => {
  const session = await callGym<GymClass>('getClass', condoId, classId);
  return session && withEnd(session);
};

export const getBookings = (condoId: CondoId, span: GymSpan) =>
  callForSessions<GymBooking>('getBookings', condoId, span);
export const createBooking = (condoId: CondoId, classId: string) => callGym('createBooking', condoId, classId);
/** Takes the id of the booking, not the class's. */
export const cancelBooking = (condoId: CondoId, bookingId: string) => callGym('cancelBooking', condoId, bookingId);

// The club and its offers

export const getClub = (condoId: CondoId) => callGym<GymClub>('getClub', condoId);
export const getClubLabels = (condoId: CondoId, name: 'Welcome') => callGym<GymLabel>('getClubLabels', condoId, name);
export const getCreditOffers = (condoId: CondoId) => callGym<GymOffer[]>('getCreditOffers', condoId);
export const getSubscriptionOffers = (condoId: CondoId) => callGym<GymOffer[]>('getSubscriptionOffers', condoId);
export const getPayment = (condoId: CondoId, { _id, onSitePayment }: Pick<GymOffer, '_id' | 'onSitePayment'>) =>
  callGym<GymPayment>('payment', condoId, _id, onSitePayment);
/** The status "paid" is success. */
export const getPaymentConfirmation = (condoId: CondoId, token = '') =>
  callGym<{ status: string }>('paymentConfirmation', condoId, token);

export const getVideoByCategory = (condoId: CondoId, categoryId: string) =>
  callGym<{ url: string }[]>('getVideoByCategory', condoId, categoryId);

// What the server offers beside, for screens to come.

export const getVideo = (condoId: CondoId, videoId: string) => callGym('getVideo', condoId, videoId);
export const getLatestVideo = (condoId: CondoId) => callGym('getLatestVideo', condoId);
export const getFavActivity = (condoId: CondoId, activityId: string) => callGym('favActivity', condoId, activityId);
