import { filterMenu, getNutritionSummary } from './menuRules';
import type { DishRecord, MenuCategory } from './restaurantRecords';

const menu: MenuCategory[] = [
  {
    libelle: 'Soups',
    plats: [
      { id: '1', libelle: 'Velouté', allergenes: ['Lait'] },
      { id: '2', libelle: 'Broth (clear)' },
    ],
  },
  { libelle: 'Pasta', plats: [{ id: '3', libelle: 'Penne', allergenes: ['F'] }] },
  { libelle: 'Closed' } as MenuCategory,
];

test.each<[string, string, string[], string[]]>([
  ['everything but an empty category', '', [], ['Soups 1 2', 'Pasta 3']],
  ['a text, whatever its accents', 'VELOUTE', [], ['Soups 1']],
  ['a text with signs that patterns have', '(clear', [], ['Soups 2']],
  ['no dish with an allergen', '', ['Lait'], ['Soups 2', 'Pasta 3']],
  ['allergens as they are written', '', ['Gluten', 'lait'], ['Soups 1 2', 'Pasta 3']],
  ['nothing', 'penne', ['F'], []],
])('a menu shows %s', (_, search, allergies, shown) => {
  const found = filterMenu(menu, search, allergies);
  expect(found.map(({ libelle, plats }) => [libelle, ...plats.map(({ id }) => id)].join(' '))).toEqual(shown);
});

test('of a value that stands twice, the last one counts; one that is missing is nothing', () => {
  const valeursNutri = [
    { libelle: 'Energie kcal', value: '90 kcal' },
    { libelle: 'Energie kJ', value: '500 kJ' },
    { libelle: 'Energie kcal', value: '120 kcal' },
  ];
  const summary = getNutritionSummary({ id: '1', libelle: 'Penne', valeursNutri } satisfies DishRecord);
  expect(summary.map(({ value }) => value)).toEqual(['120 kcal', '0 g', '0 g']);
});
