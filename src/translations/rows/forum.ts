import type { Rows } from '../row';

export const forum = {
  FORUM: { en: 'Forum', fr: 'Forum', it: 'Forum', es: 'Foro', de: 'Forum', pt: 'Fórum' },
} satisfies Rows;
