import { clientSettings } from '../building/identities.mts';
import { readForm } from '../http/answer.mts';
import type { Route } from '../http/routes.mts';
import { pageOf, seeOther } from './html.mts';

export const clientId = 'brightlane';
/** Each region has its own, since a provider may say in which building somebody is. */
export const providerAt = ({ host }: URL) => `http://${host.replace(/^\w+/, 'idp')}`;

/** The product's own single sign-on. */
const ownSignOn = (provider: string) => ({
  type: 'vlx',
  clientId,
  authority: provider,
  vlxUrl: provider,
  showSignup: true,
});

/** The ways in which a client company can sign its people in, with the settings that the application gets for each. */
const ways: Record<string, (provider: string) => object> = {
  password: () => ({}),
  okta: (baseUrl) => ({ type: 'okta', clientId, baseUrl }),
  azure: (provider) => ({ type: 'azure', clientId, authority: `${provider}/azure` }),
  saml: (provider) => ({ type: 'saml', authority: `${provider}/saml?client=${clientId}` }),
  vlx: ownSignOn,
  // People have a password, and another tenant of the building has a sign-on of its own.
  secondary: (provider) => ({
    secondary: { ...ownSignOn(provider), forceSso: true, idps: [{ name: 'Acme', alias: 'acme' }] },
  }),
};

export const giveSignInSettings: Route = (building, { url }) => {
  const { signIn = 'password' } = building.get(clientSettings, 'client') ?? {};
  return Response.json(ways[signIn]?.(providerAt(url)));
};

/** Here a tester chooses how people sign in from now on. */
export const signInSettingsRoutes: Record<string, Route> = {
  'GET /': (building) => {
    const current = building.get(clientSettings, 'client')?.signIn;
    const buttons = Object.keys(ways).map(
      (way) => `<button name="signIn" value="${way}" ${way === current ? 'disabled' : ''}>${way}</button> `,
    );
    return pageOf('How people sign in', `<form method="post">${buttons.join('')}</form>`);
  },
  'POST /': async (building, { request }) => {
    const { signIn } = await readForm(request);
    if (!Object.hasOwn(ways, String(signIn))) return new Response('No such way', { status: 400 });
    building.put(clientSettings, { _id: 'client', signIn: String(signIn) });
    return seeOther('/');
  },
};
