import { getPrice } from '~/core/money';
import { t } from '~/translations';
import { toMoney } from './paying/totals';
import type { MarketService } from './service';

// What a building offers to whom, and at which price.

interface Viewer {
  isManager: boolean;
  /** The user's company in the building of the service. */
  companyId?: string | null;
}

/** Whether a service is there for somebody. A variant without a rule of its own has that of its service. */
export const isServiceVisible = (
  { visibilityRights: own }: Pick<MarketService, 'visibilityRights'>,
  { isManager, companyId }: Viewer,
  parent?: Pick<MarketService, 'visibilityRights'>,
) => {
  const rights = own ?? parent?.visibilityRights;
  if (isManager || !rights || rights.isVisibleToEveryone) return true;
  if (!companyId) return false;
  if (rights.isVisibleToAllCompanies) return true;
  const { isVisibleToSelectedCompanies, visibleToCompanies = [] } = rights;
  return Boolean(isVisibleToSelectedCompanies) && visibleToCompanies.some(({ _id }) => _id === companyId);
};

/** Of a service that is ordered as it is, not as one of its variants. */
export const isOutOfStock = ({
  isThirdParty,
  unlimited_quantity,
  quantity_available,
}: Pick<MarketService, 'isThirdParty' | 'unlimited_quantity' | 'quantity_available'>) =>
  !isThirdParty && unlimited_quantity === false && !Number(quantity_available);

/** What a building says about its prices. */
export interface PriceDisplay {
  currency?: string | null;
  priceNoTax?: { mp?: boolean } | null;
}

/** Whether tax is in the prices: "(incl. VAT)". */
export const getTaxNote = ({ currency, priceNoTax }: PriceDisplay) =>
  currency ? `(${t(`MARKETPLACE__${priceNoTax?.mp === true ? 'HT' : 'TTC'}_${currency.toUpperCase()}`)})` : '';

/** The price of one, and whether tax is in it: "£12.00 (incl. VAT)". */
export const getPriceLine = (
  { isThirdParty, price, vat }: Pick<MarketService, 'isThirdParty' | 'price' | 'vat'>,
  display: PriceDisplay,
) => {
  const value = getPrice(Boolean(isThirdParty), price, display.priceNoTax?.mp === true, vat ?? 0);
  if (!value || value === t('NO_PRICE')) return { price: value ? String(value) : '', tax: '' };
  return { price: toMoney(Number(value), display.currency), tax: getTaxNote(display) };
};
