/*
 * Supplies sample events as data: when they take place, how many people come and what is said
 * about them in English and French. Days are relative to today, so the list doesn't age: -4 is
 * four days ago, 27 almost four weeks ahead. Dates, attendance and pictures stand once per event,
 * while `Words` holds what is translated. The texts often repeat the shared values in prose, which
 * the types can't check, so a change to one has to be followed through in both languages.
 */
import type { Picture } from '../pictures.mts';

/**
 * Place and paper belong here because they are translated, too: the first aid course is in
 * "Meeting room Willow" or "Salle Saule", and the fire drill's document is "Fire drill.pdf" or
 * "Évacuation.pdf". `group`, by contrast, is one label for both languages.
 */
interface Words {
  /**
   * Can depend on the shared fields: "Two days of books" goes with `days: 2`, and "Lunchtime yoga"
   * with hours that start at 12:15.
   */
  title: string;
  /**
   * Free text and not the id of a space, so "Whole building" or "Main entrance" will do. The
   * car-free day leaves it out in both languages.
   */
  place?: string;
  /**
   * Often states the times again: the yoga's "Forty-five minutes" are 12:15 to 13:00, and the
   * three hours of first aid are 09:00 to 12:00. Changing `hours` means changing these sentences,
   * and for the yoga also the reply "we end at one sharp".
   */
  text: string;
  /** A document, with the lines that it says. */
  paper?: { name: string; lines: string[] };
  /** The comments, from the first one. What begins with a dash is the author's own. */
  thread?: string[];
}

/** An event as a building plans it, in the languages of the buildings. */
export interface EventExample {
  /** From today; those at a weekend wait until Monday. */
  day: number;
  /** How many days it goes on. */
  days?: number;
  /** Without hours it takes all day. */
  hours?: [from: string, to: string];
  /** How many times it takes place, once a week. */
  weeks?: number;
  /**
   * Required, so an event without anybody to count says 0, as the fire drill and the car-free day
   * do. Where `seats` is given, keep this at or below it; the type doesn't compare the two.
   */
  going: number;
  /**
   * Left out where no limit is stated, which is not the same as 0. The cooking class has 10 going
   * for 10 seats, and its first comment says that it is full, so another seat would contradict the
   * thread. The visit to the bees has one left, 7 of 8.
   */
  seats?: number;
  /**
   * Either `true` or absent, like the other flags. It is independent of the order of the list: the
   * drinks of today have it, and so does the car-free day in the middle.
   */
  isPinned?: true;
  /** An occupant's, where one may plan events. */
  isNeighbours?: true;
  /** Only for some, and for a group of this label. */
  group?: string;
  /**
   * Set by hand and not derived from `day`: the breakfast one day ahead and the run nine days
   * ahead have it, the events listed between them don't.
   */
  isNew?: true;
  /**
   * May hold several, as coffee and cake for the breakfast, or be left out, as for the fire drill.
   * A new name has to join the list in pictures.mts first, or the entry doesn't compile.
   */
  pictures?: Picture[];
  en: Words;
  /**
   * Its thread has to match that of `en` in number, order and dashes, which the type doesn't
   * enforce. The drinks have three comments in both, the second one by the author; without its
   * dash, that reply would no longer count as the author's.
   */
  fr: Words;
}

/**
 * By day, with exceptions: the yoga comes second although it began 14 days ago, and two past
 * events stand last, at -4 and -11. Before any move to a Monday, the yoga's 12 weekly dates run
 * from day -14 to -14 + 11 * 7 = 63, so the series spans today. Comments that look back, such as
 * "It was four minutes.", need an event whose `day` is past.
 */
export const eventExamples: EventExample[] = [
  {
    day: 0,
    hours: ['18:30', '21:00'],
    going: 17,
    isPinned: true,
    pictures: ['terrace'],
    en: {
      title: 'Drinks on the terrace',
      place: 'Roof terrace',
      text: 'Lemonade, something stronger, and the best view of the neighbourhood. **Bring somebody you have only met in the lift.**',
      thread: [
        'What if it rains?',
        '- Then we meet in the lounge, with the same lemonade.',
        'I bring the cheese straws.',
      ],
    },
    fr: {
      title: 'Un verre en terrasse',
      place: 'Terrasse du toit',
      text: "Citronnade, planches et la plus belle vue du quartier. **Venez avec quelqu'un que vous ne croisez que dans l'ascenseur.**",
      thread: ["Et s'il pleut ?", '- On se replie au salon, avec la même citronnade.', "J'apporte des gougères."],
    },
  },
  {
    day: -14,
    hours: ['12:15', '13:00'],
    weeks: 12,
    going: 6,
    seats: 12,
    pictures: ['yoga'],
    en: {
      title: 'Lunchtime yoga',
      place: 'Winter garden',
      text: 'Forty-five minutes for stiff necks and tired backs. Mats are there; beginners are most welcome.',
      thread: ['Is there time for a shower afterwards?', '- There is, we end at one sharp.'],
    },
    fr: {
      title: 'Yoga de midi',
      place: "Jardin d'hiver",
      text: 'Quarante-cinq minutes pour les nuques raides et les dos fatigués. Les tapis sont sur place, les débutants sont les bienvenus.',
      thread: ['A-t-on le temps de prendre une douche ?', '- Oui, on termine à 13 h précises.'],
    },
  },
  {
    day: 1,
    hours: ['08:30', '09:30'],
    going: 11,
    isNew: true,
    pictures: ['coffee', 'cake'],
    en: {
      title: 'Breakfast with the management',
      place: 'Lobby',
      text: 'Coffee is on us, and so are your questions: the lifts, the heating, the third-floor printer. Come as you are.',
      thread: ['Will there be news about the bicycle cellar?'],
    },
    fr: {
      title: 'Petit déjeuner avec la gestion',
      place: 'Hall',
      text: 'Le café est offert et toutes vos questions sont bonnes : ascenseurs, chauffage, imprimante du troisième. Venez comme vous êtes.',
      thread: ['Aura-t-on des nouvelles du local à vélos ?'],
    },
  },
  {
    day: 3,
    hours: ['12:30', '13:30'],
    going: 10,
    seats: 10,
    pictures: ['vegetables'],
    en: {
      title: 'Cooking class: soup in six ways',
      place: 'Canteen',
      text: 'Our chef shows what becomes of a pumpkin, three carrots and a little patience. You eat what you cook.',
      thread: ['Full already! Will you do it again?', '- Next month, with twice the spoons.'],
    },
    fr: {
      title: 'Atelier cuisine : six soupes',
      place: 'Restaurant',
      text: "Notre cheffe montre ce que deviennent un potiron, trois carottes et un peu de patience. On mange ce qu'on a préparé.",
      thread: ['Déjà complet ! Vous recommencez quand ?', '- Le mois prochain, avec deux fois plus de cuillères.'],
    },
  },
  {
    day: 4,
    hours: ['17:00', '18:00'],
    going: 7,
    seats: 8,
    pictures: ['beehives'],
    en: {
      title: 'A visit to our bees',
      place: 'Roof',
      text: 'The beekeeper opens a hive and explains who does what in a town of sixty thousand. Suits and veils are there.',
    },
    fr: {
      title: 'Visite chez nos abeilles',
      place: 'Toit',
      text: "L'apiculteur ouvre une ruche et explique qui fait quoi dans une ville de soixante mille habitantes. Combinaisons fournies.",
    },
  },
  {
    day: 6,
    days: 2,
    hours: ['10:00', '17:00'],
    going: 13,
    pictures: ['books'],
    en: {
      title: 'Two days of books',
      place: 'Atrium',
      text: 'Bring what you have read, take what you have not. What is left goes to the school around the corner.',
      paper: {
        name: 'Programme.pdf',
        lines: ['Book fair', 'Day one: novels, cookery, travel', 'Day two: comics, science'],
      },
      thread: ['I have a whole shelf of crime novels. Is that too many?', '- Never.'],
    },
    fr: {
      title: 'Deux jours de livres',
      place: 'Atrium',
      text: "Apportez ce que vous avez lu, prenez le reste. Ce qui n'a pas trouvé preneur ira à l'école d'à côté.",
      paper: {
        name: 'Programme.pdf',
        lines: ['Foire aux livres', 'Premier jour : romans, cuisine, voyages', 'Second jour : BD, sciences'],
      },
      thread: ["J'ai une étagère entière de polars. C'est trop ?", '- Jamais.'],
    },
  },
  {
    day: 7,
    going: 0,
    isPinned: true,
    en: {
      title: 'Car-free day',
      text: 'The car park stays closed all day. The bicycle cellar is open from six, and there is tea for everybody who comes on foot.',
    },
    fr: {
      title: 'Journée sans voiture',
      text: 'Le parking reste fermé toute la journée. Le local à vélos ouvre à 6 h, et un thé attend ceux qui viennent à pied.',
    },
  },
  {
    day: 8,
    hours: ['12:00', '13:30'],
    going: 5,
    group: 'Garden club',
    pictures: ['roofGarden'],
    en: {
      title: 'Garden club: planting',
      place: 'Roof garden',
      text: 'Forty seedlings, one hose. Old shoes are an advantage.',
      thread: ['I can bring two more watering cans.', '- Please do!'],
    },
    fr: {
      title: 'Club jardin : plantations',
      place: 'Jardin du toit',
      text: "Quarante plants, un tuyau d'arrosage. Vieilles chaussures conseillées.",
      thread: ['Je peux apporter deux arrosoirs de plus.', '- Avec plaisir !'],
    },
  },
  {
    day: 9,
    hours: ['18:00', '19:30'],
    going: 9,
    isNeighbours: true,
    isNew: true,
    pictures: ['quay'],
    en: {
      title: 'Run along the water',
      place: 'Main entrance',
      text: 'Five kilometres at a pace at which one can still talk. Nobody is left behind.',
      thread: ['Is there somewhere to leave a bag?', '- The lockers beside the showers are open.'],
    },
    fr: {
      title: "Footing au bord de l'eau",
      place: 'Entrée',
      text: "Cinq kilomètres, à une allure où l'on peut encore discuter. On n'abandonne personne.",
      thread: ['Où peut-on laisser un sac ?', '- Dans les casiers, à côté des douches.'],
    },
  },
  {
    day: 12,
    hours: ['12:30', '13:15'],
    going: 21,
    pictures: ['concert'],
    en: {
      title: 'Lunch concert',
      place: 'Atrium',
      text: 'A string quartet, four sandwiches and very good acoustics. Come and go as you like.',
    },
    fr: {
      title: 'Concert de midi',
      place: 'Atrium',
      text: 'Un quatuor à cordes, quatre sandwichs et une très bonne acoustique. Entrée et sortie libres.',
    },
  },
  {
    day: 14,
    hours: ['10:00', '10:30'],
    going: 0,
    en: {
      title: 'Fire drill',
      place: 'Whole building',
      text: 'When the alarm rings, please take the stairs and meet on the other side of the street. It takes a quarter of an hour.',
      paper: {
        name: 'Fire drill.pdf',
        lines: ['Fire drill', 'Take the stairs.', 'Meet on the other side of the street.'],
      },
    },
    fr: {
      title: "Exercice d'évacuation",
      place: 'Tout le bâtiment',
      text: "Au signal, prenez les escaliers et retrouvez-nous de l'autre côté de la rue. Un quart d'heure suffit.",
      paper: {
        name: 'Évacuation.pdf',
        lines: ['Évacuation', 'Prenez les escaliers.', "Rendez-vous de l'autre côté de la rue."],
      },
    },
  },
  {
    day: 20,
    hours: ['17:30', '19:00'],
    going: 8,
    seats: 20,
    pictures: ['tools', 'bicycles'],
    en: {
      title: 'Bicycle repair evening',
      place: 'Bicycle cellar',
      text: 'A mechanic, a stand and all the right keys. Bring the bicycle that has been squeaking since spring.',
    },
    fr: {
      title: 'Soirée réparation de vélos',
      place: 'Local à vélos',
      text: 'Un mécanicien, un pied et toutes les bonnes clés. Amenez le vélo qui grince depuis le printemps.',
    },
  },
  {
    day: 27,
    hours: ['09:00', '12:00'],
    going: 4,
    en: {
      title: 'First aid refresher',
      place: 'Meeting room Willow',
      text: 'Three hours that may matter one day. With a certificate.',
    },
    fr: {
      title: 'Premiers secours : rappel',
      place: 'Salle Saule',
      text: 'Trois heures qui peuvent compter un jour. Une attestation est remise.',
    },
  },
  {
    day: -4,
    hours: ['16:00', '17:00'],
    going: 19,
    pictures: ['cake'],
    en: {
      title: 'Ten years of the house',
      place: 'Lobby',
      text: 'One cake, ten candles, and a speech of no more than three minutes.',
      thread: ['It was four minutes.', '- I was moved.', 'The cake was wonderful. Who has the recipe?'],
    },
    fr: {
      title: 'La maison a dix ans',
      place: 'Hall',
      text: 'Un gâteau, dix bougies et un discours de trois minutes au plus.',
      thread: ['Il a duré quatre minutes.', "- J'étais ému.", 'Le gâteau était délicieux. Qui a la recette ?'],
    },
  },
  {
    day: -11,
    hours: ['10:00', '16:00'],
    going: 12,
    en: {
      title: 'Flu vaccination',
      place: 'Meeting room Willow',
      text: 'A nurse is there all day. No appointment needed.',
    },
    fr: {
      title: 'Vaccination contre la grippe',
      place: 'Salle Saule',
      text: 'Une infirmière est présente toute la journée, sans rendez-vous.',
    },
  },
];
