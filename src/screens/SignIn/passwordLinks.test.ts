import { findServersAt } from '~/core/config/testing/findServersAt';
import { ApolloClient } from '~/server/graphql';
import { Meteor } from '~/server/meteor';
import { MeteorError } from '~/server/meteor/connection/Calls';
import { VlxMeteor } from '~/server/session';
import { Dovralink } from '~/server/signIn';
import { startBuilding } from '../../../building-server/startBuilding.cjs';
import { validateEmail } from './emailValidationService';
import { acceptInvitation, checkResetLink, replacePassword } from './passwordLinkService';

let building: Awaited<ReturnType<typeof startBuilding>>;

beforeAll(async () => {
  building = await startBuilding();
  const secondBackend = `http://localhost:${building.port}`; // it lets nobody in
  findServersAt(building.port, { EXPO_PUBLIC_SECOND_BACKEND: secondBackend });
  await VlxMeteor.connectMeteor();
});
afterAll(async () => {
  await Meteor.disconnect();
  await building.stop();
});

/** What the newest link of that kind ends with, among the mails that the building has sent. */
const findToken = async (path: string) => {
  const mails = await (await fetch(`http://mail.localhost:${building.port}/`)).text();
  return new RegExp(`/${path}[/=]([^"]+)`).exec(mails)?.[1] ?? '';
};

test('a link to reset a password works once', async () => {
  await Meteor.forgotPassword({ email: 'traveller@brightlane.test' });
  const token = await findToken('reset-password');
  await replacePassword(token, 'Building!');
  const expired = { message: 'RESET_PASSWORD__EXPIRED', canTryAgain: false };
  await expect(replacePassword(token, 'Another!')).rejects.toMatchObject(expired);
});

test('who could not be signed in with the chosen password is told that it was saved', async () => {
  const token = await findToken('set-password');
  jest.spyOn(console, 'warn').mockReturnValueOnce();
  await expect(acceptInvitation(token, 'Building1!')).rejects.toThrow('PASSWORD_SAVED_LOG_IN');
  await expect(acceptInvitation(token, 'Another1!')).rejects.toMatchObject({
    message: 'UNKNOWN_ERROR',
    canTryAgain: false,
  });
});

test('so is who closed the page of the single sign-on', async () => {
  jest
    .spyOn(Meteor, 'call')
    .mockResolvedValueOnce({ userId: 'invited' })
    .mockResolvedValueOnce({ email: 'invited@brightlane.test', pwd: 'Building1!' });
  jest.spyOn(Dovralink, 'login').mockResolvedValueOnce();
  await expect(acceptInvitation('token', 'Building1!')).rejects.toThrow('PASSWORD_SAVED_LOG_IN');
});

test('an overloaded server says nothing against a link, and a lost answer nothing against a saved password', async () => {
  await Meteor.forgotPassword({ email: 'traveller@brightlane.test' });
  const token = await findToken('reset-password');
  jest.spyOn(Meteor, 'call').mockRejectedValueOnce(new MeteorError({ error: 'too-many-requests' }));
  await expect(checkResetLink(token)).rejects.toMatchObject({ canTryAgain: true });

  const { resetPassword } = Meteor;
  jest.spyOn(Meteor, 'resetPassword').mockImplementationOnce(async (...args) => {
    await resetPassword.apply(Meteor, args);
    throw new Error('Disconnected');
  });
  await replacePassword(token, 'Building!');
  await Meteor.loginWithPassword('traveller@brightlane.test', 'Building!', false);
  await Meteor.logout();
});

test('an address is valid though the answer got lost; opened again, its link says that it was so already', async () => {
  const { Client } = ApolloClient;
  const query = Client.query.bind(Client);
  jest.spyOn(Client, 'query').mockImplementationOnce(async (options) => {
    await query(options);
    throw new TypeError('Failed to fetch');
  });
  jest.spyOn(console, 'warn').mockReturnValue();
  const token = await findToken('account-validation\\?token');
  expect(await validateEmail(token)).toBe(true);
  await expect(validateEmail(token)).rejects.toThrow('user_already_confirmed');
});

test('without a connection the link may still be good, and the same can be sent again', async () => {
  await Meteor.disconnect();
  const notReached = { message: 'UNKNOWN_ERROR', canTryAgain: true };
  await expect(replacePassword('token', 'Building!')).rejects.toMatchObject(notReached);
  await expect(acceptInvitation('token', 'Building1!')).rejects.toMatchObject(notReached);
});
