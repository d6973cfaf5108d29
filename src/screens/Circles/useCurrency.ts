import { useCondo } from '~/core/buildings';

/** In which the concierge's prices are. */
export const useCurrency = () => useCondo().currency ?? 'EUR';
