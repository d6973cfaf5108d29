import de from 'i18n-iso-countries/langs/de.json';
import en from 'i18n-iso-countries/langs/en.json';
import es from 'i18n-iso-countries/langs/es.json';
import fr from 'i18n-iso-countries/langs/fr.json';
import it from 'i18n-iso-countries/langs/it.json';
import pt from 'i18n-iso-countries/langs/pt.json';
import { t } from '~/translations';

// Phones don't know the names themselves: their engine has no `Intl.DisplayNames`.
const names: Record<string, Record<string, string | string[]>> = {
  de: de.countries,
  en: en.countries,
  es: es.countries,
  fr: fr.countries,
  it: it.countries,
  pt: pt.countries,
};

/** A country's name in the interface language; the empty text for an unknown code. */
export const getCountryName = (countryIso = '') => {
  const [name = ''] = [names[t('LANG_SHORT')]?.[countryIso.toUpperCase()] ?? []].flat();
  return name;
};
