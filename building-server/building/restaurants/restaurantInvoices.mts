/*
 * Turns a movement and its ticket into a PDF with one heading and plain lines of text. The sums
 * come from the functions of the accounts, so the invoice only formats them, in French or English.
 */
import { writePdf } from '../pdf.mts';
import { nameOf } from '../people.mts';
import type { Asker } from '../rights.mts';
import {
  priceWithTax,
  type RestaurantMovement,
  type RestaurantTicket,
  subTotalOf,
  totalOf,
} from './restaurantAccounts.mts';

const words = {
  en: {
    invoice: 'Invoice',
    admission: 'Admission',
    subTotal: 'Subtotal',
    subsidy: 'Subsidy',
    share: 'Contribution',
    total: 'Total',
  },
  fr: {
    invoice: 'Facture',
    admission: 'Admission',
    subTotal: 'Sous-total',
    subsidy: 'Subvention',
    share: 'Participation',
    total: 'Total',
  },
};

export const writeInvoice = (
  { user }: Asker,
  site: string,
  { date, ticket }: RestaurantMovement & { ticket: RestaurantTicket },
  isFrench: boolean,
) => {
  const say = words[isFrench ? 'fr' : 'en'];
  // Amounts are in cents: 1250 becomes "12.50 EUR" in English and "12,50 EUR" in French. Without
  // the minimum of two digits it would read "12.5".
  const write = (cents: number) =>
    `${new Intl.NumberFormat(isFrench ? 'fr' : 'en', { minimumFractionDigits: 2 }).format(cents / 100)} EUR`;
  // Subsidy and contribution are deductions, so their sign is turned: 300 is written as -3.00.
  // "en-GB" puts the day before the month, which plain "en" would not.
  const lines = [
    site,
    nameOf(user),
    new Intl.DateTimeFormat(isFrench ? 'fr' : 'en-GB').format(date),
    '',
    ...ticket.lines.map((line) => `${line.quantity} x ${line.label}: ${write(priceWithTax(line))} (${line.vat}%)`),
    '',
    `${say.admission}: ${write(ticket.admission)}`,
    `${say.subTotal}: ${write(subTotalOf(ticket))}`,
    `${say.subsidy}: ${write(-ticket.subsidy)}`,
    `${say.share}: ${write(-ticket.participation)}`,
    `${say.total}: ${write(totalOf(ticket))}`,
  ];
  // The font lacks this sign.
  return writePdf([[`${say.invoice} ${ticket.number}`, ...lines.map((line) => line.replaceAll('’', "'"))]]);
};
