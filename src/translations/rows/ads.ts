import type { Rows } from '../row';

export const ads = {
  ADS: {
    en: 'Classified ads',
    fr: 'Petites annonces',
    it: 'Annunci',
    es: 'Anuncios',
    de: 'Kleinanzeigen',
    pt: 'Classificados',
  },
} satisfies Rows;
