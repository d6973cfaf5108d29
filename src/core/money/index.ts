export {
  displayPriceWithCurrency,
  formatCurrency,
  getCurrencyIcon,
  getCurrencyWord,
  getSeparatorCharacter,
  getTaxRawWording,
  getTaxWording,
} from './currency';
export { getPrice, getVatPrice } from './prices';
