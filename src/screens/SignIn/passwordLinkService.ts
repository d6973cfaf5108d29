import { Meteor } from '~/server/meteor';
import type { ServerError } from '~/server/meteor/types';
import { Dovralink } from '~/server/signIn';

/** Why the link of a mail didn't bring its password through; the message is the key of what the user is told. */
export class LinkFailure extends Error {
  /** The link may still be good: only the connection was missing. */
  readonly canTryAgain: boolean;

  constructor(key: string, canTryAgain = false) {
    super(key);
    this.canTryAgain = canTryAgain;
  }
}

const isRefusal = (error: unknown) => (error as ServerError).error !== undefined;

const ask = async <Answer>(request: Promise<Answer>, refusalKey: string) => {
  try {
    return await request;
  } catch (error) {
    throw isRefusal(error) ? new LinkFailure(refusalKey) : new LinkFailure('UNKNOWN_ERROR', true);
  }
};

export const findInvitedUser = async (token: string) => {
  const invited = await ask(Meteor.call<{ userId: string } | undefined>('validToken', token), 'UNKNOWN_ERROR');
  if (!invited) throw new LinkFailure('UNKNOWN_ERROR');
  return invited.userId;
};

/** Gives an invited person the chosen password, and signs them in with it. */
export const acceptInvitation = async (token: string, password: string) => {
  const userId = await findInvitedUser(token);
  const request = Meteor.call<{ email: string; pwd: string }>('setPasswordForOccupant', {
    userId,
    pwd: password,
    token,
  });
  const account = await ask(request, 'RESET_PASSWORD__EXPIRED');
  try {
    await Dovralink.login(account.email, account.pwd, true, true);
  } catch {
    throw new LinkFailure('PASSWORD_SAVED_LOG_IN');
  }
};

export const checkResetLink = async (token: string) => {
  const isActive = await ask(Meteor.call<boolean>('isResetTokenActive', token), 'UNKNOWN_ERROR');
  if (!isActive) throw new LinkFailure('RESET_PASSWORD__EXPIRED');
};

export const replacePassword = async (token: string, password: string) => {
  await checkResetLink(token);
  await ask(Dovralink.resetPassword(token, password), 'UNKNOWN_ERROR');
};
