import { matchesSearch } from '~/components/matchesSearch';
import { readDate } from '~/core/dates';
import { t } from '~/translations';
import type { Operator } from './operators';
import type { DayMenu, DishRecord, MenuCategory } from './restaurantRecords';

/** Other operators leave orders to an application of their own, or take none. */
export const hasOrderPage = (operator: Operator) => operator === 'serenest' || operator === 'sodexo';

const suits = ({ libelle, allergenes }: DishRecord, search: string, allergies: readonly string[]) =>
  (!libelle || matchesSearch(libelle, search)) && !allergenes?.some((id) => allergies.includes(id));

/** The dishes that somebody looks for and can eat. The ids of allergens are compared as they are written. */
export const filterMenu = (menu: readonly MenuCategory[], search: string, allergies: readonly string[]) =>
  menu
    .map((category) => ({
      ...category,
      plats: (category.plats ?? []).filter((dish) => suits(dish, search, allergies)),
    }))
    .filter(({ plats }) => plats.length > 0);

export const getDayName = ({ date }: DayMenu) => readDate(date).format('dddd');

const summary = [
  { key: 'CALORIES', libelle: 'Energie kcal', none: '0 kcal' },
  { key: 'PROTEINS', libelle: 'Protéines', none: '0 g' },
  { key: 'SATURATED_FAT', libelle: 'Matières grasses', none: '0 g' },
];

/** What is told of each dish in a menu. */
export const getNutritionSummary = ({ valeursNutri }: DishRecord) =>
  summary.map(({ key, libelle, none }) => ({
    libelle: t(key),
    value: valeursNutri?.filter((entry) => entry.libelle === libelle).at(-1)?.value ?? none,
  }));
