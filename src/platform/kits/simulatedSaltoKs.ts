import type { SaltoKSEvent, SaltoKsCalls, SaltoKsNews } from './saltoKs';
import { listenToTester, type TesterAction } from './testers';

const openingTime = 1000;

const outcomes: Record<Extract<TesterAction, { kind: 'reader' }>['outcome'], SaltoKSEvent> = {
  opens: 'ACCEPTED',
  refuses: 'REJECTED',
  fails: 'FAILURE',
};

/** Holds no keys of doors: the application keeps them, and hands one over for each opening. */
export const simulateSaltoKs = (tell: (news: SaltoKsNews) => void): SaltoKsCalls => {
  let isLooking = false;
  listenToTester((action) => {
    if (action.kind !== 'reader' || !isLooking) return;
    isLooking = false;
    tell({ code: 'PERIPHERAL_FOUND' });
    setTimeout(() => tell({ code: outcomes[action.outcome] }), openingTime);
  });
  return {
    getPublicKey: async (installationId) => `public key of ${installationId}`,
    sendDigitalKey(_installationId, _apiPublicKey, mobileKey) {
      isLooking = Boolean(mobileKey);
      if (!mobileKey) tell({ code: 'ERROR', message: 'There is no key' });
    },
  };
};
