import { makeVar } from '@apollo/client';
import type { Condo } from '~/core/buildings/Condo';

/** The selected building, for the cache's field `condo`; empty until the first selection. */
export const condoVar = makeVar<Condo | undefined>(undefined);
