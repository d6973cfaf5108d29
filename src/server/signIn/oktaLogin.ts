import { authorize } from '~/platform/authSession';
import { callbackAddress } from './callbackAddress';
import type { CustomLoginConfig } from './loginSettings';

/** Gives nothing when the user closed the page or was refused there. */
export const requestOktaLogin = async ({ baseUrl = '', clientId = '' }: CustomLoginConfig) => {
  try {
    const { tokens } = await authorize({
      issuer: new URL(baseUrl).origin,
      clientId,
      redirectAddress: callbackAddress(),
      scopes: ['openid', 'profile', 'email'],
    });
    return tokens?.idToken ? tokens : undefined;
  } catch (error) {
    console.warn('The sign-in at the identity provider failed', error);
    return undefined;
  }
};
