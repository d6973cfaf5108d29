import { useState } from 'react';
import { isWebAddress } from '~/core/texts';
import { tellFailure } from '~/server/errorText';
import { circlesService } from './circlesService';

/** The provider's terms of sale: their address while they are open. */
export const useTerms = (condoId: string) => {
  const [termsAddress, setTermsAddress] = useState<string>();
  const openTerms = async () => {
    try {
      const address = await circlesService.getCgvUrl(condoId);
      if (!isWebAddress(address)) throw new Error('The terms have no address');
      setTermsAddress(address);
    } catch (error) {
      tellFailure(error);
    }
  };
  return { termsAddress, openTerms, closeTerms: () => setTermsAddress(undefined) };
};
