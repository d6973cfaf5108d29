import { type BookingDateObject, resaTimeToDate } from '~/core/dates';
import { isMeteorError, Meteor, withoutNulls } from '~/server/meteor';
import { WRAccessType } from '../AccessControl';

/** A booking that opens doors. */
export interface VeveviDReservation {
  reservationId: string;
  title: string;
  startUTC: number;
  /** On the building's clock. */
  startTime: BookingDateObject;
  endTime: BookingDateObject;
  bookedBy: string;
  participantsCount?: number;
  /** By any key. The doors open so many minutes before the start as the first one says. */
  devices?: Record<string, { startMargin?: number }> | null;
}

interface VeveviDReservations {
  reservations?: VeveviDReservation[];
  /** Those who have booked, by their ids. */
  usersData?: Record<string, { profile?: { firstname?: string; lastname?: string } } | undefined>;
}

export interface VeveviDAccessPoint {
  _id: string;
  location?: { name?: string; address?: { street?: string; zipCode?: string; streetComp?: string } };
}

/** The doors of an access that open from here; the token opens the others in VeveviD's own application. */
export interface VeveviDAccessPoints {
  access?: VeveviDAccessPoint[] | null;
  token: string;
}

/** What opens doors for the user at any time. It is called by its first badge. */
export interface PermanentAccess {
  accessId: string;
  devices: { tag?: string }[];
}

interface VeveviDPermanentAccess {
  /** By the ids of the accesses. */
  device?: Record<string, PermanentAccess['devices']> | null;
}

const isDated = (date?: BookingDateObject) => Boolean(date && resaTimeToDate(date).getTime());

/** Without those that don't say when they are: nobody could tell when they open their doors. */
export const getVeveviDReservations = async (condoId: string) => {
  const answer = await Meteor.call<VeveviDReservations | null>('WR-get-user-reservations', condoId);
  const { reservations = [], usersData } = withoutNulls(answer) ?? {};
  return {
    reservations: reservations.filter(({ startTime, endTime }) => isDated(startTime) && isDated(endTime)),
    usersData,
  };
};

/** Without those whose badges are gone: nothing could be said of them. */
export const getPermanentAccess = async (condoId: string): Promise<PermanentAccess[]> => {
  // Comes first, as the server is used to; nobody reads its answer.
  Meteor.call('WR_building-devices', condoId).catch(() => undefined);
  const access = await Meteor.call<VeveviDPermanentAccess | null>(
    'WR-get-user-permanent-access',
    Meteor.userId,
    condoId,
  );
  const accesses = Object.entries(withoutNulls(access)?.device ?? {}).map(([accessId, devices]) => ({
    accessId,
    devices,
  }));
  return accesses.filter(({ devices }) => devices.length > 0);
};

const getAccessPoints = async (method: string, condoId: string, accessId: string): Promise<VeveviDAccessPoints> => {
  const answer = await Meteor.call<Partial<VeveviDAccessPoints> | null>(method, Meteor.userId, condoId, accessId);
  return { token: '', ...withoutNulls(answer) };
};

export const getPermanentAccessPoints = (condoId: string, accessId: string) =>
  getAccessPoints('WR-permanent-token-access-points', condoId, accessId);

export const getReservationAccessPoints = (condoId: string, reservationId: string) =>
  getAccessPoints('WR-reservation-token-access-points', condoId, reservationId);

/** The outside service hasn't made the access of this booking. */
export const isTokenMissing = (error: unknown) =>
  isMeteorError(error) && String(error.error).includes('no token found in veveviD informations');

export interface VeveviDAccess {
  /** One of `WRAccessType`. */
  type: number;
  userId: string;
  condoId: string;
  /** Of the permanent access, or of the booking. */
  accessId: string;
}

/** Whether the door has opened. */
export const openAccessPoint = async ({ type, userId, condoId, accessId }: VeveviDAccess, deviceId: string) => {
  const method = type === WRAccessType.TEMPORARY ? 'WR-open-reservation-device' : 'WR-open-permanent-device';
  return Boolean(await Meteor.call(method, userId, condoId, accessId, deviceId));
};
