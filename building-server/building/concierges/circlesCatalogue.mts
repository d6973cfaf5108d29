/*
 * Holds what the concierge offers, in two trees: products with prices, and request forms with
 * questions. Texts are kept in pairs, and `say` picks one of the two when a language is known. The
 * lookups flatten a tree and return the first entry with the code asked for, so product references
 * and form codes each have to be unique in their whole tree, not just in their category or group.
 * The trees are constants shared by everyone, while the language that somebody last used is kept
 * as a row in the building.
 */
import { type Row, table } from '../building.mts';
import type { Picture } from '../pictures.mts';

/** In English and in French, the languages that the concierge speaks. */
type Words = readonly [english: string, french: string];
/**
 * `say` treats every value but `fr` as English, so another language added here would come out in
 * English until `say` and `Words` know it.
 */
export type CirclesLanguage = 'en' | 'fr';
/**
 * The pair's order matters: `say(['Parties', 'Fêtes'], 'fr')` gives "Fêtes". Two swapped texts
 * have the same type, so the compiler wouldn't notice.
 */
export const say = ([english, french]: Words, language: CirclesLanguage) => (language === 'fr' ? french : english);

/** In which somebody has last read the catalogue, by their id: nobody says it again when asking for the cart. */
export const circlesLanguages = table<Row & { language: CirclesLanguage }>();

/**
 * A price can be in four states. `SHIRT` costs 3.5, `UMBRELLA` has a price of 0, `WEDDING` has
 * none because it is on quote, and `TASTING` has none without being on quote. Compare `price` with
 * undefined instead of testing whether it is truthy, or 0 and a missing price become the same.
 */
export interface CirclesProduct {
  /**
   * What `findProduct` looks for. A second product with the same reference, even under another
   * service, would never be found.
   */
  reference: string;
  name: Words;
  /** In the building's currency, taxes included. */
  price?: number;
  /** Costs what is agreed on at the desk. */
  onQuoteProduct?: true;
  /**
   * Either true or left out, like `onQuoteProduct`; a false doesn't fit the type.
   */
  onlyAvailableOnsite?: true;
  picture?: Picture;
  description?: Words;
  /** HTML, in parts with its signs written as entities. */
  longDescription?: Words;
}

/**
 * Products sit one level deeper, in categories, so a service with a single kind of product still
 * needs one category, as `REPAIRS` shows.
 */
interface CirclesService {
  /**
   * Apart from the references of products: `findProduct` doesn't look at it, and doesn't tell
   * which service a product came from.
   */
  code: string;
  name: Words;
  description?: Words;
  picture?: Picture;
  categories: { name: Words; products: CirclesProduct[] }[];
}

/** What people order, service by service. */
export const catalogue: { name: Words; services: CirclesService[] }[] = [
  {
    name: ['Home and clothes', 'Maison et vêtements'],
    services: [
      {
        code: 'PRESSING',
        name: ['Dry cleaning', 'Pressing'],
        description: [
          'Left at the desk by ten, back on your floor the day after tomorrow.',
          'Déposé à l’accueil avant dix heures, rendu à votre étage le surlendemain.',
        ],
        picture: 'laundry',
        categories: [
          {
            name: ['Shirts and tops', 'Chemises et hauts'],
            products: [
              { reference: 'SHIRT', name: ['Shirt, washed and ironed', 'Chemise lavée et repassée'], price: 3.5 },
              { reference: 'BLOUSE', name: ['Silk blouse', 'Chemisier en soie'], price: 7.9 },
            ],
          },
          {
            name: ['Suits and dresses', 'Costumes et robes'],
            products: [
              { reference: 'SUIT', name: ['Suit, two pieces', 'Costume deux pièces'], price: 16.5 },
              {
                reference: 'WEDDING',
                name: ['Wedding dress', 'Robe de mariée'],
                onQuoteProduct: true,
                description: ['We look at it together first.', 'Nous la regardons d’abord ensemble.'],
              },
            ],
          },
        ],
      },
      {
        code: 'REPAIRS',
        name: ['Small repairs', 'Petites réparations'],
        picture: 'tools',
        categories: [
          {
            name: ['Repairs', 'Réparations'],
            products: [
              { reference: 'HEELS', name: ['New heels for a pair of shoes', 'Talons neufs pour une paire'], price: 12 },
              { reference: 'KEY', name: ['Copy of a key', 'Double de clé'], price: 6, onlyAvailableOnsite: true },
              { reference: 'UMBRELLA', name: ['Umbrella for the day', 'Parapluie pour la journée'], price: 0 },
            ],
          },
        ],
      },
    ],
  },
  {
    name: ['Treats', 'Gourmandises'],
    services: [
      {
        code: 'BAKERY',
        name: ['Café and pâtisserie', 'Café et pâtisserie'],
        description: ['Baked this morning, around the corner.', 'Cuit ce matin, au coin de la rue.'],
        picture: 'cake',
        categories: [
          {
            name: ['Pâtisserie', 'Pâtisserie'],
            products: [
              {
                reference: 'ECLAIR',
                name: ['Éclair with coffee cream', 'Éclair au café'],
                price: 4.2,
                picture: 'coffee',
                description: ['A box holds up to eight.', 'Une boîte en contient jusqu’à huit.'],
                longDescription: [
                  '<p>Choux pastry, coffee cream &amp; a thin icing.</p> &lt;b&gt;Contains eggs, milk and wheat.&lt;/b&gt; More on http://brightlane.localhost',
                  '<p>Pâte à choux, crème au café &amp; glaçage fin.</p> &lt;b&gt;Contient œufs, lait et blé.&lt;/b&gt; En savoir plus : http://brightlane.localhost',
                ],
              },
              {
                reference: 'CAKE',
                name: ['Birthday cake for ten people', 'Gâteau d’anniversaire pour dix personnes'],
                price: 38,
                picture: 'cake',
                description: [
                  'With candles, and a name if you write one in the note.',
                  'Avec des bougies, et un prénom si vous l’indiquez dans la note.',
                ],
              },
              {
                reference: 'TASTING',
                name: ['Taste of the day', 'Dégustation du jour'],
                description: ['On the house, one for each guest.', 'Offerte, une par convive.'],
              },
            ],
          },
        ],
      },
      {
        code: 'GARDEN',
        name: ['From the roof garden', 'Du jardin sur le toit'],
        picture: 'roofGarden',
        categories: [
          {
            name: ['Vegetables', 'Légumes'],
            products: [
              {
                reference: 'BASKET',
                name: ['Basket of vegetables', 'Panier de légumes'],
                price: 14.9,
                picture: 'vegetables',
                longDescription: [
                  '<ul><li>What is ripe this week</li></ul>',
                  '<ul><li>Ce qui est mûr cette semaine</li></ul>',
                ],
              },
            ],
          },
          {
            name: ['Plants', 'Plantes'],
            products: [
              { reference: 'PLANT', name: ['Plant for a desk', 'Plante de bureau'], price: 11.5, picture: 'plants' },
              { reference: 'HONEY', name: ['Honey, 250 g', 'Miel, 250 g'], price: 8, picture: 'beehives' },
            ],
          },
        ],
      },
    ],
  },
];

/**
 * Flattens groups, services and categories in turn, so the search follows the order of the
 * catalogue: `BASKET` is reached after the ten products before it. Upper and lower case count, and
 * an unknown reference gives undefined. The result is the catalogue's own object and not a copy,
 * so changing it would change the product for everybody.
 */
export const findProduct = (reference: string) =>
  catalogue
    .flatMap(({ services }) => services)
    .flatMap(({ categories }) => categories)
    .flatMap(({ products }) => products)
    .find((product) => product.reference === reference);

/**
 * One field of a form. The type doesn't tie `values` to `PICKLIST`, so a picklist without choices
 * would still compile.
 */
interface Question {
  /**
   * The key of the question, a text even where it looks like a number. It has to be unique within
   * its form only: `12` is in both `FAREWELL` and `OUTING`, so an answer needs the form's code
   * beside it.
   */
  question: string;
  name: Words;
  inputType: 'STRING' | 'TEXTAREA' | 'DATE' | 'PICKLIST' | 'BOOLEAN' | 'DOUBLE';
  /**
   * Left out when the question may stay unanswered, as with `Music` and `Budget`.
   */
  required?: true;
  /**
   * The choices of a picklist, each in both languages, so the text of a choice depends on the
   * language in which it was shown.
   */
  values?: Words[];
}

/**
 * A form has no link to the service above it; whoever finds one by its code gets only its name and
 * questions.
 */
interface RequestForm {
  /**
   * Separate from the code of the service around it, though the two can be equal, as with
   * `PRESENT`.
   */
  customServiceCode: string;
  name: Words;
  questions: Question[];
}

/**
 * One object that both `FAREWELL` and `OUTING` use, so a change to its key or wording reaches both
 * forms.
 */
const when: Question = { question: '12', name: ['On which day?', 'Quel jour ?'], inputType: 'DATE', required: true };

/** What people ask for in words of their own, with the questions that the concierge has about it. */
export const customServices: {
  name: Words;
  /**
   * `groups` can be empty: `TICKETS` is listed as a service but has no form to fill in.
   */
  services: { code: string; name: Words; groups: { name: Words; forms: RequestForm[] }[] }[];
}[] = [
  {
    name: ['Occasions', 'Événements'],
    services: [
      {
        code: 'PARTY',
        name: ['Parties', 'Fêtes'],
        groups: [
          {
            name: ['In the building', 'Dans le bâtiment'],
            forms: [
              {
                customServiceCode: 'FAREWELL',
                name: ['A farewell party', 'Un pot de départ'],
                questions: [
                  { question: 'Guest', name: ['Who leaves?', 'Qui part ?'], inputType: 'STRING', required: true },
                  when,
                  {
                    question: '7',
                    name: ['How many people come?', 'Combien de personnes viennent ?'],
                    inputType: 'DOUBLE',
                    required: true,
                  },
                  {
                    question: 'Place',
                    name: ['Where?', 'Où ?'],
                    inputType: 'PICKLIST',
                    required: true,
                    values: [
                      ['Roof garden', 'Jardin sur le toit'],
                      ['Lounge', 'Salon'],
                      ['Canteen', 'Cantine'],
                    ],
                  },
                  { question: 'Music', name: ['With music', 'Avec de la musique'], inputType: 'BOOLEAN' },
                  {
                    question: 'Wishes',
                    name: ['What else shall we think of?', 'À quoi d’autre devons-nous penser ?'],
                    inputType: 'TEXTAREA',
                  },
                ],
              },
            ],
          },
          {
            name: ['Elsewhere', 'Ailleurs'],
            forms: [{ customServiceCode: 'OUTING', name: ['A team outing', 'Une sortie d’équipe'], questions: [when] }],
          },
        ],
      },
      { code: 'TICKETS', name: ['Tickets', 'Billets'], groups: [] },
    ],
  },
  {
    name: ['Presents', 'Cadeaux'],
    services: [
      {
        code: 'PRESENT',
        name: ['Find a present', 'Trouver un cadeau'],
        groups: [
          {
            name: ['Presents', 'Cadeaux'],
            forms: [
              {
                customServiceCode: 'PRESENT',
                name: ['A present for somebody', 'Un cadeau pour quelqu’un'],
                questions: [
                  {
                    question: 'Person',
                    name: ['Who is it for, and what do they like?', 'Pour qui est-ce, et qu’aime cette personne ?'],
                    inputType: 'TEXTAREA',
                    required: true,
                  },
                  { question: 'Budget', name: ['Up to which price?', 'Jusqu’à quel prix ?'], inputType: 'DOUBLE' },
                ],
              },
            ],
          },
        ],
      },
    ],
  },
];

/**
 * Compares the codes of forms and not those of services: `OUTING` is found, while `PARTY` and
 * `TICKETS` give undefined. Callers have to handle that case. As with products, the form returned
 * is the shared one and must not be changed.
 */
export const findRequestForm = (code: string) =>
  customServices
    .flatMap(({ services }) => services)
    .flatMap(({ groups }) => groups)
    .flatMap(({ forms }) => forms)
    .find(({ customServiceCode }) => customServiceCode === code);
