import type { Building } from '../building.mts';
import { newId } from '../ids.mts';
import { users } from '../people.mts';
import { Refusal } from '../refusal.mts';
import type { Asker } from '../rights.mts';
import {
  balanceOf,
  type CreditWorth,
  companyCreditWorth,
  countMeans,
  creditSettings,
  findPromoCode,
  findPurses,
  type Means,
  type Movement,
  monthOf,
  movements,
  type Purse,
  purses,
  type Scope,
} from './credits.mts';

/** Something to pay for: a booking, or one order of a basket. */
export interface Purchase {
  /** The booking's id, or the order's. */
  _id: string;
  condoId: string;
  /** The room or the service; for a variant of a service, the service itself. */
  itemId: string;
  title: string;
  /** The whole price in cents, with tax, also where the building shows prices without. */
  amount: number;
  /** When it takes place, if that is known: companies have their means by the month. */
  day?: { year: number; month: number } | null;
  /** The chosen means, as far as the room or the service takes them; one's own credits exclude the company's means. */
  payWith: Partial<Record<Means, boolean>>;
  promoCode?: string | null;
}

/** What is taken off a price, in credits and in units of the currency: as bookings and baskets keep it. */
export interface Reductions {
  credits: number;
  creditsInEuro: number;
  /** Whether the credits are the occupant's own. */
  isPerso: boolean;
  tab: number;
  promoCode?: { code: string; valid: boolean; promo: number; isPercent: boolean; reduc: number };
  leftToPay: number;
}

/** Takes from a price in cents: first the code's part, then what credits cover, then what the tab does. */
const deduct = (
  price: number,
  discount: number,
  credits: { available: number; worth: CreditWorth | undefined },
  tab: number,
) => {
  let left = price;
  /** Whole cents, which always add up to the price although half ones are carried on. */
  const takeOff = (cents: number) => {
    const before = Math.round(left);
    left -= Math.min(left, cents);
    return before - Math.round(left);
  };
  const reduc = takeOff(discount);
  const { creditValue, euroValue } = credits.worth ?? { creditValue: 0, euroValue: 0 };
  const isWorthSomething = creditValue > 0 && euroValue > 0;
  const used = isWorthSomething ? Math.min(credits.available, Math.ceil((left * creditValue) / euroValue)) : 0;
  const covered = takeOff(used && (used * euroValue) / creditValue);
  return { reduc, credits: used, covered, tab: takeOff(tab), left: Math.round(left) };
};

/** What gives back all that a purchase has taken and still holds. */
const undo = (ledger: Movement[], purchaseId: string) => {
  const held = new Map<string, Movement>();
  for (const move of ledger.filter((other) => other.purchaseId === purchaseId)) {
    const key = `${move.accountId} ${move.month}`;
    const amount = (held.get(key)?.amount ?? 0) - move.amount;
    held.set(key, { ...move, _id: newId(), amount, reason: 'givenBack', date: new Date() });
  }
  return [...held.values()].filter(({ amount }) => amount > 0);
};

/** The reductions of purchases that are paid together, in their order, with the movements that they would make. */
const plan = (asker: Asker, purchases: Purchase[]) => {
  const { building, user } = asker;
  const kept = building.list(movements);
  // What is checked out once more is reckoned anew.
  const ledger = [...kept, ...purchases.flatMap(({ _id }) => undo(kept, _id))];

  const reductions = purchases.map(({ _id, condoId, itemId, title, amount, day, payWith, promoCode }): Reductions => {
    const month = monthOf(day);
    const isPerso = !!payWith.persoCredits;
    const credit = isPerso ? 'persoCredits' : 'credit';
    const count = (means: Means) => countMeans(asker, means, condoId, itemId, month, ledger);
    const take = (accountId: string, taken: number) =>
      ledger.push({
        _id: newId(),
        accountId,
        condoId,
        userId: user._id,
        amount: -taken,
        reason: 'spent',
        month,
        purchaseId: _id,
        title,
        date: new Date(),
      });
    const draw = (means: Means, wanted: number) => {
      let missing = wanted;
      for (const purse of findPurses(asker, means, condoId, itemId)) {
        const taken = Math.min(missing, balanceOf(purse, month, ledger));
        if (taken) take(purse._id, taken);
        missing -= taken;
      }
    };

    const code = promoCode ? findPromoCode(asker, condoId, itemId, promoCode, ledger) : undefined;
    const promo = code?.discount ?? 0;
    const isPercent = code?.discountType === 'percent';
    const worth = building.get(isPerso ? creditSettings : companyCreditWorth, condoId);
    const taken = deduct(
      amount,
      isPercent ? (amount * promo) / 100 : promo * 100,
      { available: payWith[credit] ? count(credit) : 0, worth },
      payWith.tab && !isPerso ? count('tab') : 0,
    );
    if (code && taken.reduc) take(code._id, 1);
    draw(credit, taken.credits);
    draw('tab', taken.tab);
    return {
      credits: taken.credits / 100,
      creditsInEuro: taken.covered / 100,
      isPerso,
      tab: taken.tab / 100,
      promoCode: promoCode ? { code: promoCode, valid: !!code, promo, isPercent, reduc: taken.reduc / 100 } : undefined,
      leftToPay: taken.left / 100,
    };
  });
  return { reductions, planned: ledger.slice(kept.length) };
};

/** What credits, tab and codes would take off these purchases now, each in its place. Nothing is spent. */
export const reckon = (asker: Asker, purchases: Purchase[]) => plan(asker, purchases).reductions;

/** Takes it, when the checkout is confirmed. Done again for the same purchase, it replaces what was taken before. */
export const spend = (asker: Asker, purchases: Purchase[]) => {
  const { reductions, planned } = plan(asker, purchases);
  for (const move of planned) asker.building.put(movements, move);
  return reductions;
};

/** Gives back all that a purchase has taken: its payment was refused, or the order is cancelled. */
export const giveBack = (building: Building, purchaseId: string) => {
  for (const move of undo(building.list(movements), purchaseId)) building.put(movements, move);
};

/** Puts credits into a purse of their own, as they may have a use of their own. */
export const addCredits = (
  building: Building,
  purse: Omit<Purse, '_id'>,
  move: Pick<Movement, 'userId' | 'amount' | 'reason' | 'purchaseId' | 'title'>,
) => {
  const { _id, condoId } = building.put(purses, { ...purse, _id: newId() });
  building.put(movements, { ...move, _id: newId(), accountId: _id, condoId, month: monthOf(), date: new Date() });
};

/** What is given back for a cancelled booking. Amounts are decimal texts: credits, and units of the currency. */
export interface Refund {
  isPerso?: boolean;
  credits?: { amount: string; forResources: Scope; cumulateCredits?: boolean }[];
  tab?: { amount: string };
}

const toHundredths = (amount: string) => {
  const hundredths = Math.round(Number(`${amount}e2`));
  if (!(hundredths >= 0 && hundredths < Number.POSITIVE_INFINITY)) throw new Refusal('WRONG_AMOUNT');
  return hundredths;
};

/** Gives back what the refund says, to whoever has paid or to their company, and nothing else. */
export const refund = (
  building: Building,
  {
    _id: purchaseId,
    condoId,
    title,
    day,
    userId,
  }: Pick<Purchase, '_id' | 'condoId' | 'title' | 'day'> & { userId: string },
  { isPerso = false, credits = [], tab }: Refund,
) => {
  const companyId = building.get(users, userId)?.companyByCondo?.[condoId];
  const ownerId = isPerso ? userId : companyId;
  const tabPurse = building.find(
    purses,
    (purse) => purse.means === 'tab' && purse.condoId === condoId && purse.ownerId === companyId,
  );
  const grants = credits.map(({ amount, ...grant }) => ({ ...grant, amount: toHundredths(amount) }));
  const ontoTab = tab ? toHundredths(tab.amount) : 0;
  if ((grants.length && !ownerId) || (ontoTab && !tabPurse)) throw new Refusal('NO_COMPANY');

  const move = { userId, reason: 'givenBack', purchaseId, title } as const;
  for (const { amount, forResources, cumulateCredits } of grants) {
    // Only what a company has by the month can lapse with it.
    const onlyIn = isPerso || cumulateCredits ? undefined : monthOf();
    const means = isPerso ? 'persoCredits' : 'credit';
    addCredits(building, { condoId, means, ownerId: ownerId ?? '', forResources, onlyIn }, { ...move, amount });
  }
  if (ontoTab && tabPurse) {
    const place = { accountId: tabPurse._id, condoId, month: monthOf(day), date: new Date() };
    building.put(movements, { ...move, ...place, _id: newId(), amount: ontoTab });
  }
};
