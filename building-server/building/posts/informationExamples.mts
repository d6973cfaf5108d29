/*
 * Holds the news of the managers as plain data, each item with its English and its French words
 * side by side. What doesn't depend on the language, such as pictures, pin and group, stands once
 * beside the words. informations.mts turns every item into a post for each condo, and there the
 * position counts: it goes into the id, picks the author and sets the age, 31 hours more for each
 * step. An item put in front therefore moves all the others, which get older and take over the id
 * of their neighbour.
 */
import type { Picture } from '../pictures.mts';

/**
 * The part of an item that changes with the language. When a post gets its attachments, these
 * fields are spread over those of the example and win where a name occurs in both, so a field
 * added here under the name of a shared one, such as pictures, would hide it.
 */
interface Words {
  /**
   * Plain text without markup. It is no key: the id of a post comes from the condo and the
   * position, so a title can be reworded freely in either language.
   */
  title: string;
  /**
   * Becomes the description of the post. Double asterisks stand around a stressed passage, as in
   * the four minutes of the fire drill, and both languages stress the same words. The texts speak
   * of weekdays and seasons rather than dates, because the day of writing is reckoned back from
   * the present and a fixed date would soon contradict it.
   */
  text: string;
  /**
   * Becomes the location of the post, or an empty text when it is left out, as for the bike store.
   * The two languages agree on whether there is a place, 'Roof' beside 'Toit', but the type
   * doesn't enforce it: a place given in one alone would appear or vanish with the language.
   */
  place?: string;
  /** A document, with the lines that it says. */
  paper?: { name: string; lines: string[] };
}

/** What the managers tell a building, in the languages of the buildings. */
interface InformationExample {
  /**
   * Set for the window cleaning alone, the fourth item, which comes out about 96 hours old: 3
   * hours and three steps of 31. It stays at that place here, for the pin is copied to the post as
   * a flag and doesn't touch the order. Left out, it becomes false there.
   */
  isPinned?: true;
  /** The label of the only group that reads it. */
  group?: string;
  /**
   * Shared by both languages, so a picture must not contain words that one of them couldn't read.
   * The names come from the same set as those of the forum, and 'bicycles' or 'umbrella' serve in
   * both. About half of the items go without.
   */
  pictures?: Picture[];
  /**
   * Required like its French twin, so that an item can be told in either language and nothing has
   * to stand in for a missing one. The paper belongs to the words too: the window cleaning has one
   * in each language, with its own name and lines.
   */
  en: Words;
  /**
   * The papers of both languages are registered as files, whichever of them a building shows, so
   * 'Vitres.pdf' has to exist beside 'Window cleaning.pdf'. Most of these strings stand in double
   * quotes because they contain straight apostrophes.
   */
  fr: Words;
}

/** From the newest. */
export const informationExamples: InformationExample[] = [
  {
    pictures: ['lift'],
    en: {
      title: 'Lift maintenance on Thursday',
      text: 'The **east lift** rests from 9:00 to 12:00. The west lift runs as usual.',
      place: 'East hall',
    },
    fr: {
      title: "Maintenance de l'ascenseur jeudi",
      text: "L'**ascenseur est** se repose de 9 h à 12 h. L'ascenseur ouest fonctionne normalement.",
      place: 'Hall est',
    },
  },
  {
    en: {
      title: 'Fresh fruit at the reception',
      text: 'Help yourself every Monday, as long as there is some.',
      place: 'Reception',
    },
    fr: {
      title: "Des fruits frais à l'accueil",
      text: "Servez-vous chaque lundi, tant qu'il y en a.",
      place: 'Accueil',
    },
  },
  {
    pictures: ['bicycles'],
    en: { title: 'New opening hours of the bike store', text: 'From 6:30 to 22:00, with your badge.' },
    fr: { title: 'Nouveaux horaires du local à vélos', text: 'De 6 h 30 à 22 h, avec votre badge.' },
  },
  {
    isPinned: true,
    en: {
      title: 'Window cleaning',
      text: 'The cleaners work from the outside, floor by floor, from Monday on. Please keep the windows shut.',
      paper: {
        name: 'Window cleaning.pdf',
        lines: ['Window cleaning', 'Monday: ground floor', 'Tuesday: first floor', 'Wednesday: all others'],
      },
    },
    fr: {
      title: 'Nettoyage des vitres',
      text: "À partir de lundi, les vitres sont lavées de l'extérieur, étage par étage. Merci de garder les fenêtres fermées.",
      paper: {
        name: 'Vitres.pdf',
        lines: ['Nettoyage des vitres', 'Lundi : rez-de-chaussée', 'Mardi : premier étage', 'Mercredi : les autres'],
      },
    },
  },
  {
    en: {
      title: 'A warm welcome to two new companies',
      text: 'They move in on the second floor. Say hello when you meet in the stairs!',
    },
    fr: {
      title: 'Bienvenue à deux nouvelles entreprises',
      text: "Elles s'installent au deuxième étage. Dites-leur bonjour dans l'escalier !",
    },
  },
  {
    pictures: ['terrace'],
    en: { title: 'The terrace is open', text: 'Blankets are in the chest beside the door.', place: 'Roof' },
    fr: {
      title: 'La terrasse est ouverte',
      text: 'Les plaids sont dans le coffre, à côté de la porte.',
      place: 'Toit',
    },
  },
  {
    en: {
      title: 'Flu vaccination',
      text: 'A nurse comes on Wednesday from 10:00 to 16:00. No appointment needed.',
      place: 'Room Willow',
    },
    fr: {
      title: 'Vaccination contre la grippe',
      text: 'Une infirmière vient mercredi de 10 h à 16 h, sans rendez-vous.',
      place: 'Salle Saule',
    },
  },
  {
    en: {
      title: 'Heating season',
      text: 'The heating follows the weather from now on. Tell us if your room stays cold.',
    },
    fr: {
      title: 'Le chauffage est en route',
      text: 'Il suit désormais la météo. Dites-nous si une pièce reste froide.',
    },
  },
  {
    pictures: ['umbrella'],
    en: {
      title: 'Lost and found',
      text: 'Three umbrellas, one glove and a very small hat wait for their owners.',
      place: 'Reception',
    },
    fr: {
      title: 'Objets trouvés',
      text: 'Trois parapluies, un gant et un tout petit bonnet attendent leurs propriétaires.',
      place: 'Accueil',
    },
  },
  {
    en: {
      title: 'Fire drill: thank you',
      text: 'Everybody was outside in **four minutes**. The next one comes in spring.',
    },
    fr: {
      title: "Exercice d'évacuation : merci",
      text: 'Tout le monde était dehors en **quatre minutes**. Le prochain aura lieu au printemps.',
    },
  },
  {
    pictures: ['coffee'],
    en: {
      title: 'Coffee machines',
      text: 'All machines take your own cup now. The paper cups go at the end of the month.',
    },
    fr: {
      title: 'Machines à café',
      text: 'Toutes les machines acceptent votre tasse. Les gobelets disparaissent à la fin du mois.',
    },
  },
  {
    en: {
      title: 'Works in the street',
      text: 'The main entrance stays open. Deliveries come through the yard until Friday.',
      place: 'Main entrance',
    },
    fr: {
      title: 'Travaux dans la rue',
      text: "L'entrée principale reste ouverte. Les livraisons passent par la cour jusqu'à vendredi.",
      place: 'Entrée principale',
    },
  },
  {
    pictures: ['parcels'],
    en: {
      title: 'Parcels',
      text: 'The reception keeps parcels for five days. Please fetch yours.',
      place: 'Reception',
    },
    fr: {
      title: 'Colis',
      text: "L'accueil garde les colis cinq jours. Pensez à venir chercher le vôtre.",
      place: 'Accueil',
    },
  },
  {
    en: {
      title: 'Quiet room',
      text: 'The room beside the library is for those who need a moment. No calls, please.',
      place: 'Third floor',
    },
    fr: {
      title: 'Salle calme',
      text: "La salle à côté de la bibliothèque accueille ceux qui ont besoin d'un moment. Sans téléphone.",
      place: 'Troisième étage',
    },
  },
  {
    group: 'Garden club',
    pictures: ['plants'],
    en: {
      title: 'Plants need new homes',
      text: 'Twelve rubber plants have outgrown their corner. The garden club chooses first.',
      place: 'Winter garden',
    },
    fr: {
      title: 'Plantes cherchent foyer',
      text: 'Douze caoutchoucs sont à l’étroit dans leur coin. Le club jardin choisit en premier.',
      place: "Jardin d'hiver",
    },
  },
  {
    en: { title: 'Water cut on Saturday', text: 'No water between 7:00 and 9:00 on all floors.' },
    fr: { title: "Coupure d'eau samedi", text: "Pas d'eau entre 7 h et 9 h, à tous les étages." },
  },
  {
    en: { title: 'Recycling', text: 'Glass goes into the **green** box, batteries to the reception.' },
    fr: { title: 'Tri des déchets', text: "Le verre va dans le bac **vert**, les piles à l'accueil." },
  },
  {
    pictures: ['concert'],
    en: {
      title: 'Lunch concert',
      text: 'A string quartet plays at noon. Bring your sandwich.',
      place: 'Atrium',
    },
    fr: {
      title: 'Concert de midi',
      text: 'Un quatuor à cordes joue à midi. Apportez votre sandwich.',
      place: 'Atrium',
    },
  },
  {
    en: { title: 'Parking at night', text: 'The barrier closes at 23:00; your badge opens it.', place: 'Car park' },
    fr: { title: 'Le parking la nuit', text: "La barrière ferme à 23 h ; votre badge l'ouvre.", place: 'Parking' },
  },
  {
    en: { title: 'New lamps in the stairs', text: 'They light up when you come, and need a third of the power.' },
    fr: {
      title: "Nouvelles lampes dans l'escalier",
      text: "Elles s'allument à votre passage et consomment trois fois moins.",
    },
  },
  {
    pictures: ['books'],
    en: { title: 'Book exchange', text: 'Take one, leave one.', place: 'Atrium' },
    fr: { title: 'Échange de livres', text: 'Un livre pris, un livre laissé.', place: 'Atrium' },
  },
  {
    en: { title: 'Air quality', text: 'The sensors of the meeting rooms now show when to open a window.' },
    fr: {
      title: "Qualité de l'air",
      text: 'Les capteurs des salles de réunion indiquent désormais quand ouvrir une fenêtre.',
    },
  },
  {
    en: {
      title: 'Summer hours of the reception',
      text: 'From 8:00 to 17:00 until the end of August.',
      place: 'Reception',
    },
    fr: {
      title: "Horaires d'été de l'accueil",
      text: "De 8 h à 17 h, jusqu'à la fin août.",
      place: 'Accueil',
    },
  },
  {
    pictures: ['beehives'],
    en: { title: 'The roof has bees', text: 'Two hives, sixty thousand neighbours. Honey in autumn.', place: 'Roof' },
    fr: {
      title: 'Des abeilles sur le toit',
      text: 'Deux ruches, soixante mille voisines. Du miel à l’automne.',
      place: 'Toit',
    },
  },
];
