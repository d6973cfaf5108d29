/*
 * Supplies the sample ads with which classifieds start. Apart from building one array nothing runs
 * here: `writeExamples` in classifieds.mts walks the array for each condo that has classifieds,
 * gets the words to use from `wordsFor`, and makes an ad, its answers and its views from each
 * entry. The position of an entry matters there, since the index goes into the id, the writing
 * time and the choice of author. An entry inserted at the top therefore shifts all of these for
 * the ones below it, whereas one added at the end leaves the others as they are.
 */
import type { Picture } from '../pictures.mts';

/**
 * What changes with the language. Price, pictures and flags stand outside it in `AdExample`, so
 * that both versions of an ad share them and a translation can't end up with another price.
 */
interface Words {
  /**
   * Becomes `Ad.title` unchanged. It takes no part in the ad's id, which comes from the condo and
   * the index, so a reworded title still belongs to the same ad.
   */
  title: string;
  /**
   * Becomes `Ad.description`, which is markdown: the asterisks around "Frame size M." in the
   * bicycle ad make it bold. An asterisk typed for its own sake could turn into formatting, too.
   */
  text: string;
  /** The answers, from the first one. What begins with a dash is the author's own. */
  thread?: string[];
}

/** An ad in the languages of the buildings. */
interface AdExample {
  /** "0" for what is given away; nothing where a price makes no sense. */
  price?: string;
  /**
   * Names from the list in pictures.mts, checked by the type: 'bicycles' compiles, 'bicycle'
   * doesn't. Left out where there is nothing to show, as for the flat share. Several ads may use
   * the same one, as the two bicycle ads do.
   */
  pictures?: Picture[];
  /**
   * Either `true` or absent. `writeExamples` dates the edit 3,600,000 ms, one hour, after the
   * writing and puts that time into `updatedAt` as well as `editedAt`: an ad written at 10:00 has
   * 11:00 in both. Without the flag `updatedAt` equals `createdAt`, and the ad has no `editedAt`
   * key.
   */
  isEdited?: true;
  /** Written by one of those who can sign in. */
  isGuests?: true;
  /**
   * Required, as is `fr`, so an entry in one language alone doesn't compile.
   */
  en: Words;
  /**
   * The type doesn't compare the two threads, so keep the same number of answers, with the dashes
   * at the same places. The city bicycle has a question, the author's reply and "Deal!" in both.
   * The author's last reply also sets the time up to which they have seen the thread, so a dash
   * lost in one language would change the views there, too.
   */
  fr: Words;
}

/** From the newest. */
export const adExamples: AdExample[] = [
  {
    price: '60',
    pictures: ['monitor'],
    en: {
      title: '24-inch monitor',
      text: 'Sharp, adjustable in height, two years old. We moved to larger ones. Cable included.',
      thread: ['Is it still there?', '- It is. Third floor, ask for me.'],
    },
    fr: {
      title: 'Écran 24 pouces',
      text: 'Bien net, réglable en hauteur, deux ans. Nous sommes passés à plus grand. Câble fourni.',
      thread: ['Toujours disponible ?', '- Oui, au troisième étage, demandez-moi.'],
    },
  },
  {
    price: '0',
    pictures: ['plants'],
    en: {
      title: 'Plants looking for light',
      text: 'Four of them, all alive, all too tall for our windowsill. First come, first served.',
    },
    fr: {
      title: 'Plantes cherchent lumière',
      text: 'Quatre plantes en pleine forme, devenues trop grandes pour notre fenêtre. Premier arrivé, premier servi.',
    },
  },
  {
    price: '145.50',
    pictures: ['bicycles'],
    isEdited: true,
    isGuests: true,
    en: {
      title: 'City bicycle, 7 gears',
      text: 'New brakes, new lights, a bell that people hear. **Frame size M.** You can try it in the yard.',
      thread: ['Would you take 120?', '- 130 and the lock comes with it.', 'Deal!'],
    },
    fr: {
      title: 'Vélo de ville, 7 vitesses',
      text: "Freins neufs, éclairage neuf, une sonnette qu'on entend. **Taille M.** Essai possible dans la cour.",
      thread: ['120, ça irait ?', "- 130, et l'antivol est compris.", 'Marché conclu !'],
    },
  },
  {
    en: {
      title: 'Looking for a flat share',
      text: 'From next month, ten minutes from here if possible. I cook, I am quiet, I own one cactus.',
      thread: ['My sister has a free room near the park. Write to me!'],
    },
    fr: {
      title: 'Cherche colocation',
      text: 'À partir du mois prochain, à dix minutes si possible. Je cuisine, je suis calme et je possède un cactus.',
      thread: ['Ma sœur a une chambre libre près du parc. Écrivez-moi !'],
    },
  },
  {
    price: '12',
    pictures: ['books'],
    en: { title: 'A box of crime novels', text: 'Twenty-two murders, all solved. Only as a set.' },
    fr: { title: 'Un carton de polars', text: 'Vingt-deux meurtres, tous élucidés. Uniquement en lot.' },
  },
  {
    price: '35',
    pictures: ['coffee'],
    en: {
      title: 'Stovetop espresso maker and six cups',
      text: 'We have a machine now. The cups miss it already.',
    },
    fr: {
      title: 'Cafetière italienne et six tasses',
      text: 'Nous avons désormais une machine. Les tasses la regrettent déjà.',
    },
  },
  {
    price: '80',
    pictures: ['desk'],
    en: {
      title: 'Desk, oak, 140 by 70',
      text: 'A few traces of tea, otherwise like new. Two people can carry it, I am one of them.',
      thread: ['Does it come apart?', '- The legs do, with one key.'],
    },
    fr: {
      title: 'Bureau en chêne, 140 sur 70',
      text: 'Quelques traces de thé, sinon comme neuf. Il se porte à deux, et je suis déjà un.',
      thread: ['Il se démonte ?', '- Les pieds, oui, avec une seule clé.'],
    },
  },
  {
    en: {
      title: 'Car pool from the south, every morning',
      text: 'Two free seats, arrival at 8:30. Radio by majority vote.',
      thread: ['Do you also drive back?', '- At half past five, most days.'],
    },
    fr: {
      title: 'Covoiturage depuis le sud, chaque matin',
      text: 'Deux places libres, arrivée à 8 h 30. La radio se choisit à la majorité.',
      thread: ['Vous rentrez aussi en voiture ?', '- Vers 17 h 30, en général.'],
    },
  },
  {
    price: '0',
    pictures: ['vegetables'],
    en: { title: 'Too many pumpkins', text: 'The allotment has been generous. They wait at the reception.' },
    fr: { title: 'Trop de potirons', text: "Le potager a été généreux. Ils attendent à l'accueil." },
  },
  {
    price: '25',
    pictures: ['tools'],
    en: { title: 'Cordless drill', text: 'Has hung three shelves and one mirror. With two batteries and a case.' },
    fr: {
      title: 'Perceuse sans fil',
      text: 'Elle a posé trois étagères et un miroir. Deux batteries et une mallette.',
    },
  },
  {
    price: '18',
    en: {
      title: 'Guitar lessons at lunch',
      text: 'Half an hour, in the quiet room that then is not quiet. I bring a second guitar.',
      thread: ['Also for complete beginners?', '- Especially for them.'],
    },
    fr: {
      title: 'Cours de guitare à midi',
      text: "Une demi-heure, dans la salle calme qui ne l'est plus. J'apporte une deuxième guitare.",
      thread: ['Même pour un grand débutant ?', '- Surtout.'],
    },
  },
  {
    price: '250',
    pictures: ['lounge'],
    en: {
      title: 'Sofa for three',
      text: 'Green, friendly, from a home without smokers or cats. To be fetched by Sunday.',
    },
    fr: {
      title: 'Canapé trois places',
      text: "Vert, accueillant, d'un foyer sans fumeur ni chat. À enlever avant dimanche.",
    },
  },
  {
    price: '0',
    en: { title: 'Moving boxes', text: 'Thirty of them, folded, used once.' },
    fr: { title: 'Cartons de déménagement', text: "Une trentaine, pliés, n'ont servi qu'une fois." },
  },
  {
    price: '15',
    pictures: ['umbrella'],
    en: { title: 'Very large umbrella', text: 'Keeps two colleagues and a cake dry.' },
    fr: { title: 'Très grand parapluie', text: 'Garde au sec deux collègues et un gâteau.' },
  },
  {
    en: {
      title: 'Who can look after a cat?',
      text: 'Ten days in the holidays. She sleeps for nine of them.',
      thread: ['With pleasure! We miss ours.'],
    },
    fr: {
      title: 'Qui peut garder un chat ?',
      text: 'Dix jours pendant les vacances. Elle en dort neuf.',
      thread: ['Avec plaisir ! La nôtre nous manque.'],
    },
  },
  {
    price: '40',
    en: { title: 'Two concert tickets', text: 'For Saturday, stalls, side by side. My knee says no.' },
    fr: { title: 'Deux places de concert', text: "Pour samedi, à l'orchestre, côte à côte. Mon genou dit non." },
  },
  {
    price: '9.90',
    pictures: ['cake'],
    en: { title: 'Birthday cakes to order', text: 'Chocolate or lemon, two days ahead. Candles are free.' },
    fr: {
      title: "Gâteaux d'anniversaire sur commande",
      text: 'Chocolat ou citron, deux jours avant. Bougies offertes.',
    },
  },
  {
    price: '30',
    en: { title: 'Office chair', text: 'Rolls, turns, goes up and down. The armrests have character.' },
    fr: { title: 'Chaise de bureau', text: 'Elle roule, tourne, monte et descend. Les accoudoirs ont du vécu.' },
  },
  {
    price: '0',
    en: { title: 'English conversation', text: 'One coffee, one hour, no grammar. Tuesdays.' },
    fr: { title: 'Conversation en anglais', text: 'Un café, une heure, pas de grammaire. Le mardi.' },
  },
  {
    price: '70',
    pictures: ['bicycles'],
    en: { title: "Children's bicycle, 20 inches", text: 'Grown out of, not worn out. Training wheels included.' },
    fr: { title: 'Vélo enfant, 20 pouces', text: 'Trop petit, pas usé. Petites roues comprises.' },
  },
];
