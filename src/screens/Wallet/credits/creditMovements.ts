/*
 * Turns the record of a credit movement into the four texts that a row shows. `describeMovement`
 * is the way in: it asks `getSubject` and `getReason`, and works out title and amount itself. A
 * record can carry several flags at once, so both helpers return at the first check that holds,
 * and moving a check changes what such records read.
 */
import { capitalize } from '~/core/texts';
import type { CollectionDocument } from '~/server/meteor/documents';
import { t } from '~/translations';

/** Credits that were spent, given back, added or taken away. */
export interface CreditMovement extends CollectionDocument {
  date: Date;
  /** In hundredths, without a sign. */
  creditsSpent?: number;
  /**
   * Upper-cased to form a text key: 'food' gives `MP_SERVICE_FOOD`.
   */
  serviceTypeKey?: string;
  reservationId?: string;
  marketReservationId?: string;
  /** What was booked or ordered. */
  reservationTitle?: string;
  isRefund?: boolean;
  /** A manager has taken them away. */
  isForced?: boolean;
  addedByManager?: boolean;
  isPack?: boolean;
  monthlyUpdate?: boolean;
  /** They were bought. */
  spotCredits?: boolean;
}

/**
 * Adds the collection's name and record type to the shared `Collections` interface by declaration
 * merging.
 */
declare module '~/server/meteor/documents' {
  interface Collections {
    occupantsCreditsHistory: CreditMovement;
  }
}

/** With two decimals and a point in all languages. */
export const formatCredits = (hundredths: number) => (hundredths / 100).toFixed(2);

/**
 * A service type wins over everything else. A refund skips the reservation check, so with a
 * `reservationId` and no other flag it ends with an empty subject.
 */
const getSubject = (movement: CreditMovement) => {
  const { serviceTypeKey, reservationId, isRefund, isForced, addedByManager } = movement;
  if (serviceTypeKey) return t(`MP_SERVICE_${serviceTypeKey.toUpperCase()}`);
  if (reservationId && !isRefund) return t('RESERVATION');
  if (isForced || addedByManager) return t(movement.isPack ? 'COMPANIES__CREDIT_PACKS' : 'RESERVATION');
  if (movement.monthlyUpdate) return t('OCCUPANTS__MENSUAL_CREDITS');
  return movement.spotCredits ? '-' : '';
};

/**
 * Use of credits comes first, so a forced movement with a `marketReservationId` reads as used.
 * `isForced` is tested before `isRefund`, and wins where both are set.
 */
const getReason = (movement: CreditMovement) => {
  const { marketReservationId, reservationId, isRefund } = movement;
  if ((marketReservationId || reservationId) && !isRefund) return capitalize(t('CREDITS_USED'));
  if (movement.addedByManager && !isRefund) return t('OCCUPANTS__CREDIT_ADDED_MANAGER');
  if (movement.isForced) return t('COMPANIES__CREDITS_DEDUCTED');
  if (isRefund) return t('COMPANIES__CREDITS_REFUND');
  if (movement.monthlyUpdate) return t('OCCUPANTS__MENSUAL_CREDITS_ASSIGNED');
  return movement.spotCredits ? t('COMPANIES__INVOICE_CREDITS_TITLE') : '';
};

export const describeMovement = (movement: CreditMovement) => {
  const { addedByManager, monthlyUpdate, spotCredits, reservationTitle = '', creditsSpent = 0 } = movement;
  // `creditsSpent` has no sign of its own, so the flags supply it: 123450 with `monthlyUpdate`
  // reads '+1234.50'.
  const sign = addedByManager || monthlyUpdate || spotCredits ? '+' : '-';
  return {
    subject: getSubject(movement),
    title: spotCredits ? t('COMPANIES__INVOICE_CREDITS') : reservationTitle,
    reason: getReason(movement),
    amount: `${sign}${formatCredits(creditsSpent)}`,
  };
};
