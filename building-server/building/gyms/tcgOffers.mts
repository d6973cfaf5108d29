/*
 * Lets a user open an account at a gym and buy credits or a subscription through a payment page.
 * joinGym makes the account and files the form under the same id. gymOffersIn describes offers
 * under ids made for one building; askForGymPayment finds the offer behind such an id and puts an
 * open payment, whose own id is the token of the page. endGymPayment closes that payment and adds
 * what was bought to the account. An account has to exist before a payment can be asked for.
 */
import { type Building, type Row, table } from '../building.mts';
import { condos, todayIn } from '../condos.mts';
import { dayAfter } from '../days.mts';
import { wordsFor } from '../examples.mts';
import { idOf, newId } from '../ids.mts';
import { users } from '../people.mts';
import { Refusal } from '../refusal.mts';
import type { Asker } from '../rights.mts';
import { findGymAccount, gymAccounts, keepGymAccount } from './tcgGym.mts';

// Joining

/** What a member has told the gym, under the id of the account. */
interface GymForm extends Row {
  phone: string;
  /**
   * Absent, null or empty means no company; another value has to be a resamaniaId from
   * gymCompanies.
   */
  companyId?: string | null;
}
/** The first members have given the gym's own number, which nobody else can take. */
const gymForms = table<GymForm>((building) =>
  building.list(gymAccounts).map(({ _id }) => ({ _id, phone: '0612345678' })),
);

export const gymCompanies = [
  { resamaniaId: 'club-101', name: 'Atelier Saône' },
  { resamaniaId: 'club-102', name: 'Rambaud & Filles' },
];

/** The account waits for a subscription. */
export const joinGym = (asker: Asker, condoId: string, form: Omit<GymForm, '_id'>) => {
  const refuse = (reason: string) => new Refusal('BAD_REQUEST', reason);
  const { building } = asker;
  if (findGymAccount(asker, condoId)) throw refuse('You already have an account at this gym');
  if (form.companyId && !gymCompanies.some(({ resamaniaId }) => resamaniaId === form.companyId)) {
    throw refuse('The gym doesn’t know this company');
  }
  // The refusals all come before keepGymAccount, so a refused form leaves no account behind.
  if (building.find(gymForms, ({ phone }) => phone === form.phone)) {
    throw refuse('Another member has this telephone number');
  }
  // The account is made first, because its id becomes the id of the form.
  building.put(gymForms, { ...form, _id: keepGymAccount(asker, condoId, {})._id });
};

// Offers

interface Offer {
  key: string;
  name: { en: string; fr: string };
  /** In euros or pounds. */
  totalPrice: number;
  /**
   * Added to the balance of the account once paid, for packs and subscriptions alike.
   */
  credits: number;
  /** Of a subscription. */
  days?: number;
}

const offers: Offer[] = [
  { key: 'pack 1', name: { en: '1 credit', fr: '1 crédit' }, totalPrice: 12, credits: 1 },
  { key: 'pack 5', name: { en: '5 credits', fr: '5 crédits' }, totalPrice: 54, credits: 5 },
  { key: 'pack 10', name: { en: '10 credits', fr: '10 crédits' }, totalPrice: 99, credits: 10 },
  {
    key: 'month',
    name: { en: 'One month, 4 credits', fr: 'Un mois, 4 crédits' },
    totalPrice: 39,
    credits: 4,
    days: 30,
  },
  {
    key: 'year',
    name: { en: 'One year, 60 credits', fr: 'Un an, 60 crédits' },
    totalPrice: 390,
    credits: 60,
    days: 365,
  },
];

/**
 * The same building and key give the same id, so it is worked out again instead of being stored.
 * Changing a key changes the id of its offer.
 */
const offerId = (condoId: string, key: string) => idOf(`tcg offer ${key} ${condoId}`);

/**
 * Only the currency GBP gives pounds; another one, or a building that isn't found, gives euros.
 * The number isn't converted: a month costs 39 in either.
 */
const describeOffer = (building: Building, condoId: string, { key, name, totalPrice }: Offer) => ({
  _id: offerId(condoId, key),
  name: wordsFor(building, condoId, name),
  totalPrice,
  currency: building.get(condos, condoId)?.currency === 'GBP' ? '£' : '€',
  onSitePayment: false,
});

export const gymOffersIn = (building: Building, condoId: string, kind: 'credits' | 'subscriptions') =>
  offers
    .filter(({ days }) => Boolean(days) === (kind === 'subscriptions'))
    .map((offer) => describeOffer(building, condoId, offer));

// Payments

interface GymPayment extends Row {
  condoId: string;
  userId: string;
  /**
   * The offer itself, so that endGymPayment needn't search for it again.
   */
  offer: Offer;
  status: 'open' | 'paid' | 'refused';
}
const gymPayments = table<GymPayment>();

/** Gives the token that opens the payment page. */
export const askForGymPayment = (asker: Asker, condoId: string, wanted: string) => {
  const offer = offers.find(({ key }) => offerId(condoId, key) === wanted);
  if (!offer) throw new Refusal('NOT_FOUND', 'This offer has ended');
  if (!findGymAccount(asker, condoId)) throw new Refusal('FORBIDDEN', 'TCG_UNAUTHORIZED');
  const { building, user } = asker;
  return building.put(gymPayments, { _id: newId(), condoId, userId: user._id, offer, status: 'open' })._id;
};

/** What the page says that is paid; nothing once it has been decided. */
export const findOpenGymPayment = (building: Building, token: string | null) => {
  const payment = building.get(gymPayments, token);
  return payment?.status === 'open' ? describeOffer(building, payment.condoId, payment.offer) : undefined;
};

export const getGymPaymentStatus = ({ building, user }: Asker, token: string) => {
  const payment = building.get(gymPayments, token);
  // An unknown token has no userId and gets the same answer as somebody else's payment.
  if (payment?.userId !== user._id) throw new Refusal('NOT_FOUND', 'No such payment');
  return payment.status;
};

/** A subscription that is paid follows the running one. */
const extend = (today: string, days: number, { start, end = '' }: { start?: string; end?: string } = {}) => {
  // Days written as "2026-06-03" sort correctly as text. A missing end is '' and comes before any
  // day; an end that falls on today still counts as running.
  const runs = end.slice(0, 10) >= today;
  // On 2026-06-03, 30 days lead to 2026-07-03, or to 2026-07-10 if a subscription runs until
  // 2026-06-10.
  const lastDay = dayAfter(runs ? end.slice(0, 10) : today, days);
  return { state: 'SubscriptionActive', start: runs ? start : `${today}T00:00:00`, end: `${lastDay}T00:00:00` };
};

/** Decides an open payment, once. */
export const endGymPayment = (building: Building, token: string | null, isPaid: boolean) => {
  const payment = building.get(gymPayments, token);
  const user = building.get(users, payment?.userId);
  if (payment?.status !== 'open' || !user) return;
  // The status changes before the credits are added, so a second call for this token stops at the
  // check above and adds nothing twice.
  building.update(gymPayments, payment._id, { status: isPaid ? 'paid' : 'refused' });
  if (!isPaid) return;
  const { condoId, offer } = payment;
  // Without an account the count starts at 0; 3 credits and a pack of 5 make 8.
  const account = findGymAccount({ building, user }, condoId);
  keepGymAccount({ building, user }, condoId, {
    credits: (account?.credits ?? 0) + offer.credits,
    ...(offer.days && extend(todayIn(building, condoId), offer.days, account)),
  });
};
