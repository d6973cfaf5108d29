/*
 * Makes the texts of the summary: the label of a priced line, and the list of deductions with
 * their formatted amounts.
 */
import { displayPriceWithCurrency, parseCentPrice } from '~/core/money';
import { numberFormat, withLabel } from '~/core/texts';
import { t } from '~/translations';
import type { SpentCredits, SummaryLine, SummaryPromoCode } from './summaryTypes';

interface LabelledLine extends Pick<SummaryLine, 'name' | 'quantity'> {
  price: Pick<SummaryLine['price'], 'period'>;
}

/** "Blue room (1.5 h)", "Coffee x3". */
export const getLineLabel = ({ name, quantity, price }: LabelledLine) => {
  // A quantity of zero is treated like a missing one: the name stands alone.
  if (!quantity) return name;
  const period = price.period.toLowerCase();
  if (period === 'unit') return `${name} x${quantity}`;
  // Whole numbers get no decimals and others exactly one: 2 stays "2", 1.25 becomes "1.3".
  const decimals = Number.isInteger(quantity) ? 0 : 1;
  const amount = numberFormat(quantity, { minimumFractionDigits: decimals, maximumFractionDigits: decimals });
  const abbreviations: Partial<Record<string, string>> = t('PERIODS_ABBREVIATION');
  return `${name} (${amount} ${abbreviations[period] ?? ''})`;
};

/**
 * Whatever is null, missing or zero here gets no row.
 */
export interface Deductions {
  currency?: string | null;
  promoCode?: SummaryPromoCode | null;
  credits?: SpentCredits | null;
  persoCredits?: SpentCredits | null;
  tabReduc?: number | null;
}

/**
 * The id is the key of the row and must differ within the list.
 */
interface Deduction {
  id: string;
  label: string;
  amount: string;
}

/** What is taken off a price, in the order in which it is shown. */
export const listDeductions = ({ currency, promoCode, credits, persoCredits, tabReduc }: Deductions) => {
  // Whether there is a row depends on the credits, not on their worth: 0 credits with 900 in euro
  // are left out. Both are divided by 100, so 1250 and 1000 give 12.5 credits worth 10.
  const describeCredits = (id: string, spent?: SpentCredits | null): Deduction | false =>
    Boolean(spent?.credits) && {
      id,
      label: withLabel(t('CREDITS'), numberFormat((spent?.credits ?? 0) / 100)),
      amount: displayPriceWithCurrency((spent?.euro ?? 0) / 100, currency),
    };
  // The order of this array is the order on screen. Boolean() turns a missing or zero value into
  // false, the one value that the filter below removes.
  const deductions: (Deduction | false)[] = [
    Boolean(promoCode?.valid && promoCode.reduc) && {
      id: 'promoCode',
      label: `${t('PROMO_CODE_NAME')} (${promoCode?.code ?? ''})`,
      amount: parseCentPrice(promoCode?.reduc, currency),
    },
    describeCredits('credits', credits),
    describeCredits('persoCredits', persoCredits),
    Boolean(tabReduc) && { id: 'tab', label: t('COMPANY_TAB'), amount: parseCentPrice(tabReduc, currency) },
  ];
  return deductions.filter((deduction) => deduction !== false);
};
