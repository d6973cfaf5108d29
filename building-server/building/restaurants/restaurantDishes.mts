/*
 * Holds what the restaurants can serve: allergens in two naming schemes, dish labels with drawn
 * logos, and courses with their dishes. A dish points at allergens and labels by their keys in the
 * two tables, and `idOfAllergen` and `describeLabel` turn such a key into what is sent out.
 * Loading the module also registers one logo file for each label, under the id from which
 * `describeLabel` later builds the image address. The courses are a stock to choose from: each has
 * more dishes than its `choices`, so the menu can change from day to day.
 */
import type { Building } from '../building.mts';
import { drawLogo } from '../drawings.mts';
import { addressOfFile, files } from '../files.mts';
import { idOf } from '../ids.mts';
import type { Picture } from '../pictures.mts';

/**
 * Both languages are required, so whoever picks one of them never finds a gap.
 */
interface Words {
  en: string;
  fr: string;
}

/** Each operator knows them by one of these ids, never by both; the words are keys of the application's texts. */
const allergens = {
  celery: { name: 'Céleri', letter: 'L', words: 'RIE__ALLERGENS_CELLERY' },
  eggs: { name: 'Oeufs', letter: 'C', words: 'RIE__ALLERGENS_EGGS' },
  fish: { name: 'Poissons', letter: 'D', words: 'RIE__ALLERGENS_FISH' },
  gluten: { name: 'Gluten', letter: 'F', words: 'RIE__ALLERGENS_GLUTEN' },
  milk: { name: 'Lait', letter: 'A', words: 'RIE__ALLERGENS_MILK' },
  mustard: { name: 'Moutarde', letter: 'M', words: 'RIE__ALLERGENS_MUSTARD' },
  nuts: { name: 'Fruits à coque', letter: 'G', words: 'RIE__ALLERGENS_NUTS' },
  sesame: { name: 'Sésame', letter: 'H', words: 'RIE__ALLERGENS_SESAME' },
  soy: { name: 'Soja', letter: 'B', words: 'RIE__ALLERGENS_SOY' },
};
/**
 * Taken from the keys of the table, so a new entry there is at once allowed in dishes and listed
 * by `listAllergens`, and a misspelt key in a dish does not compile.
 */
export type Allergen = keyof typeof allergens;
/**
 * Each value must be a field of every entry in `allergens`, because it is used directly as the
 * index into one.
 */
type Naming = 'name' | 'letter';

/**
 * For `milk` this gives "Lait" by name and "A" by letter. The caller must pass the naming that its
 * operator uses, since nothing here ties the two together.
 */
export const idOfAllergen = (allergen: Allergen, naming: Naming) => allergens[allergen][naming];

/**
 * Keeps the order of the table, so by letter the list starts with "L", then "C". `displayValue` is
 * a text key that still has to be translated, not words to show.
 */
export const listAllergens = (naming: Naming) =>
  Object.values(allergens).map((allergen) => ({ id: allergen[naming], displayValue: allergen.words }));

/**
 * `sign` serves three times: as the text drawn in the logo, as the file's name and as the `sigle`
 * of the label. The keys go into the file ids, so renaming one changes its image's id too.
 */
const labels = {
  organic: { sign: 'AB', color: '#3f8f4f', words: { en: 'Organic farming', fr: 'Agriculture biologique' } },
  local: { sign: 'KM', color: '#1d5c9b', words: { en: 'From less than 80 km away', fr: 'Produit à moins de 80 km' } },
  vegan: { sign: 'V', color: '#0b6e69', words: { en: 'Vegan', fr: 'Végan' } },
};
type Label = keyof typeof labels;

/**
 * The registration and `describeLabel` must both take the id from here, or the address would lead
 * to a file that was never registered.
 */
const signId = (label: Label) => idOf(`dish label ${label}`);

// `Object.entries` types its keys as plain strings. The cast holds because `labels` is a literal
// with no other keys.
files.bring(() =>
  Object.entries(labels).map(([label, { sign, color }]) => ({
    _id: signId(label as Label),
    name: sign,
    mime: 'image/svg+xml',
    content: drawLogo(sign, color),
  })),
);

/**
 * The caller chooses the language through `say`. With one that picks French, `organic` gives the
 * sigle "AB" and the libelle "Agriculture biologique".
 */
export const describeLabel = (building: Building, label: Label, say: (words: Words) => string) => ({
  imageUrl: addressOfFile(building, 'rie', signId(label)),
  sigle: labels[label].sign,
  libelle: say(labels[label].words),
});

/**
 * Price, nutrition, labels and picture may be missing, as nutrition is for the sandwiches, so
 * readers must cope without them.
 */
export interface Dish {
  names: Words;
  /** In euros. */
  price?: number;
  /** Of a portion: kilocalories, then grams. */
  nutrition?: [energy: number, proteins: number, fat: number, carbohydrates: number, salt: number];
  /**
   * Required, unlike the labels: a dish without any says so with an empty list, as the lentil soup
   * does.
   */
  allergens: Allergen[];
  labels?: Label[];
  picture?: Picture;
}

/**
 * The same shape serves for the whole stock in `courses` and for the menu of one day from
 * `cookedOn`, where `dishes` is cut down to the day's choice.
 */
export interface Course {
  names: Words;
  /** The key by which the application names it, where there is one. */
  code?: string;
  /** How many of its dishes there are on a day. */
  choices: number;
  /**
   * The order matters, as `cookedOn` takes `choices` neighbours from a place that moves on by one
   * each day and wraps round. With four dishes and three choices, day number 20000 starts at 20000
   * % 4 = 0 and takes places 0, 1 and 2; the next day takes 1, 2 and 3, then 2, 3 and 0. With
   * fewer dishes than choices, one would appear twice on the same day.
   */
  dishes: Dish[];
}

/** What the kitchens can cook. */
export const courses: Course[] = [
  {
    names: { en: 'Soups', fr: 'Soupes' },
    code: 'SOUP',
    choices: 1,
    dishes: [
      {
        names: { en: 'Pumpkin soup', fr: 'Velouté de potiron' },
        price: 2.4,
        nutrition: [148, 3.1, 7.2, 16.8, 1.1],
        allergens: ['milk', 'celery'],
        labels: ['organic', 'local'],
        picture: 'soup',
      },
      {
        names: { en: 'Lentil soup with cumin', fr: 'Soupe de lentilles au cumin' },
        price: 2.2,
        nutrition: [186, 11.4, 3.2, 27.5, 0.9],
        allergens: [],
        labels: ['vegan'],
        picture: 'soup',
      },
    ],
  },
  {
    names: { en: 'Salads', fr: 'Salades' },
    code: 'SALAD',
    choices: 2,
    dishes: [
      {
        names: { en: 'Tomatoes, cucumber and feta', fr: 'Tomates, concombre et feta' },
        price: 3.6,
        nutrition: [214, 7.8, 16.9, 8.2, 1.6],
        allergens: ['milk'],
        picture: 'salad',
      },
      {
        names: { en: 'Quinoa with roast vegetables', fr: 'Quinoa aux légumes rôtis' },
        price: 3.8,
        nutrition: [268, 8.6, 9.4, 36.1, 0.7],
        allergens: ['sesame'],
        labels: ['organic', 'vegan'],
      },
      {
        names: { en: 'Trout, potatoes and mustard', fr: 'Truite, pommes de terre et moutarde' },
        price: 4.2,
        nutrition: [291, 15.2, 14.8, 23, 1.3],
        allergens: ['fish', 'mustard', 'eggs'],
        labels: ['local'],
      },
    ],
  },
  {
    names: { en: 'Hot dishes', fr: 'Plats chauds' },
    choices: 3,
    dishes: [
      {
        names: { en: 'Cod with lemon and leeks', fr: 'Cabillaud au citron, fondue de poireaux' },
        price: 7.9,
        nutrition: [382, 31.6, 17.3, 22.4, 1.4],
        allergens: ['fish', 'milk'],
        picture: 'fish',
      },
      {
        names: { en: 'Chickpea curry with rice', fr: 'Curry de pois chiches, riz basmati' },
        price: 6.4,
        nutrition: [514, 16.9, 14.1, 76.3, 1.2],
        allergens: ['mustard'],
        labels: ['vegan', 'organic'],
        picture: 'curry',
      },
      {
        names: { en: 'Pasta with tomatoes and basil', fr: 'Pâtes aux tomates et au basilic' },
        price: 5.9,
        nutrition: [547, 17.8, 12.6, 88.7, 1.1],
        allergens: ['gluten', 'celery'],
        picture: 'pasta',
      },
      {
        names: { en: 'Chicken with thyme, roast potatoes', fr: 'Poulet au thym, pommes grenailles' },
        price: 7.2,
        nutrition: [608, 42.5, 27.7, 41.9, 1.5],
        allergens: [],
        labels: ['local'],
      },
    ],
  },
  {
    names: { en: 'Sandwiches', fr: 'Sandwichs' },
    code: 'SANDWICH',
    choices: 1,
    dishes: [
      {
        names: { en: 'Ham and Comté baguette', fr: 'Baguette jambon et comté' },
        price: 4.5,
        allergens: ['gluten', 'milk'],
      },
      {
        names: { en: 'Wrap with hummus and carrots', fr: 'Wrap au houmous et aux carottes' },
        price: 4.3,
        allergens: ['gluten', 'sesame'],
      },
    ],
  },
  {
    names: { en: 'Desserts', fr: 'Desserts' },
    code: 'PASTRY',
    choices: 2,
    dishes: [
      {
        names: { en: 'Apple tart', fr: 'Tarte aux pommes' },
        price: 2.6,
        nutrition: [312, 3.9, 14.2, 42.3, 0.4],
        allergens: ['gluten', 'eggs', 'milk'],
        picture: 'appleTart',
      },
      {
        names: { en: 'Chocolate mousse with hazelnuts', fr: 'Mousse au chocolat et aux noisettes' },
        price: 2.8,
        nutrition: [287, 6.1, 19.4, 21.7, 0.2],
        allergens: ['eggs', 'milk', 'nuts', 'soy'],
      },
      {
        names: { en: 'Fruit salad', fr: 'Salade de fruits frais' },
        price: 2.3,
        nutrition: [84, 1.1, 0.3, 18.9, 0],
        allergens: [],
        labels: ['vegan'],
      },
    ],
  },
];
