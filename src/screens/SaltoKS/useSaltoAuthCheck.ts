import { useLoadable } from '~/core/hooks';
import { codeVerifier, finishSignIn } from './saltoSignIn';
import type { Salto } from './useSaltoConfig';

/** What the way back from a sign-in brings. */
export interface SaltoReturn {
  code?: string;
  state?: string;
}

export const checkAuthentication = async (
  { config, callbackUrl, saltoHelper }: Salto,
  { code, state }: SaltoReturn,
) => {
  const exchange = (proof: string) =>
    saltoHelper.tryAuthenticate({
      code: proof,
      codeVerifier,
      redirectUrl: callbackUrl,
      clientId: config.clientId,
      publicAPIKey: config.apiPublicKey,
    });
  try {
    if (code) {
      await finishSignIn(code, state, () => exchange(code));
      return { isAuthenticated: true, hasSignInFailed: false };
    }
  } catch (error) {
    console.warn('The sign-in at Salto KS failed', error);
  }
  const isAuthenticated = await saltoHelper.checkAuthState().then(
    () => true,
    () => false,
  );
  return { isAuthenticated, hasSignInFailed: Boolean(code) };
};

/** Whether the phone is a key of the user's, once a sign-in that has just returned is completed. */
export const useSaltoAuthCheck = (salto: Salto, returned: SaltoReturn) =>
  useLoadable(() => checkAuthentication(salto, returned), [salto, returned.code]);
