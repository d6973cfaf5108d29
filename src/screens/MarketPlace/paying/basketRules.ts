import { DateFormat, getLocalDateWithFormat, getLocalHour } from '~/core/dates';
import { displayPriceWithCurrency } from '~/core/money';
import { getPunctuationRule } from '~/core/texts';
import { color } from '~/theme';
import { t } from '~/translations';
import type {
  BasketLine,
  BasketLineCredits,
  BasketLinePromo,
  BasketReductions,
  BasketStock,
  LostSlots,
} from '../basket';
import { parsePrice } from '../basketService';
import type { BasketCreditsTotals } from '../checkout';
import { getTaxNote, type PriceDisplay } from '../offer';
import { orderDayPattern } from '../recurSentence';
import type { LineNote } from './components/PurchaseLine';
import { countCredits, label, sumLines, toMoney } from './totals';

/** What the user may pay with in the building. */
interface MeansRights {
  canUseCompanyCredits: boolean;
  canUsePersoCredits: boolean;
  canUseCompanyTab: boolean;
}

/** What the next press of the button is about: first the lines that are paid on site are booked, then the others paid. */
export const getPhase = (lines: readonly BasketLine[]) => {
  const outside = lines.filter((line) => line.pay_outside_platform);
  const unbooked = outside.filter(({ validatedAt }) => !validatedAt);
  const isBook = unbooked.length > 0;
  return {
    isBook,
    hasTwoSteps: outside.length > 0 && outside.length < lines.length,
    lines: isBook ? unbooked : lines.filter((line) => !line.pay_outside_platform),
  };
};

/** What credits and the tab take off the whole basket. */
export const countReductions = (
  servicesCredits: NonNullable<BasketReductions['servicesCredits']>,
  rights: MeansRights,
): Required<BasketCreditsTotals> => {
  const sums = { credits: 0, creditsInEuro: 0, persoCredits: 0, persoCreditsEuro: 0, tab: 0 };
  for (const line of Object.values(servicesCredits)) {
    const { credits = 0, creditsInEuro = 0, tab = 0, isPerso } = line ?? {};
    if (rights.canUseCompanyTab) sums.tab += tab;
    if (isPerso && rights.canUsePersoCredits) {
      sums.persoCredits += credits;
      sums.persoCreditsEuro += creditsInEuro;
    } else if (!isPerso && rights.canUseCompanyCredits) {
      sums.credits += credits;
      sums.creditsInEuro += creditsInEuro;
    }
  }
  return sums;
};

/** As the checkout takes it; below 0 when more is taken off than the lines cost. */
export const getAmountToPay = (
  lines: readonly BasketLine[],
  { creditsInEuro, persoCreditsEuro, tab }: Required<BasketCreditsTotals>,
  allReduc = 0,
) => (sumLines(lines).total - creditsInEuro - persoCreditsEuro - tab - allReduc).toFixed(2);

export const getLinePrice = ({ price, quantity, vat }: BasketLine, display: PriceDisplay) => {
  const amount = parsePrice(price, quantity, display.priceNoTax?.mp === true, vat || '0');
  if (amount === null || amount === t('NO_PRICE')) return { price: amount ?? '', tax: '' };
  return { price: displayPriceWithCurrency(amount, display.currency), tax: getTaxNote(display) };
};

/** Keeps a minus with its amount. */
const wordJoiner = '\u2060';

/** What a code takes off a line, or that it doesn't any more. */
const getPromoNote = (
  { code = '', valid, isPercent, promo = 0, reduc = 0 }: BasketLinePromo,
  { price, quantity }: BasketLine,
  currency: PriceDisplay['currency'],
): LineNote => {
  if (!valid) return { text: t('PROMO_INVALID', { PROMOCODE: code }), color: color.text.lightRed };
  const discount = isPercent ? `${promo}%` : toMoney(promo, currency);
  const taken = Math.min(reduc, Number(price) * Number(quantity));
  const name = `${t('CODE')} ${code} (-${discount})${getPunctuationRule(':')}`;
  return { text: `${name}   -${wordJoiner}${toMoney(taken, currency)}` };
};

interface Taken {
  credits?: BasketLineCredits;
  promo?: BasketLinePromo;
}

/** What codes, credits and the tab take off a line, as far as the user is to see that. */
export const getTakenNotes = (
  line: BasketLine,
  { credits: taken = {}, promo }: Taken,
  rights: MeansRights,
  currency: PriceDisplay['currency'],
): LineNote[] => {
  const { credits = 0, creditsInEuro = 0, tab = 0, isPerso } = taken;
  const value = (amount: number) => `(${toMoney(amount, currency)})`;
  const mayUseCredits = isPerso ? rights.canUsePersoCredits : rights.canUseCompanyCredits;
  const notes: (LineNote | false)[] = [
    promo ? getPromoNote(promo, line, currency) : false,
    mayUseCredits &&
      creditsInEuro > 0 && {
        text: label(
          isPerso ? 'OCCUPANTS__PERSO_CREDITS' : 'CREDITS',
          `${countCredits(credits)} ${value(creditsInEuro)}`,
        ),
      },
    rights.canUseCompanyTab && tab > 0 && { text: label('COMPANY_TAB', value(tab)) },
  ];
  return notes.filter((note) => note !== false);
};

/** Where a line is paid, and why it can't be had as it is. */
export const getWarnings = (
  line: BasketLine,
  { stock, lostSlots }: { stock?: BasketStock; lostSlots?: LostSlots },
  primary: string,
): LineNote[] => {
  const { payment_location: place, pay_outside_platform, serviceId, use_time_slot, marketReservationsId: id } = line;
  const left = stock ? stock[serviceId] : undefined;
  const day = getLocalDateWithFormat(line.day_selected ?? '', DateFormat.DATE, orderDayPattern);
  const isLost = use_time_slot && Array.isArray(lostSlots) && lostSlots.includes(id);
  const notes: (LineNote | false)[] = [
    Boolean(pay_outside_platform && place) && { text: label('PAYMENT_LOCATION', `${place}`) },
    left !== undefined && { text: `${t('INSUFFICIENT_QUANTITY')} (${left} ${t('AVAILABLE')})`, color: primary },
    Boolean(isLost) && { text: `${t('SLOT_UNAVAILABLE')} (${day} ${getLocalHour(line.time_slot)})`, color: primary },
  ];
  return notes.filter((note) => note !== false);
};
