/*
 * Builds methods whose first two arguments name a catering operator and a building, and hands both
 * on as part of the caller.
 */
import type { Operator } from '../../src/screens/Restaurants/operators.ts';
import { restaurantOperators, rightToEat } from '../building/restaurants/restaurantOperators.mts';
import { checkRight } from '../building/rights.mts';
import { type Caller, method } from './feature.mts';
import { type Given, oneOf, type Shape, type Shapes, text } from './shapes.mts';

export interface Eater extends Caller {
  operator: Operator;
  condoId: string;
}

/** A method of a catering operator, for those who may see it in the building. */
export const restaurantMethod = <Args extends unknown[]>(
  shapes: Shapes<Args>,
  run: (eater: Eater, ...args: Given<Args>) => unknown,
) =>
  method([oneOf(restaurantOperators), text, ...shapes] as Shape<unknown>[], (caller, ...given) => {
    const [operator, condoId, ...args] = given as [Operator, string, ...Given<Args>];
    // Runs before the method itself, so a refusal here leaves nothing half done; the right asked
    // for depends on the operator.
    checkRight(caller, condoId, rightToEat(operator));
    return run({ ...caller, operator, condoId }, ...args);
  });
