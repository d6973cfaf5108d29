/*
 * Runs the accounts that people have at restaurant operators: what they bought and paid in, their
 * badge, and the tokens for an operator's pages. An account comes into being when accountOf is
 * first asked for it, with an invented history; linkBadge and openPage go through accountOf too.
 * The balance isn't stored: it is the sum of the movements, which must stay in order with the
 * latest first. openPage writes a token that names the account and a purpose, and findAccount
 * leads from that token back to the account.
 */
import type { Operator } from '../../../src/screens/Restaurants/operators.ts';
import { type Building, type Row, table } from '../building.mts';
import { condos, todayIn, zoneOf } from '../condos.mts';
import { atHour, dayAfter } from '../days.mts';
import { wordsFor } from '../examples.mts';
import { idOf, newId } from '../ids.mts';
import { pageTokens, writePageToken } from '../pageTokens.mts';
import { nameOf, toPlain } from '../people.mts';
import type { Asker } from '../rights.mts';

/** All amounts are in cents of a euro. */
interface TicketLine {
  label: string;
  quantity: number;
  /** Of one, before taxes. */
  price: number;
  /** In percent. */
  vat: number;
}

export interface RestaurantTicket {
  number: string;
  lines: TicketLine[];
  /** What everybody pays for the tray. */
  admission: number;
  /** What the building and the company pay. */
  subsidy: number;
  participation: number;
}

export interface RestaurantMovement {
  id: string;
  date: Date;
  label: string;
  /** Below 0 when it was spent. */
  amount: number;
  /**
   * Purchases have one, top-ups don't.
   */
  ticket?: RestaurantTicket;
}

/** What somebody has at an operator in a building. */
export interface RestaurantAccount extends Row {
  userId: string;
  condoId: string;
  operator: Operator;
  /** The number of the linked badge. */
  badge?: string;
  /** The latest first. */
  movements: RestaurantMovement[];
}

/** Every operator knows this one. */
export const restaurantBadge = '20417386';

/**
 * Besides price and vat, an entry may hold only its words by language, since exampleAccount passes
 * whatever is left over to wordsFor.
 */
const articles = {
  soup: { en: 'Barley soup', fr: 'Soupe d’orge', price: 190, vat: 10 },
  salad: { en: 'Beetroot and goat’s cheese', fr: 'Betterave et chèvre', price: 240, vat: 10 },
  fish: { en: 'Pollack with beans', fr: 'Lieu noir et haricots', price: 620, vat: 10 },
  curry: { en: 'Chickpea curry', fr: 'Curry de pois chiches', price: 540, vat: 10 },
  crumble: { en: 'Apple crumble', fr: 'Crumble aux pommes', price: 210, vat: 10 },
  bread: { en: 'Roll', fr: 'Petit pain', price: 30, vat: 5.5 },
  coffee: { en: 'Coffee', fr: 'Café', price: 100, vat: 10 },
  cider: { en: 'Cider, 25 cl', fr: 'Cidre, 25 cl', price: 250, vat: 20 },
};
type Article = keyof typeof articles;

/** How many days ago, at which hour, and what. */
const purchases: [days: number, hour: number, ...bought: Article[]][] = [
  [1, 12.4, 'soup', 'fish', 'bread', 'bread'],
  [1, 9.2, 'coffee'],
  [2, 12.7, 'curry', 'crumble'],
  [5, 13.1, 'salad', 'fish', 'cider'],
  [6, 15.5, 'coffee', 'coffee'],
  [7, 12.3, 'soup', 'curry', 'bread'],
  [8, 12.9, 'fish', 'crumble', 'coffee'],
  [12, 10.1, 'coffee'],
  [13, 12.5, 'salad', 'curry', 'bread'],
  [14, 13.2, 'soup', 'fish', 'crumble'],
];

/**
 * Rounds once for the whole line: two rolls are 2 * 30 * 1.055 = 63.3, so 63 cents, where rounding
 * each roll would give 64.
 */
export const priceWithTax = ({ quantity, price, vat }: TicketLine) => Math.round(quantity * price * (1 + vat / 100));

/**
 * Admission is the starting value of the sum, and no tax is added to it.
 */
export const subTotalOf = ({ lines, admission }: RestaurantTicket) =>
  lines.reduce((sum, line) => sum + priceWithTax(line), admission);

/**
 * For the first purchase below, soup 209, fish 682, rolls 63 and admission 115 make 1069; less 200
 * and 150, that leaves 719 to pay.
 */
export const totalOf = (ticket: RestaurantTicket) => subTotalOf(ticket) - ticket.subsidy - ticket.participation;

/**
 * Gives 0 for an empty list.
 */
const sum = (movements: RestaurantMovement[]) => movements.reduce((total, { amount }) => total + amount, 0);

export const siteOf = (building: Building, condoId: string) =>
  wordsFor(building, condoId, { en: 'The Refectory', fr: 'Le Réfectoire' });

const topUpLabel = (building: Building, condoId: string) =>
  wordsFor(building, condoId, { en: 'Top-up by card', fr: 'Rechargement par carte' });

/** An account with two weeks of lunches behind it, and so much paid in that this is left. */
const exampleAccount = (
  building: Building,
  owner: Pick<RestaurantAccount, 'userId' | 'condoId' | 'operator'>,
  left: number,
): RestaurantAccount => {
  const { userId, condoId, operator } = owner;
  // The same three always give the same id, which leaves room for one account per person, building
  // and operator.
  const _id = `${userId} ${condoId} ${operator}`;
  const today = todayIn(building, condoId);
  const timeZone = zoneOf(building, condoId);
  // The minus sign leads back from today, and the hour is meant in the building's own time zone.
  const momentOf = (days: number, hour: number) => atHour(dayAfter(today, -days), hour, timeZone);
  const spent = purchases.map(([days, hour, ...bought], place): RestaurantMovement => {
    // Both ends are excluded: 12.4 and 13.2 are meals, while 9.2, 10.1 and 15.5 are not. Meals
    // carry an admission and both contributions; the others have 0 for each and cost just their
    // lines.
    const isMeal = hour > 12 && hour < 14;
    // The set leaves one line for an article that was bought twice; its quantity is counted from
    // the full list.
    const lines = [...new Set(bought)].map((article) => {
      const { price, vat, ...names } = articles[article];
      const quantity = bought.filter((one) => one === article).length;
      return { label: wordsFor(building, condoId, names), quantity, price, vat };
    });
    const ticket = {
      number: String(60_412 - place * 37),
      lines,
      admission: isMeal ? 115 : 0,
      subsidy: isMeal ? 200 : 0,
      participation: isMeal ? 150 : 0,
    };
    return {
      id: idOf(`${_id} ${place}`),
      date: momentOf(days, hour),
      label: wordsFor(building, condoId, isMeal ? { en: 'Lunch', fr: 'Déjeuner' } : { en: 'Café', fr: 'Café' }),
      amount: -totalOf(ticket),
      ticket,
    };
  });
  // The id holds only the days, so two payments on the same day would get the same one.
  const paidIn = (days: number, amount: number) => ({
    id: idOf(`${_id} paid in ${days}`),
    date: momentOf(days, 17),
    label: topUpLabel(building, condoId),
    amount,
  });
  const later = [...spent, paidIn(4, 1500)];
  // The oldest payment is whatever makes the sum come out at `left`. The purchases come to 5690
  // and 1500 was paid in later, so for 1240 left it has to be 5430. Fifteen days back puts it
  // before the earliest purchase, which is 14 days old.
  const movements = [...later, paidIn(15, left - sum(later))];
  // balanceAfter relies on this order: it adds up a movement and those behind it in the list,
  // which are the older ones.
  return { ...owner, _id, movements: movements.sort((one, other) => other.date.getTime() - one.date.getTime()) };
};

/** Somebody has linked a badge already, and eaten everything. */
const restaurantAccounts = table<RestaurantAccount>((building) => {
  const condoId = idOf('Showcase House');
  // Without this building the table starts empty, and accounts come only from accountOf.
  if (!building.get(condos, condoId)) return [];
  const owner = { userId: idOf('everything@brightlane.test'), condoId, operator: 'serenest' } as const;
  return [{ ...exampleAccount(building, owner, 0), badge: '31902775' }];
});

interface Place {
  condoId: string;
  operator: Operator;
}

/** The caller's own account. */
export const accountOf = ({ building, user }: Asker, { condoId, operator }: Place) => {
  const owner = { userId: user._id, condoId, operator };
  const isOwn = (account: RestaurantAccount) =>
    account.userId === user._id && account.condoId === condoId && account.operator === operator;
  // Asking can write: a missing account is made up with 1240 cents left and stored, so that the
  // next call finds it with its badge and top-ups.
  return (
    building.find(restaurantAccounts, isOwn) ?? building.put(restaurantAccounts, exampleAccount(building, owner, 1240))
  );
};

/** What was left after a movement; without one, what is left now. */
export const balanceAfter = ({ movements }: RestaurantAccount, movement = movements[0]) =>
  movement ? sum(movements.slice(movements.indexOf(movement))) : 0;

/** False when the operator doesn't know this badge. All but one print the holder's name on it. */
export const linkBadge = (asker: Asker, place: Place, holder: string, badge: string) => {
  // Both names are compared in the form that toPlain gives them; 'serenest' skips the comparison,
  // so there the holder can be anything.
  const isHolder = place.operator === 'serenest' || toPlain(holder.trim()) === toPlain(nameOf(asker.user));
  // Returns before accountOf is called, so a refused badge doesn't bring an account into being.
  if (!isHolder || badge.trim() !== restaurantBadge) return false;
  asker.building.update(restaurantAccounts, accountOf(asker, place)._id, { badge });
  return true;
};

/**
 * Builds on the movements of the account passed in, so that has to be the current one: with an
 * older copy, movements stored since then would be lost. The new movement goes in front to keep
 * the order.
 */
export const topUp = (building: Building, { _id, condoId, movements }: RestaurantAccount, amount: number) => {
  const movement = { id: newId(), date: new Date(), label: topUpLabel(building, condoId), amount };
  building.update(restaurantAccounts, _id, { movements: [movement, ...movements] });
};

// The operators' own pages, and the tokens by which they know whom they serve

type Purpose = 'top-up' | 'login' | 'access' | 'order';

export const openPage = (asker: Asker, place: Place, purpose: Purpose) => {
  // Goes through accountOf because the account must exist before its _id can be part of the
  // purpose.
  const { condoId, _id } = accountOf(asker, place);
  return writePageToken(asker, { condoId, purpose: `restaurant ${purpose} ${_id}` });
};

export const findAccount = (building: Building, token: string | null | undefined, purpose: Purpose) => {
  const found = building.get(pageTokens, token);
  // The person, the purpose and the account must all match, so a token for 'login' finds nothing
  // when 'order' is asked for. Without a token row, found?.userId is undefined and equals no
  // account's userId, so nothing is found either.
  const isMeant = ({ _id, userId }: RestaurantAccount) =>
    found?.userId === userId && found.purpose === `restaurant ${purpose} ${_id}`;
  return building.find(restaurantAccounts, isMeant);
};
