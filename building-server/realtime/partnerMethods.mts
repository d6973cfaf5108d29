import type { Right } from '../../src/core/buildings/rightNames.ts';
import { checkRight } from '../building/rights.mts';
import { type Caller, type Method, method } from './feature.mts';
import { type Given, oneOf, type Shape, type Shapes, text } from './shapes.mts';

/** Makes the methods of a partner, which calls name first, for those who hold this right in the building that they name. */
export const partnerMethods =
  (partner: string, right: Right) =>
  <Args extends unknown[]>(
    shapes: Shapes<Args>,
    run: (caller: Caller, condoId: string, ...args: Given<Args>) => unknown,
  ): Method =>
    method([oneOf([partner]), text, ...shapes] as Shape<unknown>[], (caller, _partner, ...given) => {
      const [condoId, ...args] = given as [string, ...Given<Args>];
      checkRight(caller, condoId, right);
      return run(caller, condoId, ...args);
    });
