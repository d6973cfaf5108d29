import type { Rows } from '../row';

export const gym = {
  TCG: { en: 'Gym', fr: 'Salle de sport', it: 'Palestra', es: 'Gimnasio', de: 'Fitness', pt: 'Academia' },
} satisfies Rows;
