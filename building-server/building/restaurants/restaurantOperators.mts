/*
 * Ties each caterer to the module that offers it. The list of operators and the right to eat at
 * each are derived from that table, by the module's name, not the operator's.
 */
import type { Right } from '../../../src/core/buildings/rightNames.ts';
import type { Operator } from '../../../src/screens/Restaurants/operators.ts';

/** The module in which a building offers each caterer. */
export const restaurantModules = {
  exalt: 'exalt',
  sodexo: 'soHappy',
  timecheffull: 'timecheffull',
  serenest: 'serenest',
} as const satisfies Record<Operator, string>;

export const restaurantOperators = Object.keys(restaurantModules) as Operator[];

export const rightToEat = (operator: Operator): Right => `${restaurantModules[operator]}.see`;
