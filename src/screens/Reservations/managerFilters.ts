import { isModuleAvailable } from '~/core/buildings';
import { getTextForLang } from '~/core/texts';
import {
  getCompanyListBySearchCriteria,
  getReservationTypeList,
  getResourcesListBySearchCriteria,
} from '~/screens/Booking';
import { t } from '~/translations';
import type { BookingFeedOptions } from './bookingFeedRules';

export interface FilterValue {
  _id: string;
  name: string;
}

/** By what a manager narrows the building's bookings. */
export interface ManagerFilterOptions extends BookingFeedOptions {
  condoId: string;
  dateFilter: NonNullable<BookingFeedOptions['dateFilter']>;
  statuses: string[];
  companyIds: string[];
  types: string[];
  /** A single one, or any. */
  resourceId?: string;
  /** Null for everybody. */
  userIds: string[] | null;
}

export const getStartOptions = (condoId: string): ManagerFilterOptions => ({
  condoId,
  companyIds: [],
  date: '',
  dateObject: {},
  resourceId: '',
  searchText: '',
  types: [],
  userIds: null,
  dateFilter: 'future',
  statuses: ['validated', 'pending', 'pending_payment'],
  myBooking: false,
});

/** What is chosen from a list of its own, by the name of the option. */
export type ManagerFilterType = 'dateFilter' | 'statuses' | 'companyIds' | 'types' | 'resourceId';

const toValues = (texts: Record<string, string>): FilterValue[] =>
  Object.entries(texts).map(([_id, key]) => ({ _id, name: t(key) }));

const getFilterByDate = () =>
  toValues({
    all: 'ALL_BOOK',
    today: 'RESA__TODAYS_BOOKING',
    future: 'RESA__UPCOMING_BOOKINGS',
    past: 'PAST_BOOKING',
  });

const getStatusFilterValues = (condoId: string) =>
  toValues({
    canceled: 'CANCELLED',
    pending_payment: 'RESERVATION__BOOKING_PENDING_PAIMENT',
    pending: 'RESERVATION__BOOKING_PENDING',
    rejected: 'RESA__REJECTED',
    validated: 'RESERVATION__VALIDATED',
    ...(isModuleAvailable('qrCodeManager', condoId) && {
      checked_in: 'RESERVATION__CHECKED_IN',
      not_checked_in: 'RESERVATION__NOT_CHECKED_IN',
      canceled_check_in: 'RESERVATION__CANCEL_NOT_CHECKED_IN',
    }),
  });

/** Those that are known without the server; nothing for the others. */
export const getKnownValues = (type: ManagerFilterType, condoId: string) => {
  if (type === 'dateFilter') return getFilterByDate();
  return type === 'statuses' ? getStatusFilterValues(condoId) : undefined;
};

const everything = { searchText: '' };
const sources = {
  companyIds: (condoId: string) => getCompanyListBySearchCriteria(condoId, everything, 300),
  types: getReservationTypeList,
  resourceId: (condoId: string) => getResourcesListBySearchCriteria(condoId, everything, 500),
};

interface Listed extends Partial<FilterValue> {
  key?: string;
  value?: string;
}

/** All that can be chosen; throws when the server doesn't say. */
export const getFilterValues = async (type: ManagerFilterType, condoId: string): Promise<FilterValue[]> => {
  if (type === 'dateFilter' || type === 'statuses') return getKnownValues(type, condoId) ?? [];
  const listed: Listed[] | null = await sources[type](condoId);
  if (!listed) throw new Error(`No values for ${type}`);
  return listed.map((entry) => ({
    _id: entry._id ?? entry.key ?? '',
    name: entry.name ?? entry.value ?? getTextForLang({ ...entry }, 'value-') ?? '',
  }));
};

/** The names of what is chosen, in the order of the choice. */
export const nameChoice = (chosen: readonly string[], values: readonly FilterValue[] = []) =>
  chosen.map((id) => values.find(({ _id }) => _id === id)?.name ?? '').join(',');
