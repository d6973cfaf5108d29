interface CountryInfo {
  countryIso?: string;
}

const countries: Partial<Record<string, { language: string; dialCode: string }>> = {
  FR: { language: 'fr', dialCode: '+33' },
  US: { language: 'en', dialCode: '+1' },
  ES: { language: 'es', dialCode: '+34' },
  IT: { language: 'it', dialCode: '+39' },
  DE: { language: 'de', dialCode: '+49' },
  GB: { language: 'en', dialCode: '+44' },
  BR: { language: 'pt', dialCode: '+55' },
};

const countryOf = (info?: CountryInfo | null) => countries[(info?.countryIso || 'FR').toUpperCase()];

/** The language spoken around a building, from its `info`; undefined outside the countries of the product. */
export const getLangFromCondo = (info?: CountryInfo | null) => countryOf(info)?.language;

export const getPhoneCodoFromCondo = (info?: CountryInfo | null) => countryOf(info)?.dialCode;
