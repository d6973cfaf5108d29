import type { Right } from '../../../src/core/buildings/rightNames.ts';
import { resources } from '../bookings/resources.mts';
import { type Building, type Row, table } from '../building.mts';
import { companies } from '../companies.mts';
import { condosWith } from '../condos.mts';
import { atHour, dayAfter, today } from '../days.mts';
import { wordsFor } from '../examples.mts';
import { idOf } from '../ids.mts';
import { isGuest, peopleIn } from '../people.mts';
import { type Asker, hasRight } from '../rights.mts';

/** So many credits are worth so many units of the building's currency. */
export interface CreditWorth {
  creditValue: number;
  euroValue: number;
}

/** "all", "all_resource", "all_mp" (every service), or single rooms and services by their ids. */
export type Scope = { id: string; type?: string }[];

const covers = (building: Building, scope: Scope, itemId: string) => {
  const group = building.get(resources, itemId) ? 'all_resource' : 'all_mp';
  return scope.some(({ id }) => id === 'all' || id === group || id === itemId);
};

/** What occupants' own credits are worth, and the packs on sale; costs in cents, credits in hundredths. */
interface CreditSettings extends Row, CreditWorth {
  vat: number;
  packForm: CreditPack[];
}

interface CreditPack {
  _id: string;
  name: string;
  cost: number;
  credits: number;
  forResources: Scope;
  /** Whether `additionnalInfo` is shown. */
  showAdditionnalInfo?: boolean;
  additionnalInfo?: string;
}

const everything: Scope = [{ id: 'all' }];
/** Pages, which the printers count. */
const printing: Scope = [{ id: 'print', type: 'print' }];

interface PackWords {
  name: string;
  additionnalInfo?: string;
}

const packs: (Pick<CreditPack, 'cost' | 'credits' | 'forResources'> & Record<'en' | 'fr', PackWords>)[] = [
  { cost: 2_000, credits: 1_000, forResources: everything, en: { name: 'Ten coffees' }, fr: { name: 'Dix cafés' } },
  {
    cost: 18_000,
    credits: 10_000,
    forResources: [{ id: 'all_mp' }],
    en: { name: 'A month of lunches', additionnalInfo: 'Two lunches are on us.' },
    fr: { name: 'Un mois de déjeuners', additionnalInfo: 'Deux déjeuners sont offerts.' },
  },
  {
    cost: 9_500,
    credits: 5_000,
    forResources: [{ id: 'all_resource' }],
    en: { name: 'Meeting hours' },
    fr: { name: 'Heures de réunion' },
  },
  {
    cost: 2_500,
    credits: 1_250,
    forResources: printing,
    en: { name: 'A ream of paper' },
    fr: { name: 'Une ramette de papier' },
  },
];

/** By the English name. */
export const packId = (name: string) => idOf(name);

/** By building; one without a wallet has none. */
export const creditSettings = table<CreditSettings>((building) =>
  condosWith(building, 'digitalWallet').map((_id) => ({
    _id,
    creditValue: 1,
    euroValue: 2,
    vat: 20,
    packForm: packs.map(({ en, fr, ...pack }) => {
      const words = wordsFor(building, _id, { en, fr });
      return { ...pack, ...words, _id: packId(en.name), showAdditionnalInfo: !!words.additionnalInfo };
    }),
  })),
);

/** What the credits of companies are worth, by building. */
export const companyCreditWorth = table<Row & CreditWorth>((building) =>
  condosWith(building, 'digitalWallet').map((_id) => ({ _id, creditValue: 10, euroValue: 15 })),
);

/** Beside the card: the company's credits, its tab, and one's own credits. */
export type Means = 'credit' | 'tab' | 'persoCredits';

/** Something to pay from. What is left in it follows from its movements. */
export interface Purse extends Row {
  condoId: string;
  means: Means;
  /** A company, or the person whose own credits these are. */
  ownerId: string;
  forResources: Scope;
  /** Filled up to this each month. */
  perMonth?: number;
  /** The only month in which it can be used, such as "2026-05". */
  onlyIn?: string;
}

export const purses = table<Purse>((building) =>
  condosWith(building, 'digitalWallet').flatMap((condoId) => {
    const create = (means: Means, ownerId: string, perMonth?: number) => ({
      _id: idOf(`${means} ${ownerId} ${condoId}`),
      condoId,
      means,
      ownerId,
      forResources: everything,
      perMonth,
    });
    const tenants = building.list(companies).filter(({ condoIds }) => condoIds.includes(condoId));
    const occupants = peopleIn(building, condoId).filter(({ role }) => role === 'occupant');
    return [
      ...tenants.flatMap(({ _id }) => [create('credit', _id, 10_000), create('tab', _id, 50_000)]),
      ...occupants.map(({ _id }) => create('persoCredits', _id)),
    ];
  }),
);

/** What managers set up for occupants to type. */
export interface PromoCode extends Row {
  condoId: string;
  name: string;
  active: boolean;
  forResources: Scope;
  discount: number;
  /** "euro" is any building's currency. */
  discountType: 'euro' | 'percent';
  limitActive: boolean;
  /** How often it can be used: by each user, or in the whole building. */
  limit: number;
  limitValue: 'users' | 'buildings' | null;
  validUntil: Date;
}

const inDays = (days: number) => new Date(Date.now() + days * 86_400_000);

const codes: Omit<PromoCode, '_id' | 'condoId' | 'active'>[] = [
  {
    name: 'WELCOME10',
    discount: 10,
    discountType: 'percent',
    forResources: everything,
    limitActive: false,
    limit: 0,
    limitValue: null,
    validUntil: inDays(365),
  },
  {
    name: 'LUNCH5',
    discount: 5,
    discountType: 'euro',
    forResources: [{ id: 'all_mp' }],
    limitActive: true,
    limit: 1,
    limitValue: 'users',
    validUntil: inDays(90),
  },
  {
    name: 'SUMMER',
    discount: 25,
    discountType: 'percent',
    forResources: [{ id: 'all_resource' }],
    limitActive: false,
    limit: 0,
    limitValue: null,
    validUntil: inDays(-30),
  },
];

export const promoCodes = table<PromoCode>((building) =>
  condosWith(building, 'digitalWallet').flatMap((condoId) =>
    codes.map((code) => ({ ...code, _id: idOf(`code ${code.name} ${condoId}`), condoId, active: true })),
  ),
);

/** What went into a purse, or out of it. A promotional code has its uses kept in the same way. */
export interface Movement extends Row {
  /** The purse's id, or the code's. */
  accountId: string;
  condoId: string;
  /** Who spent it, or was given it. */
  userId: string;
  /** Hundredths of a credit, cents on the tab, or uses of a code; below 0 when spent. */
  amount: number;
  reason: 'allotted' | 'bought' | 'spent' | 'givenBack' | 'added' | 'deducted';
  /** The month whose means it changes. */
  month: string;
  /** The booking or the order that it is about, and what that is called. */
  purchaseId?: string;
  title?: string;
  date: Date;
}

interface Day {
  year: number;
  /** From 1. */
  month: number;
}
export const monthOf = (day?: Day | null) =>
  day ? `${day.year}-${String(day.month).padStart(2, '0')}` : today().slice(0, 7);

/** What became of the credits of those who sign in, in days before today. */
const firstMovements: { age: number; reason: Movement['reason']; amount: number; en?: string; fr?: string }[] = [
  { age: 92, reason: 'allotted', amount: 2_500 },
  { age: 64, reason: 'bought', amount: 1_000, en: 'Ten coffees', fr: 'Dix cafés' },
  { age: 50, reason: 'spent', amount: -1_500, en: 'A day with our clients', fr: 'Journée avec nos clients' },
  { age: 33, reason: 'spent', amount: -1_200, en: 'Reading by candlelight', fr: 'Lecture aux chandelles' },
  { age: 32, reason: 'givenBack', amount: 1_200, en: 'Reading by candlelight', fr: 'Lecture aux chandelles' },
  { age: 20, reason: 'added', amount: 800, en: 'For helping at the summer party', fr: 'Merci pour la fête d’été' },
  { age: 12, reason: 'deducted', amount: -300, en: 'A lost badge', fr: 'Un badge perdu' },
];

export const movements = table<Movement>((building) =>
  building
    .list(purses)
    .filter(({ means }) => means === 'persoCredits')
    .flatMap(({ _id: accountId, condoId, ownerId }) => {
      const move = (
        name: string,
        date: Date,
        changes: Pick<Movement, 'reason' | 'amount' | 'purchaseId' | 'title'>,
      ) => ({
        ...changes,
        _id: idOf(`${name} ${accountId}`),
        accountId,
        condoId,
        userId: ownerId,
        month: date.toISOString().slice(0, 7),
        date,
      });
      if (!isGuest({ _id: ownerId })) {
        return [move('first credits', new Date(`${monthOf()}-01`), { reason: 'allotted', amount: 2_500 })];
      }
      return firstMovements.map(({ age, reason, amount, en, fr }) => {
        const title = en && fr && wordsFor(building, condoId, { en, fr });
        const purchaseId = reason === 'spent' || reason === 'givenBack' ? idOf(`${en} ${accountId}`) : undefined;
        return move(`credits ${age}`, atHour(dayAfter(today(), -age), 11), { reason, amount, purchaseId, title });
      });
    }),
);

const sum = (moves: Movement[]) => moves.reduce((total, { amount }) => total + amount, 0);

/** What is left in a purse for things that take place in a month. */
export const balanceOf = ({ _id, perMonth = 0, onlyIn = '' }: Purse, month: string, ledger: Movement[]) => {
  if (onlyIn && onlyIn !== month) return 0;
  const moves = ledger.filter(({ accountId }) => accountId === _id);
  return Math.max(perMonth + sum(perMonth ? moves.filter((move) => move.month === month) : moves), 0);
};

const rights: Record<Means, Right> = {
  credit: 'companies.canUseCredit',
  tab: 'companies.canUseTab',
  persoCredits: 'trombi.canUseCredit',
};

/** What can be used longer, and for more, is kept for later. */
const reach = ({ perMonth, onlyIn, forResources }: Purse) =>
  (perMonth || onlyIn ? 0 : 2) + (forResources.some(({ id }) => id === 'all') ? 1 : 0);

/** The purses from which the asker may pay for a room or a service, in the order in which they are used up. */
export const findPurses = (asker: Asker, means: Means, condoId: string, itemId: string) => {
  const { building, user } = asker;
  if (!hasRight(asker, condoId, rights[means])) return [];
  const ownerId = means === 'persoCredits' ? user._id : user.companyByCondo?.[condoId];
  return building
    .list(purses)
    .filter((purse) => purse.means === means && purse.condoId === condoId && purse.ownerId === ownerId)
    .filter(({ forResources }) => covers(building, forResources, itemId))
    .sort((one, other) => reach(one) - reach(other));
};

/** What became of the asker's own credits in a building, the latest first. */
export const listOwnMovements = ({ building, user }: Asker, condoId: string) => {
  const own = building.list(purses).filter((purse) => purse.condoId === condoId && purse.ownerId === user._id);
  const ids = new Set(own.map(({ _id }) => _id));
  return building
    .list(movements)
    .filter(({ accountId }) => ids.has(accountId))
    .sort((one, other) => other.date.getTime() - one.date.getTime());
};

/** What is left in each of the asker's own purses in a building, and for what. */
export const listOwnCredits = ({ building, user }: Asker, condoId: string) => {
  const ledger = building.list(movements);
  return building
    .list(purses)
    .filter((purse) => purse.condoId === condoId && purse.means === 'persoCredits' && purse.ownerId === user._id)
    .map((purse) => ({
      balance: balanceOf(purse, monthOf(), ledger),
      isForPages: purse.forResources.every(({ id }) => id === 'print'),
      isFor: (itemId: string) => covers(building, purse.forResources, itemId),
    }));
};

/** What the asker's own credits come to, in hundredths. Pages to print are counted apart, if there ever were any. */
export const countOwnCredits = (asker: Asker, condoId: string) => {
  const own = listOwnCredits(asker, condoId);
  const count = (isForPages: boolean) => {
    const counted = own.filter((one) => one.isForPages === isForPages);
    return counted.length > 0 ? counted.reduce((total, { balance }) => total + balance, 0) : undefined;
  };
  return { print: count(true), services: count(false) };
};

/** How much the asker may spend on a room or a service, in hundredths of a credit or in cents. */
export const countMeans = (
  asker: Asker,
  means: Means,
  condoId: string,
  itemId: string,
  month = monthOf(),
  ledger = asker.building.list(movements),
) => findPurses(asker, means, condoId, itemId).reduce((total, purse) => total + balanceOf(purse, month, ledger), 0);

/** The promotional code of that name, if the asker may use it now for a room or a service. */
export const findPromoCode = (
  { building, user }: Asker,
  condoId: string,
  itemId: string,
  name: string,
  ledger = building.list(movements),
) => {
  const code = building.find(promoCodes, (other) => other.condoId === condoId && other.active && other.name === name);
  if (!code || code.validUntil < new Date() || !covers(building, code.forResources, itemId)) return undefined;
  const moves = ledger.filter(({ accountId }) => accountId === code._id);
  const uses = -sum(code.limitValue === 'users' ? moves.filter(({ userId }) => userId === user._id) : moves);
  return code.limitActive && uses >= code.limit ? undefined : code;
};
