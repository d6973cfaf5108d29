import { checkRight } from '../building/rights.mts';
import { type Caller, method } from './feature.mts';
import { type Given, oneOf, type Shapes, text } from './shapes.mts';

const integration = oneOf(['tcgIntegration']);

/** A method of the TCG gym, for those who may see it in the building. */
export const tcgMethod = <Args extends unknown[]>(
  shapes: Shapes<Args>,
  run: (caller: Caller, condoId: string, ...details: Given<Args>) => unknown,
) =>
  method<[string, string, ...Args]>([integration, text, ...shapes], (caller, ...args) => {
    const [, condoId, ...details] = args as unknown as [string, string, ...Given<Args>];
    checkRight(caller, condoId, 'dizEruveroruRar.see');
    return run(caller, condoId, ...(details as unknown as Given<Args>));
  });
