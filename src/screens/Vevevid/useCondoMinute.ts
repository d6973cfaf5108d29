import { getCondoNow } from '~/core/buildings';
import { useMinute } from '~/core/hooks';

/** The time on the building's clock. Whoever asks is drawn again with each new minute. */
export const useCondoMinute = (condoId: string) => {
  useMinute();
  return getCondoNow(condoId);
};
