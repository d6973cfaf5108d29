import type { Rows } from '../row';

export const feed = {
  FEED_QA_MYDAY: { en: 'My day', fr: 'Ma journée', it: 'La mia giornata', es: 'Mi día', de: 'Mein Tag', pt: 'Meu dia' },
} satisfies Rows;
