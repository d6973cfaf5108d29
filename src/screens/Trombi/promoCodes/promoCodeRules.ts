import { formatCurrency } from '~/core/money';
import { t } from '~/translations';
import type { PromoPack } from './promoCodesService';

export const createPromoCode = (condoId: string): PromoPack => ({
  name: '',
  active: true,
  forResources: [],
  limit: 0,
  limitActive: false,
  limitValue: null,
  condoId,
});

/** The names that several codes have. */
export const findDoubleNames = (codes: readonly PromoPack[]) => {
  const names = codes.map(({ name }) => name).filter(Boolean);
  return [...new Set(names.filter((name, place) => names.indexOf(name) !== place))];
};

const isComplete = (code: PromoPack, now: number) => {
  const { name, forResources, discount = 0, discountType, limitActive, limit, limitValue, validUntil } = code;
  return (
    name !== '' &&
    Boolean(forResources?.some(Boolean)) &&
    discount > 0 &&
    Boolean(discountType) &&
    (!limitActive || (Boolean(limitValue) && limit > 0)) &&
    (validUntil?.getTime() ?? 0) > now
  );
};

/** Stored codes may stay as they are: most have ended some day. */
export const canBeSaved = (codes: readonly PromoPack[], stored: readonly PromoPack[] = [], now = Date.now()) =>
  findDoubleNames(codes).length === 0 &&
  codes.every((code) => !code.active || stored.includes(code) || isComplete(code, now));

/** Nothing while there is no discount. */
export const getDiscountText = ({ discount, discountType }: PromoPack, currency?: string | null) => {
  if (!discount || !discountType) return undefined;
  return discountType === 'percent' ? `${discount} %` : formatCurrency(discount, currency);
};

const units = { users: 'USER', buildings: 'BUILDING', companies: undefined };

/** Nothing for a code that can be used without end. */
export const getLimitText = ({ limitActive, limit, limitValue }: PromoPack) => {
  if (!limitActive || !limit || !limitValue) return undefined;
  const unit = units[limitValue];
  return `${limit} / ${unit ? t(unit) : ''}`;
};

/** A decimal number as it is typed, with a point in place of a comma. */
export const cleanDecimal = (text: string) => text.replace(/[^\d.,]/g, '').replace(',', '.');

/** An emptied field is 0. */
export const readLimit = (text: string) => Number.parseInt(text, 10) || 0;
