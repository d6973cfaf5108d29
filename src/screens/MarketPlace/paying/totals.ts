import { displayPriceWithCurrency, getTaxRawWording, getTaxWording, roundToHundredths } from '~/core/money';
import { numberFormat, withLabel } from '~/core/texts';
import { t } from '~/translations';
import type { UsedMeans } from '../basket';

type Currency = string | null | undefined;

/** Something with a price, in units of the currency; `vat` is a percentage. */
interface PricedLine {
  quantity?: string | number;
  price?: string | number | null;
  vat?: string | number | null;
}

const readRate = (vat: PricedLine['vat']) => Number(vat) || 0;

const withoutTax = (price: string | number, vat: PricedLine['vat']) => Number(price) / (1 + readRate(vat) / 100);

const isCounted = ({ quantity, price }: PricedLine) =>
  Boolean(Number(quantity)) && (price ?? '') !== '' && price !== '0';

/** What lines come to, with the tax in it by its rates, as the lines write them. */
export const sumLines = (lines: readonly PricedLine[]) => {
  const sums = { total: 0, taxes: {} as Record<string, number> };
  for (const line of lines) {
    const { price, vat, quantity } = line;
    if (!isCounted(line) || price == null) continue;
    const net = withoutTax(price, vat) * Number(quantity);
    const gross = Number(price) * Number(quantity);
    const rate = String(vat || 0);
    sums.total += gross;
    sums.taxes[rate] = (sums.taxes[rate] ?? 0) + gross - net;
  }
  return sums;
};

/** An amount with its decimals, also of nothing. */
export const toMoney = (amount: number, currency: Currency) =>
  displayPriceWithCurrency(roundToHundredths(amount).toFixed(2), currency);

/** A line's amount without tax, as a receipt shows it. */
export const getNetPrice = ({ price, vat, quantity }: PricedLine, currency: Currency) => {
  if (price === 0 || price === '0' || price === '0.00') return t('NO_PRICE');
  return price ? toMoney(withoutTax(price, vat) * (Number(quantity) || 0), currency) : '';
};

/** "Credits: 12", with the colon as the language sets it. */
export const label = (key: string, text: string) => withLabel(t(key), text);

interface Reductions extends UsedMeans {
  /** What codes take off. */
  allCodeReduc?: number;
}

export interface TotalRow {
  label: string;
  amount: string;
  /** A sum: it stands out, under a line. */
  isSum?: boolean;
}

export const getTotalRows = (lines: readonly PricedLine[], currency: Currency): TotalRow[] => {
  const { total, taxes } = sumLines(lines);
  const tax = getTaxRawWording(currency);
  // Half a cent is no tax, as where prices are shown without it.
  const shownTaxes = Object.entries(taxes).map(([rate, amount]) => ({ rate, amount: -roundToHundredths(-amount) }));
  // What the taxes leave: rounded by itself, it wouldn't always add up with them.
  const subtotal = shownTaxes.reduce((left, { amount }) => left - amount, total);
  return [
    { label: t(`SUBTOTAL_${tax}`), amount: toMoney(subtotal, currency) },
    ...shownTaxes.map(({ rate, amount }) => ({
      label: `${getTaxWording(currency)} ${rate}%`,
      amount: toMoney(amount, currency),
    })),
    { label: t(`TOTAL_${tax}`), amount: toMoney(total, currency), isSum: true },
  ];
};

export const countCredits = (credits: number) => numberFormat(credits, { maximumFractionDigits: 2 });

/** What is taken off, and what is left to pay after that; nothing when nothing is. */
export const getReductionRows = (taken: Reductions, leftToPay: number, currency: Currency): TotalRow[] => {
  const { allCodeReduc = 0, creditsUsed = 0, creditsInEuro = 0, tabUsed = 0 } = taken;
  const { persoCreditsUsed = 0, persoCreditsInEuro = 0 } = taken;
  const rows = [
    allCodeReduc > 0 && { label: t('PROMO_CODE'), value: allCodeReduc },
    creditsUsed > 0 && { label: label('CREDITS', countCredits(creditsUsed)), value: creditsInEuro },
    tabUsed > 0 && { label: t('COMPANY_TAB'), value: tabUsed },
    persoCreditsUsed > 0 && {
      label: label('OCCUPANTS__PERSO_CREDITS', countCredits(persoCreditsUsed)),
      value: persoCreditsInEuro,
    },
  ].filter((row) => row !== false);
  if (rows.length === 0) return [];
  return [
    ...rows.map(({ label, value }) => ({ label, amount: `- ${toMoney(value, currency)}` })),
    { label: t('RESERVATION__SUMMARY_PAY_REMAIN'), amount: toMoney(leftToPay, currency), isSum: true },
  ];
};
