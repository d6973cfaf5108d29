export {
  displayPriceWithCurrency,
  formatCurrency,
  getCurrencyIcon,
  getCurrencyWord,
  getSeparatorCharacter,
  getTaxRawWording,
  getTaxWording,
} from './currency';
export { getPaymentMethodType, getPaymentMethodTypeIcon } from './paymentMeans';
export { getPrice, getVatPrice } from './prices';
export { type OfferedMeans, parseCentPrice, parseResourcePricePeriod, resaNumberFormat } from './priceTexts';
