export {
  isTextContainsUrl,
  isTextEmptyOrSpaces,
  isValidEmail,
  isWebAddress,
  passwordValidation,
  passwordValidationRules,
} from './checks';
export { decodeHtml, readHtmlLines, stripHtmlTags } from './htmlText';
export { bytesToSize, disableFloatNumbers, isPositiveFloat, numberFormat } from './numbers';
export {
  capitalize,
  cleanSearchText,
  decapitalize,
  getPunctuationRule,
  getTextForLang,
  parseUnicodeToEmoji,
  shortenWeekday,
  subStr,
  takeStart,
  toWord,
  withLabel,
} from './wording';
