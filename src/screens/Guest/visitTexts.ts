/*
 * Turns the fields of one visit day into texts to show, without any state.
 */
import { createDovraDate, getLocalHour } from '~/core/dates';
import { capitalize, withLabel } from '~/core/texts';
import { t } from '~/translations';
import type { VisitDay } from './visitRules';

export const getDayText = ({ startDate }: VisitDay) => createDovraDate(startDate).format(t('DATE_FORMAT_NUMERIC'));

/** From the arrival to the departure. */
export const getHoursText = ({ startTime, endTime }: VisitDay) => [startTime, endTime].map(getLocalHour).join(' - ');

/**
 * A missing first or last name leaves no stray space; without a host the result is an empty
 * string.
 */
export const getHostName = ({ host }: VisitDay) =>
  [host?.profile?.firstname, host?.profile?.lastname].filter(Boolean).join(' ');

/** "Reason: Interview", say. */
export const label = (key: string, value?: string | null) => withLabel(t(key), value || '-');

export const yesOrNo = (value?: boolean | null) => capitalize(t(value ? 'YES' : 'NO'));

export const getParkingText = ({ parking, licensePlate }: VisitDay) => {
  // A plate that is kept although parking is off stays hidden; with parking on it follows the
  // answer, after " | ".
  const plate = parking && licensePlate ? ` | ${licensePlate}` : '';
  return label('GUEST__FORM_PARKING', yesOrNo(parking)) + plate;
};
