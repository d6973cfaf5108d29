import type { Rows } from '../row';

export const messenger = {
  MESSENGER: { en: 'Messages', fr: 'Messages', it: 'Messaggi', es: 'Mensajes', de: 'Nachrichten', pt: 'Mensagens' },
} satisfies Rows;
