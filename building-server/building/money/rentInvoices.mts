/*
 * Makes up 23 months of rent for each occupant, in buildings that have a digital wallet and rental
 * payment switched on, and mixes in a few other invoices and credit notes. The table's starting
 * rows come from planInvoices, which builds both sorts through one inner function and sorts them
 * by date. Dates are counted from the current month, so the statuses of the latest months stay
 * with the latest months.
 */
import { type Building, type Row, table } from '../building.mts';
import { condosWith, moduleSettings } from '../condos.mts';
import { dayAfter, today } from '../days.mts';
import { wordsFor } from '../examples.mts';
import { idOf } from '../ids.mts';
import { peopleIn } from '../people.mts';

/** What somebody is billed for living or working in a building, or a credit note. Amounts are in cents. */
interface RentInvoice extends Row {
  userId: string;
  condoId: string;
  type: 'invoice' | 'creditnote';
  invoiceNumber: string;
  title?: string;
  creditNoteTitle?: string;
  hasRent?: boolean;
  hasCharges?: boolean;
  hasAmenities?: boolean;
  hasDeposit?: boolean;
  hasEntrance?: boolean;
  status: string;
  /**
   * The total with tax is the given one, and the other is reckoned back from it at 20 percent:
   * 96,000 with tax is 80,000 without.
   */
  priceSummary: { totalExclVat: number; totalInclVat: number };
  /** The noon of a day, which is that day nearly everywhere. */
  createdAt: string;
  dueDate: string;
  periodStart?: string;
  periodEnd?: string;
}

const rent = 96_000;

/** How the latest months stand; all before them are paid. */
const latest = ['due', 'processing', 'payment_in_progress', 'paid', 'unpaid', 'refused'];

/** Beside the rent, by months before this one. */
const others: (Pick<RentInvoice, 'type' | 'status'> &
  Partial<RentInvoice> & { age: number; total: number; en?: string; fr?: string })[] = [
  { age: 1, type: 'invoice', status: 'draft', total: 4_500, en: 'A second set of keys', fr: 'Un second jeu de clés' },
  {
    age: 3,
    type: 'creditnote',
    status: 'to_deduct',
    total: 12_000,
    en: 'Three days without heating',
    fr: 'Trois jours sans chauffage',
  },
  { age: 8, type: 'creditnote', status: 'deduct', total: 6_000, en: 'The lift stood still', fr: 'Ascenseur en panne' },
  { age: 10, type: 'invoice', status: 'canceled', total: 8_000, en: 'Cleaning', fr: 'Ménage' },
  { age: 22, type: 'invoice', status: 'paid', total: 30_000, hasEntrance: true },
];

/**
 * Date.UTC carries months below zero into earlier years, and day 0 is the last day of the month
 * before.
 */
const monthsAgo = (months: number, day = 1) => {
  const [year = 0, month = 0] = today().split('-').map(Number);
  return new Date(Date.UTC(year, month - 1 - months, day, 12)).toISOString();
};

const planInvoices = (building: Building, condoId: string, userId: string): RentInvoice[] => {
  // Details are spread last, so they win over the values set here. The name has to differ among
  // the invoices of one user in one building, as the id is made from it.
  const create = (
    name: string,
    total: number,
    createdAt: string,
    details: Pick<RentInvoice, 'type' | 'status'> & Partial<RentInvoice>,
  ) => ({
    _id: idOf(`${name} of ${userId} in ${condoId}`),
    userId,
    condoId,
    invoiceNumber: `${details.type === 'creditnote' ? 'C' : 'F'}-${createdAt.slice(0, 10).replaceAll('-', '')}`,
    priceSummary: { totalExclVat: Math.round(total / 1.2), totalInclVat: total },
    createdAt,
    dueDate: `${dayAfter(createdAt, 14)}T12:00:00.000Z`,
    ...details,
  });
  const months = Array.from({ length: 23 }, (_, age) => {
    // The oldest month is the one of moving in: it is billed at three rents, 288,000 cents, and
    // marked as having a deposit.
    const isFirst = age === 22;
    return create(`rent ${age}`, isFirst ? 3 * rent : rent, monthsAgo(age), {
      type: 'invoice',
      status: latest[age] ?? 'paid',
      title: wordsFor(building, condoId, { en: 'Rent', fr: 'Loyer' }),
      hasRent: true,
      hasCharges: true,
      hasDeposit: isFirst,
      periodStart: monthsAgo(age),
      periodEnd: monthsAgo(age - 1, 0),
    });
  });
  // Age, total and the two texts are taken out here, so that they don't end up in the stored row.
  // An entry without texts, such as the entrance invoice, has no title.
  const rest = others.map(({ age, total, en, fr, ...details }) => {
    const title = en && fr && wordsFor(building, condoId, { en, fr });
    return create(`invoice ${age}`, total, monthsAgo(age), {
      ...details,
      ...(details.type === 'creditnote' ? { creditNoteTitle: title } : { title }),
    });
  });
  // ISO texts of the same form sort like the dates they stand for. On equal dates the rent comes
  // before the others, because sorting keeps their order.
  return [...months, ...rest].sort((one, other) => other.createdAt.localeCompare(one.createdAt));
};

/** From the latest, for each occupant. */
export const rentInvoices = table<RentInvoice>((building) =>
  condosWith(building, 'digitalWallet')
    .filter((condoId) => building.get(moduleSettings, condoId)?.profile.rentalPayment)
    .flatMap((condoId) =>
      peopleIn(building, condoId)
        .filter(({ role }) => role === 'occupant')
        .flatMap(({ _id }) => planInvoices(building, condoId, _id)),
    ),
);
