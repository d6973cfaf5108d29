/*
 * Supplies the forum with ready-made posts as plain data, one list in English and one in French.
 * The one function here compares a country code with 'FR' and hands out a whole list, so languages
 * are never mixed and an unknown or missing country gets English. Age is told by position alone,
 * and polls count in days from now, so no example carries a date that could grow old. The function
 * returns the list itself rather than a copy: a caller that sorts or changes it does so for every
 * later caller. The import is a type and leaves nothing at run time.
 */
import type { Picture } from '../pictures.mts';

/** A post as somebody wrote it in the last weeks. */
export interface ForumExample {
  /**
   * May hold light markup: a stressed passage stands between double underscores, as around the
   * twelve good monitors, while the examples of the managers' informations use double asterisks.
   * Apostrophes are the typographic ones, which lets the strings stay in single quotes; a straight
   * one would end the string.
   */
  text: string;
  /** The management's; the others are the occupants'. */
  isOfficial?: true;
  /**
   * Doesn't change the place in the list. The running group is pinned in both languages and still
   * stands fifth, where its age puts it, so whoever shows pinned posts first has to sort them.
   */
  isPinned?: true;
  /**
   * Like the other flags it is either true or left out; the type refuses an explicit false, so a
   * reader has to take undefined as no. The English running group has it, its French twin doesn't.
   */
  isEdited?: true;
  /** The label of the only group that sees it. */
  group?: string;
  /**
   * Names from the shared set of pictures, not paths, so a misspelt one fails the type check. A
   * post can have several, as the monitors show with 'monitor' and 'lounge'. Left out, rather than
   * empty, when there is nothing to show.
   */
  pictures?: Picture[];
  /**
   * A document told by its words: the name carries the ending .pdf, and each entry of the lines is
   * one line of text. The first line serves as the heading, as 'Yoga until spring' does above the
   * three hours, so a new paper should begin with one too.
   */
  paper?: { name: string; lines: string[] };
  /**
   * The days are added to the present, so a poll keeps its state however late the examples are
   * read: 3 closes in three days, -3 closed three days ago. The sign has to agree with the
   * comments, since 'The people have spoken.' makes sense below an ended poll alone. Two polls in
   * each list have no end at all.
   */
  poll?: {
    /**
     * The answers in the order in which they were written. They are bare texts without ids, so
     * within a poll the text or the position is all that tells one from another; keep them
     * distinct.
     */
    inputs: string[];
    /** In days from now; before now for an ended one. */
    ends?: number;
    /**
     * Lets readers add answers of their own. The vegetable box has it in both languages, and its
     * text invites them to add what they miss, so flag and text should change together.
     */
    isOpenToOptions?: true;
    /**
     * Independent of the flag above: the first-aid course takes several answers but no new ones.
     * The wording follows it, with 'Which half days' here and 'Which day' for the rooftop lunch,
     * which goes without the flag.
     */
    takesSeveral?: true;
  };
  /** The comments, from the first one. What begins with a dash is the author's own. */
  thread?: string[];
}

/** From the newest, as in the others. */
const english: ForumExample[] = [
  {
    text: 'Does anybody have a charger with the old round plug? Mine gave up in the middle of a presentation. Third floor, by the window. I bring biscuits.',
  },
  {
    text: 'A grey umbrella with a wooden handle is missing its owner. It spent the night in the lobby and looks a little lost.',
    pictures: ['umbrella'],
    thread: [
      'That could be mine! Is there a small dent in the tip?',
      '- There is. It waits for you at the reception.',
      'You have saved my weekend, thank you.',
    ],
  },
  {
    text: 'Which day suits you best for the rooftop lunch? Everybody brings something, we bring plates and shade.',
    pictures: ['terrace'],
    poll: { inputs: ['Tuesday', 'Wednesday', 'Thursday'], ends: 3 },
    thread: ['Could we start at half past twelve? Our stand-up ends at noon.', '- Half past twelve it is.'],
  },
  {
    text: 'Our office has __twelve good monitors__ to give away, 24 inches, all with their cables. Come to the third floor and choose, first come, first served.',
    pictures: ['monitor', 'lounge'],
    thread: [
      'Are they adjustable in height?',
      '- Most of them. Two have a fixed stand.',
      'Took two, thank you! They fit under one arm, if the arm is long.',
      '- Seven left.',
    ],
  },
  {
    text: 'Running group: we meet at 12:15 at the bike store and run 5 km along the water. Nobody is left behind, and there are showers in the basement.',
    isPinned: true,
    isEdited: true,
    pictures: ['quay'],
    thread: ['Is that every week?', '- Every Wednesday, unless it pours.', 'I am slow. Really slow.', '- So are we!'],
  },
  {
    text: 'For the cyclists among us: the new pump stands beside the racks. Please hang the hose back, it makes somebody stumble every morning.',
    group: 'Cyclists',
    pictures: ['bicycles'],
    thread: ['Does it fit the thin French valves?'],
  },
  {
    text: 'What should the vegetable box hold next month? Add what you miss.',
    pictures: ['vegetables'],
    poll: { inputs: ['Carrots', 'Pumpkin', 'Lettuce', 'Surprise us'], isOpenToOptions: true, takesSeveral: true },
    thread: ['Anything but kale.', 'Kale, please!'],
  },
  {
    text: 'The notes of the tenants’ meeting are here, with the plan for the winter garden. Questions are welcome below.',
    isOfficial: true,
    paper: {
      name: 'Tenants meeting.pdf',
      lines: [
        'Notes of the tenants’ meeting',
        'The winter garden opens in spring, with forty seats.',
        'The east lift gets a new motor. The stairs are free.',
        'The bicycle racks will be doubled.',
        'Next meeting: first Monday of the month, 17:00.',
      ],
    },
    thread: ['Will there be sockets in the winter garden?', '- One at every second table.'],
  },
  {
    text: 'Please close the courtyard door behind you. The blackbirds have moved in twice, and they don’t pay rent.',
    pictures: ['blackbird'],
    thread: ['They sing better than our hold music.'],
  },
  { text: 'We look for two people for the five-a-side team on Thursdays. Talent is no obstacle.' },
  {
    text: 'What shall we plant in the entrance hall?',
    isOfficial: true,
    poll: { inputs: ['An olive tree', 'A wall of ivy', 'Something that survives us'], ends: -3 },
    thread: ['The people have spoken.', '- The ivy comes next week.'],
  },
  {
    text: 'There is cake in the kitchen on the second floor. Somebody turned forty and doesn’t want to talk about it.',
    pictures: ['cake'],
    thread: ['Happy birthday to nobody in particular!', 'Is there any left?', '- A corner. Run.'],
  },
  { text: 'Free seats in a car from the north on Mondays and Wednesdays, leaving at 7:40 from the tram stop.' },
  {
    text: 'Lost: a set of keys with a small brass fish. The fish has sentimental value, the keys open my house.',
    pictures: ['keys'],
  },
  {
    text: 'The meeting booths are quiet again: the new doors have arrived. Thank you for whispering for two weeks.',
    isOfficial: true,
  },
  {
    text: 'Yoga moves to the large room on the ground floor, same hour. The programme until spring is attached.',
    paper: {
      name: 'Yoga until spring.pdf',
      lines: [
        'Yoga until spring',
        'Mondays, 12:30: gentle',
        'Wednesdays, 8:00: awake',
        'Fridays, 17:00: almost asleep',
      ],
    },
  },
  { text: 'Does the post still leave at four on Fridays?', thread: ['Half past three since September.'] },
  {
    text: 'The exchange shelf has grown a second row. Take one, leave one; the thrillers go first.',
    pictures: ['books'],
  },
  {
    text: 'The fire brigade offers us a first-aid course. Which half days would suit you?',
    isOfficial: true,
    poll: { inputs: ['Monday morning', 'Wednesday afternoon', 'Friday morning'], takesSeveral: true },
  },
  {
    text: 'The printer on the fourth floor prints in colour again. It also prints your neighbour’s slides, so look twice.',
  },
  { text: 'We open our studio on the last Thursday of the month, with drinks and wet paint.', pictures: ['lounge'] },
  { text: 'Our intern looks for a room near the tram, for three months. She is tidy, cheerful and plays no drums.' },
  { text: 'The film club shows an old favourite next week; the title stays a secret, the popcorn doesn’t.' },
  {
    text: 'Hello from the new neighbours on the first floor! The coffee machine is on, come and say hello.',
    pictures: ['coffee'],
    thread: ['Welcome! We are the noisy ones above you.', '- We have heard. We like the music.'],
  },
];

/**
 * Not a translation line by line: it has 20 posts against 24 in English. The subjects run side by
 * side for the first sixteen, then part; at index 16 the English list asks about the post and this
 * one tells of the book box. So an index means a post only together with its language. The group
 * keeps its English label 'Cyclists' here, as a key and not as a text. The places are those around
 * Lyon, such as the Saône and Fourvière, and a building elsewhere in France gets them all the
 * same.
 */
const french: ForumExample[] = [
  { text: 'Quelqu’un aurait-il une multiprise à me prêter jusqu’à ce soir ? Deuxième étage, côté Saône.' },
  {
    text: 'Un parapluie gris à poignée de bois attend son propriétaire à l’accueil. Il a l’air de s’ennuyer.',
    pictures: ['umbrella'],
    thread: ['Il est à moi ! Je passe à midi.', '- Parfait, il est prévenu.'],
  },
  {
    text: 'Quel jour vous arrange pour le déjeuner sur la terrasse ? Chacun apporte un plat, nous fournissons les assiettes et l’ombre.',
    pictures: ['terrace'],
    poll: { inputs: ['Mardi', 'Mercredi', 'Jeudi'], ends: 4 },
    thread: ['J’apporte une tarte aux pralines.', '- Alors jeudi, mercredi et mardi.'],
  },
  {
    text: 'Nous donnons __huit écrans__ de 24 pouces, câbles compris. Ils sont au troisième étage, servez-vous.',
    pictures: ['monitor'],
    thread: ['Il en reste ?', '- Trois !', 'J’en prends un, merci beaucoup.'],
  },
  {
    text: 'Course à pied : rendez-vous le mercredi à 12 h 15 devant le local à vélos, 5 km le long du quai. On attend tout le monde.',
    isPinned: true,
    pictures: ['quay'],
    thread: ['Même les lents ?', '- Surtout les lents.'],
  },
  {
    text: 'Pour les cyclistes : la nouvelle pompe est à côté des arceaux. Merci de raccrocher le tuyau.',
    group: 'Cyclists',
    pictures: ['bicycles'],
  },
  {
    text: 'Que mettre dans le panier de légumes du mois prochain ? Ajoutez ce qui vous manque.',
    pictures: ['vegetables'],
    poll: { inputs: ['Carottes', 'Potiron', 'Salade', 'Surprise'], isOpenToOptions: true, takesSeveral: true },
    thread: ['Des cardons, c’est la saison !'],
  },
  {
    text: 'Voici le compte rendu de la réunion des locataires. Vos questions sont les bienvenues ci-dessous.',
    isOfficial: true,
    paper: {
      name: 'Compte rendu.pdf',
      lines: [
        'Réunion des locataires',
        'La terrasse ferme désormais à 20 h.',
        'Les arceaux à vélos seront doublés au printemps.',
        'Prochaine réunion : le premier lundi du mois, à 17 h.',
      ],
    },
    thread: ['Et la climatisation du deuxième ?', '- Le technicien passe vendredi.'],
  },
  {
    text: 'Merci de bien refermer la porte de la cour : un merle a passé la nuit dans la salle Fourvière.',
    pictures: ['blackbird'],
  },
  { text: 'Il nous manque deux joueurs pour le foot à cinq du jeudi soir. Le talent est facultatif.' },
  {
    text: 'Quelle plante pour le hall d’entrée ?',
    isOfficial: true,
    poll: { inputs: ['Un olivier', 'Un mur de lierre', 'Un citronnier'], ends: -2 },
    thread: ['Vive l’olivier !'],
  },
  {
    text: 'Il y a du gâteau dans la cuisine du premier. Quelqu’un a quarante ans et ne souhaite pas en parler.',
    pictures: ['cake'],
    thread: ['Joyeux anniversaire à personne !', 'Il en reste un peu ?', '- Une miette. Courez.'],
  },
  { text: 'Deux places libres en covoiturage depuis Villefranche, le lundi et le mercredi, départ à 7 h 40.' },
  { text: 'Perdu : un trousseau de clés avec un petit poisson en laiton.', pictures: ['keys'] },
  { text: 'Les cabines de réunion sont de nouveau silencieuses : les portes sont arrivées.', isOfficial: true },
  {
    text: 'Le yoga déménage dans la grande salle du rez-de-chaussée, même heure. Le programme est en pièce jointe.',
    paper: { name: 'Yoga.pdf', lines: ['Yoga', 'Lundi, 12 h 30 : tout doux', 'Vendredi, 17 h : presque endormi'] },
  },
  { text: 'La boîte à livres a gagné une étagère. Un livre pris, un livre laissé.', pictures: ['books'] },
  {
    text: 'Les pompiers nous proposent une formation aux premiers secours. Quelles demi-journées vous conviennent ?',
    isOfficial: true,
    poll: { inputs: ['Lundi matin', 'Mercredi après-midi', 'Vendredi matin'], takesSeveral: true },
  },
  {
    text: 'Notre stagiaire cherche une chambre près du tram pour trois mois. Elle est ordonnée et ne joue pas de batterie.',
  },
  {
    text: 'Bonjour de la part des nouveaux voisins du premier ! Le café est chaud, passez nous voir.',
    pictures: ['coffee'],
    thread: ['Bienvenue ! Nous sommes les bruyants du dessus.'],
  },
];

/** What people write in a country. */
export const forumExamplesOf = (countryIso: string | undefined) => (countryIso === 'FR' ? french : english);
