/** An activity of the timetable, in English and French. */
interface Activity {
  /**
   * A word rather than a position, so the list can be reordered without one activity taking
   * another's id.
   */
  id: string;
  /**
   * English at 0, French at 1, as in all pairs here. The tuple makes a missing language a type
   * error, which is why "Pilates" is written twice.
   */
  name: [string, string];
  description: [string, string];
  type: [string, string];
  place: [string, string];
  /** In minutes. */
  length: number;
}

/**
 * The annotation is needed: without it TypeScript infers `string[]`, which doesn't fit the pairs
 * of `Activity`. Yoga, stretching and Pilates share this one array.
 */
const studio: [string, string] = ['Garden studio', 'Studio du jardin'];
const hall: [string, string] = ['Upper hall', 'Grande salle'];
const online: [string, string] = ['Live by video', 'En direct par vidéo'];
const calm: [string, string] = ['Body and breath', 'Corps et souffle'];
const lively: [string, string] = ['Stamina', 'Endurance'];

/**
 * Six activities stand against five hours in `gymHours`, so one class an hour can't show them all
 * in a day. Some texts repeat the length in words: to make cycling 50 minutes long, change its
 * `length` of 45 and both descriptions.
 */
export const gymActivities: Activity[] = [
  {
    id: 'yoga',
    name: ['Gentle yoga', 'Yoga doux'],
    description: [
      'Slow movements and a steady breath. Mats are there, socks are not.',
      'Des mouvements lents et un souffle régulier. Les tapis sont fournis, pas les chaussettes.',
    ],
    type: calm,
    place: studio,
    length: 60,
  },
  {
    id: 'cycling',
    name: ['Indoor cycling', 'Vélo en salle'],
    description: [
      'Forty-five minutes uphill, with music. Bring a towel.',
      'Quarante-cinq minutes de montée en musique. Apportez une serviette.',
    ],
    type: lively,
    place: hall,
    length: 45,
  },
  {
    id: 'stretching',
    name: ['Après-ski stretch', 'Étirements'],
    description: [
      'For stiff legs and tired backs, with or without snow.',
      'Pour les jambes raides et les dos fatigués, avec ou sans neige.',
    ],
    type: calm,
    place: studio,
    length: 30,
  },
  {
    id: 'boxing',
    name: ['Boxing for beginners', 'Boxe pour débutants'],
    description: [
      'Footwork, guard and the first combinations. Gloves can be borrowed.',
      'Déplacements, garde et premiers enchaînements. Les gants sont prêtés.',
    ],
    type: lively,
    place: hall,
    length: 60,
  },
  {
    id: 'pilates',
    name: ['Pilates', 'Pilates'],
    description: [
      'Zoë strengthens what carries you: back, hips and belly.',
      'Zoë renforce ce qui vous porte : le dos, les hanches et le ventre.',
    ],
    type: calm,
    place: studio,
    length: 45,
  },
  {
    id: 'morning',
    name: ['Morning workout', 'Réveil musculaire'],
    description: [
      'Twenty minutes in front of the camera, before the first meeting.',
      'Vingt minutes devant la caméra, avant la première réunion.',
    ],
    type: lively,
    place: online,
    length: 20,
  },
];

/** When classes begin, each day with other activities. */
export const gymHours = ['07:30', '12:15', '13:10', '17:45', '18:50'];

/**
 * Keyed by language, unlike the pairs above, and with the same shape in both, so code that picks a
 * language can read either. A year costs ten months (£32 × 10 = £320, 36 € × 10 = 360 €), and the
 * monthly price stands in both `pricing` and `membership`, so the two must change together. Phone
 * numbers are strings because a number would lose its leading zero.
 */
export const clubInfo = {
  en: {
    email: 'desk@gym.brightlane.test',
    phone: '0800496014',
    textInfo: {
      openingHours: 'Monday to Friday: 7 am to 9 pm\nSaturday and Sunday: 9 am to 6 pm',
      pricing: '£32 a month, or £320 a year.\nThe first session is free.',
      finaliseSubscription: 'Come to the desk with an identity document and your bank card.',
    },
    membership: [{ title: 'Monthly', content: '<b>£32 a month</b>\n<i>It can be ended at any time.</i>' }],
  },
  fr: {
    email: 'accueil@gym.brightlane.test',
    phone: '0478620142',
    textInfo: {
      openingHours: 'Du lundi au vendredi : de 7 h à 21 h\nLe week-end : de 9 h à 18 h',
      pricing: '36 € par mois, ou 360 € par an.\nLa première séance est gratuite.',
      finaliseSubscription: "Passez à l'accueil avec une pièce d'identité et un RIB.",
    },
    membership: [{ title: 'Au mois', content: '<b>36 € par mois</b>\n<i>Sans engagement.</i>' }],
  },
};
