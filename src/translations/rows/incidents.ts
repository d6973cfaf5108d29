import type { Rows } from '../row';

export const incidents = {
  INCIDENTS: {
    en: 'Incidents',
    fr: 'Incidents',
    it: 'Segnalazioni',
    es: 'Incidencias',
    de: 'Störungen',
    pt: 'Ocorrências',
  },
} satisfies Rows;
