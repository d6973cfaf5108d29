import type { RefundSettings } from '~/screens/Booking';
import { t } from '~/translations';

type RefundRule = NonNullable<RefundSettings['values']>[number];

const units: Partial<Record<string, string>> = {
  minute: 'COMMON_MINUTES_SHORT',
  hour: 'COMMON_HOURS_SHORT',
  day: 'COMMON_DAYS_SHORT',
  week: 'COMMON_WEEKS_SHORT',
};

/** "Cancel before 24h => refund 50%" */
export const refundText = (rule: RefundRule, currency?: string | null) => {
  const { operation, limit, unit, refundValue, refundType } = rule;
  const when = t(operation === 'gt' ? 'RESERVATION__CANCEL_AFTER' : 'RESERVATION__CANCEL_BEFORE');
  const shortUnit = t(units[unit] ?? unit).toLowerCase();
  const refund = refundType === 'percentage' ? `${refundValue}%` : `${refundValue} ${currency ?? ''}`.trim();
  return `${when} ${limit}${shortUnit} => ${t('RESERVATION__REFUND')} ${refund}`;
};
