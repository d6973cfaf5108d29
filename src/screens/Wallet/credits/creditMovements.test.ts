/*
 * Checks the four texts of a movement for combinations of flags, including ones where several
 * flags compete and the order of checks in `describeMovement` decides.
 */
import { capitalize } from '~/core/texts';
import { t } from '~/translations';
import { type CreditMovement, describeMovement } from './creditMovements';

// Texts stand in the order subject, title, reason, amount. The sixth row shows a service type and
// a market reservation winning over `isForced`.
test.each<[Partial<CreditMovement>, string[]]>([
  [{ spotCredits: true }, ['-', 'COMPANIES__INVOICE_CREDITS', 'COMPANIES__INVOICE_CREDITS_TITLE', '+1234.50']],
  [{ isRefund: true, reservationId: 'barge' }, ['', 'A trip', 'COMPANIES__CREDITS_REFUND', '-1234.50']],
  [{ isForced: true, isPack: true }, ['COMPANIES__CREDIT_PACKS', 'A trip', 'COMPANIES__CREDITS_DEDUCTED', '-1234.50']],
  [{ addedByManager: true }, ['RESERVATION', 'A trip', 'OCCUPANTS__CREDIT_ADDED_MANAGER', '+1234.50']],
  [{ reservationId: 'barge' }, ['RESERVATION', 'A trip', 'CREDITS_USED', '-1234.50']],
  [
    { serviceTypeKey: 'food', marketReservationId: 'lunch', isForced: true },
    ['MP_SERVICE_FOOD', 'A trip', 'CREDITS_USED', '-1234.50'],
  ],
  [
    { monthlyUpdate: true },
    ['OCCUPANTS__MENSUAL_CREDITS', 'A trip', 'OCCUPANTS__MENSUAL_CREDITS_ASSIGNED', '+1234.50'],
  ],
])('%o reads %p', (flags, texts) => {
  const movement = { _id: 'one', date: new Date(), creditsSpent: 123_450, reservationTitle: 'A trip', ...flags };
  // Text keys are told from plain texts by their capitals and underscore; `RESERVATION` has no
  // underscore and is named apart. '-', 'A trip' and '+1234.50' stay as they are.
  const expected = texts.map((text) => (/^[A-Z]+_/.test(text) || text === 'RESERVATION' ? capitalize(t(text)) : text));
  expect(Object.values(describeMovement(movement))).toEqual(expected);
});
