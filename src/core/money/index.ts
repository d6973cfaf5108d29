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
export { getPrice, getVatPrice, roundDecimal, roundToHundredths } from './prices';
export {
  getReductionText,
  type OfferedMeans,
  parseCentPrice,
  parseResourcePricePeriod,
  resaNumberFormat,
} from './priceTexts';
