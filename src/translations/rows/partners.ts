import type { Rows } from '../row';

export const partners = {
  AMBRINE: { en: 'Ambrine', fr: 'Ambrine', it: 'Ambrine', es: 'Ambrine', de: 'Ambrine', pt: 'Ambrine' },
} satisfies Rows;
