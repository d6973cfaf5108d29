/*
 * Tells the app how to reach the Salto KS service: both addresses are built on the local partners
 * server, under separate paths for the API and for signing in.
 */
import { saltoKsClientId } from '../../pages/saltoKsServer.mts';
import { answerWith, type Feature } from '../feature.mts';

const feature: Feature = {
  saltoKSAuthConfig: answerWith('saltoKS.see', (_, { building }) => {
    const server = `${building.addressOf('partners')}/salto-ks`;
    return {
      clientId: saltoKsClientId,
      apiPublicKey: 'public-key-of-the-local-building',
      apiBaseUrl: `${server}/api`,
      apiBaseUrlAuth: `${server}/sign-in`,
    };
  }),
};
export default feature;
