import { findServersAt } from '~/core/config/testing/findServersAt';
import { provideNavigator } from '~/navigation/operations';
import { Meteor } from '~/server/meteor';
import { startBuilding } from '../../../building-server/startBuilding.cjs';
import { Dovralink } from '.';

const email = 'traveller@brightlane.test';

/** Sends the form of a page, and gives the address to which that leads. */
const sendForm = async (page: string, values: Record<string, string>) => {
  const headers = { 'content-type': 'application/x-www-form-urlencoded' };
  const body = new URLSearchParams(values).toString();
  const answer = await fetch(page, { method: 'POST', headers, body, redirect: 'manual' });
  return answer.headers.get('location') ?? '';
};
const mockSignInThere = (page: string) => sendForm(page, { address: email, answer: 'yes' });
jest.mock('expo-web-browser', () => ({
  openAuthSessionAsync: async (page: string) => ({ type: 'success', url: await mockSignInThere(page) }),
}));

let building: Awaited<ReturnType<typeof startBuilding>>;
let domain: string;

interface ProviderPage {
  passProps: { login: import('.').ProviderLogin; onDone(answer: unknown): void };
}

beforeAll(async () => {
  building = await startBuilding();
  domain = `second.localhost:${building.port}`;
  findServersAt(building.port, {
    EXPO_PUBLIC_DOMAIN: domain,
    EXPO_PUBLIC_WEB_HOST: `brightlane.${domain}`,
    EXPO_PUBLIC_IOS_BUNDLE: 'test.brightlane',
  });
  provideNavigator({
    startSinglePageApp: async () => undefined,
    async showModal({ passProps: { login, onDone } }: ProviderPage) {
      onDone(login.readAnswer(await mockSignInThere(login.getAuthUrl())));
    },
  } as never);
});
afterAll(async () => {
  await Meteor.disconnect();
  await building.stop();
});

test.each(['password', 'okta', 'azure', 'saml'])("another region's servers sign people in by %s", async (signIn) => {
  await sendForm(`http://idp.${domain}/`, { signIn });
  await Dovralink.init();
  if (signIn === 'password') await Dovralink.login(email, 'building');
  else await Dovralink.handleLogin();
  expect(Meteor.user.emails).toEqual([{ address: email }]);
  expect(Object.values(Meteor.rawCollection('condos')).map(({ name }) => name)).toEqual(['Harbour Tower']);
  await Dovralink.logout();
});
