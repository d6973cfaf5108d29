import { findServersAt } from '~/core/config/testing/findServersAt';
import { Meteor } from '~/server/meteor';
import { VlxMeteor } from '~/server/session';
import { startBuilding } from '../../../building-server/startBuilding.cjs';
import { acceptInvitation, replacePassword } from './passwordLinkService';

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
  return new RegExp(`/${path}/([^"]+)`).exec(mails)?.[1] ?? '';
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

test('without a connection the link may still be good, and the same can be sent again', async () => {
  await Meteor.disconnect();
  const notReached = { message: 'UNKNOWN_ERROR', canTryAgain: true };
  await expect(replacePassword('token', 'Building!')).rejects.toMatchObject(notReached);
  await expect(acceptInvitation('token', 'Building1!')).rejects.toMatchObject(notReached);
});
