import { t } from '~/translations';

/** A country's name in the interface language, where the device knows it. */
export const getCountryName = (countryIso?: string) => {
  if (!countryIso || !Intl.DisplayNames) return '';
  return (
    new Intl.DisplayNames([t('LANG_SHORT')], { type: 'region', fallback: 'none' }).of(countryIso.toUpperCase()) ?? ''
  );
};
