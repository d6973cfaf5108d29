/**
 * Holds the fixed examples the gym timetable is made of, in English and French: the activities,
 * the hours at which they begin, and what a club says about itself. The timetable goes through the
 * activities in their order and gives each hour of a day the next one, so the lengths of both
 * lists decide which activity falls on which day.
 */
export interface Words {
  en: string;
  fr: string;
}

/** An activity of the timetable. */
interface Activity {
  /**
   * Classes keep this id as their activityId, so it has to be unique and mustn't change on its
   * own.
   */
  id: string;
  name: Words;
  description: Words;
  /**
   * The kind of activity, one of the shared pairs calm and lively below.
   */
  type: Words;
  place: Words;
  /** In minutes. */
  length: number;
}

/**
 * Shared by several activities: changing these words changes them for yoga, stretching and pilates
 * alike.
 */
const studio = { en: 'Garden studio', fr: 'Studio du jardin' };
const hall = { en: 'Upper hall', fr: 'Grande salle' };
const online = { en: 'Live by video', fr: 'En direct par vidéo' };
/**
 * The activities of this kind are those in the studio; the lively ones are in the hall or by
 * video.
 */
const calm = { en: 'Body and breath', fr: 'Corps et souffle' };
const lively = { en: 'Stamina', fr: 'Endurance' };

/**
 * Six activities for five hours: none comes twice on one day, and one is left out, a different one
 * the next day. Adding, removing or moving an entry shifts the whole timetable, past days
 * included.
 */
export const gymActivities: Activity[] = [
  {
    id: 'yoga',
    name: { en: 'Gentle yoga', fr: 'Yoga doux' },
    description: {
      en: 'Slow movements and a steady breath. Mats are there, socks are not.',
      fr: 'Des mouvements lents et un souffle régulier. Les tapis sont fournis, pas les chaussettes.',
    },
    type: calm,
    place: studio,
    length: 60,
  },
  {
    id: 'cycling',
    name: { en: 'Indoor cycling', fr: 'Vélo en salle' },
    description: {
      en: 'Forty-five minutes uphill, with music. Bring a towel.',
      fr: 'Quarante-cinq minutes de montée en musique. Apportez une serviette.',
    },
    type: lively,
    place: hall,
    length: 45,
  },
  {
    id: 'stretching',
    name: { en: 'Après-ski stretch', fr: 'Étirements' },
    description: {
      en: 'For stiff legs and tired backs, with or without snow.',
      fr: 'Pour les jambes raides et les dos fatigués, avec ou sans neige.',
    },
    type: calm,
    place: studio,
    length: 30,
  },
  {
    id: 'boxing',
    name: { en: 'Boxing for beginners', fr: 'Boxe pour débutants' },
    description: {
      en: 'Footwork, guard and the first combinations. Gloves can be borrowed.',
      fr: 'Déplacements, garde et premiers enchaînements. Les gants sont prêtés.',
    },
    type: lively,
    place: hall,
    length: 60,
  },
  {
    id: 'pilates',
    name: { en: 'Pilates', fr: 'Pilates' },
    description: {
      en: 'Zoë strengthens what carries you: back, hips and belly.',
      fr: 'Zoë renforce ce qui vous porte : le dos, les hanches et le ventre.',
    },
    type: calm,
    place: studio,
    length: 45,
  },
  {
    id: 'morning',
    name: { en: 'Morning workout', fr: 'Réveil musculaire' },
    description: {
      en: 'Twenty minutes in front of the camera, before the first meeting.',
      fr: 'Vingt minutes devant la caméra, avant la première réunion.',
    },
    type: lively,
    place: online,
    length: 20,
  },
];

/** When classes begin, each day with other activities. */
export const gymHours = ['07:30', '12:15', '13:10', '17:45', '18:50'];

/**
 * Both languages have the same fields, so a field added to one belongs in the other too. The texts
 * of textInfo break lines with a newline character, while the content of membership also carries
 * HTML tags for bold and italics. The prices are plain words, in pounds for English and in euros
 * for French, and nothing is calculated from them.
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
