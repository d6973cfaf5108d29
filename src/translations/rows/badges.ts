import type { Rows } from '../row';

export const badges = {
  MOBILE_ACCESS_OOPS: { en: 'Oops!', fr: 'Oups !', it: 'Ops!', es: '¡Vaya!', de: 'Hoppla!', pt: 'Ops!' },
} satisfies Rows;
