import type { Rows } from '../row';

export const events = {
  EVENTS: { en: 'Events', fr: 'Événements', it: 'Eventi', es: 'Eventos', de: 'Veranstaltungen', pt: 'Eventos' },
} satisfies Rows;
