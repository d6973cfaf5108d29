import { toCurrency } from './currency';
import { locale } from './locale';
import { t } from './translate';

export type { Locale } from './row';
export { enTranslations, translationTables } from './tables';
export { locale, t, toCurrency };

export const Translator = { t, toCurrency, locale };
