import { partnerMethods } from './partnerMethods.mts';

/** A method of the TCG gym. */
export const tcgMethod = partnerMethods('tcgIntegration', 'dizEruveroruRar.see');
