import type { Languages, Rows } from '../row';

type Texts = Languages<string>;

/** What stands behind the price of a period. */
const suffixes: Record<string, Texts> = {
  DAY: { en: '/day', fr: '/jour', it: '/giorno', es: '/día', de: '/Tag', pt: '/dia' },
  HALFDAY: {
    en: '/half day',
    fr: '/demi-journée',
    it: '/mezza giornata',
    es: '/medio día',
    de: '/halbtags',
    pt: '/meio dia',
  },
  HOUR: { en: '/hr', 'en-US': '/h', fr: '/h', it: '/h', es: '/h', de: '/Std', pt: '/h' },
  MONTH: { en: '/month', fr: '/mois', it: '/mese', es: '/mes', de: '/Monat', pt: '/mês' },
  UNIT: { en: '/unit', fr: '/unité', it: '/unità ', es: '/unidad', de: '/Einheit', pt: '/unidade' },
  WEEK: { en: '/week', fr: '/semaine', it: '/settimana', es: '/semana', de: '/Woche', pt: '/semana' },
  NO_VAT_DAY: {
    en: 'excl. VAT/day',
    fr: 'hors TVA/jour',
    it: 'IVA escl./giorno',
    es: 'sin IVA/día',
    de: 'xkl. MwSt./Tag',
    pt: 'sem IVA/dia',
  },
  NO_VAT_HALFDAY: {
    en: 'excl. VAT/half day',
    fr: 'hors TVA/demi-journée',
    it: 'IVA escl./mezza giornata',
    es: 'sin IVA/medio día',
    de: 'exkl. MwSt./halbtags',
    pt: 'sem IVA/meio dia',
  },
  NO_VAT_HOUR: {
    en: 'excl. VAT/hr',
    'en-US': 'excl. VAT/h',
    fr: 'hors TVA/h',
    it: 'IVA escl./h',
    es: 'sin IVA/h',
    de: 'exkl. MwSt./Std',
    pt: 'sem IVA/h',
  },
  NO_VAT_MONTH: {
    en: 'excl. VAT /month',
    'en-US': 'excl. VAT/month',
    fr: 'hors TVA/mois',
    it: 'IVA escl./mese',
    es: 'sin IVA/mes',
    de: 'exkl. MwSt./Monat',
    pt: 'sem IVA/mês',
  },
  NO_VAT_UNIT: {
    en: 'excl. VAT/unit',
    fr: 'hors TVA/unit ',
    it: 'IVA escl./unità',
    es: 'sin IVA/unidad',
    de: 'exkl. MwSt./Einheit',
    pt: 'sem IVA/unidade',
  },
  NO_VAT_WEEK: {
    en: 'excl. VAT/week',
    fr: 'hors TVA/semaine',
    it: 'IVA escl./settimana',
    es: 'sin IVA/semana',
    de: 'exkl. MwSt./Woche',
    pt: 'sem IVA/semana',
  },
};

/** Where that differs for prices in dollars. */
const suffixesInDollars: Record<string, Texts> = {
  NO_VAT_DAY: {
    en: 'excl. tax/ day',
    'en-US': 'excl. tax/day',
    fr: 'HT/jour',
    it: 'IVA escl./giorno',
    es: 'sin IVA/día',
    de: 'xkl. MwSt./Tag',
    pt: 'sem IVA/dia',
  },
  NO_VAT_HALFDAY: {
    en: 'excl. tax/half day',
    fr: 'HT/demi-journée',
    it: 'IVA escl./mezza giornata',
    es: 'sin IVA/medio día',
    de: 'exkl. MwSt./halbtags',
    pt: 'sem IVA/meio dia',
  },
  NO_VAT_HOUR: {
    en: 'excl. tax/hr',
    'en-US': 'excl. tax/h',
    fr: 'HT/h',
    it: 'IVA escl./h',
    es: 'sin IVA/h',
    de: 'exkl. MwSt./Std',
    pt: 'sem IVA/h',
  },
  NO_VAT_MONTH: {
    en: 'excl. tax/month',
    fr: 'HT/mois',
    it: 'IVA escl./mese',
    es: 'sin IVA/mes',
    de: 'exkl. MwSt./Monat',
    pt: 'sem IVA/mês',
  },
  NO_VAT_UNIT: {
    en: 'excl. tax/unit',
    fr: 'HT/unit',
    it: 'IVA escl./unità',
    es: 'sin IVA/unidad',
    de: 'exkl. MwSt./Einheit',
    pt: 'sem IVA/unidade',
  },
  NO_VAT_WEEK: {
    en: 'excl. tax/week',
    fr: 'HT/semaine',
    it: 'IVA escl./settimana',
    es: 'sin IVA/semana',
    de: 'exkl. MwSt./Woche',
    pt: 'sem IVA/semana',
  },
};

// The price in money, and behind it, where the caller gives one, the price in credits.
const signAttached = '{{unit}}{{price}}{{showVerticalBar}}{{unitCredit}} {{amountCredit}}{{showBlankSpace}}';
const signBefore = '{{unit}} {{price}}{{showVerticalBar}}{{unitCredit}} {{amountCredit}}{{showBlankSpace}}';
const signBehind = '{{price}} {{unit}}{{showVerticalBar}}{{amountCredit}} {{unitCredit}}{{showBlankSpace}}';

const currencies = ['BRL', 'CHF', 'EUR', 'GBP', 'USD'];

const labelFor = (currency: string, suffix: Texts): Texts => {
  const english = currency === 'BRL' || currency === 'CHF' ? signAttached : signBefore;
  return {
    en: english + suffix.en,
    'en-US': english + (suffix['en-US'] ?? suffix.en),
    fr: signBehind + suffix.fr,
    it: signBehind + suffix.it,
    es: signBehind + suffix.es,
    de: signBehind + suffix.de,
    pt: signBefore + suffix.pt,
  };
};

/** The price of a resource, per period and currency of the building. */
export const priceLabels: Rows = Object.fromEntries(
  currencies.flatMap((currency) =>
    Object.entries(suffixes).map(([period, suffix]) => [
      `RESERVATION__PRICE_PER_${period}_${currency}`,
      labelFor(currency, (currency === 'USD' && suffixesInDollars[period]) || suffix),
    ]),
  ),
);
