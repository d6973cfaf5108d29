import { isRefusal, mayBeDone } from '~/server/failures';
import { Meteor } from '~/server/meteor';
import { Dovralink } from '~/server/signIn';

/** Why the link of a mail didn't bring its password through; the message is the key of what the user is told. */
export class LinkFailure extends Error {
  /** The link may still be good: the server gave no answer, or was at fault. */
  readonly canTryAgain: boolean;

  constructor(key: string, canTryAgain = false) {
    super(key);
    this.canTryAgain = canTryAgain;
  }
}

const toLinkFailure = (error: unknown, refusalKey: string) =>
  isRefusal(error) ? new LinkFailure(refusalKey) : new LinkFailure('UNKNOWN_ERROR', true);

const ask = <Answer>(request: Promise<Answer>, refusalKey: string) =>
  request.catch((error) => {
    throw toLinkFailure(error, refusalKey);
  });

/** A link works once: when it doesn't any more after a lost answer, the password is saved, and this gives nothing. */
const save = async <Answer>(request: Promise<Answer>, refusalKey: string, isUsable: () => Promise<unknown>) => {
  try {
    return await request;
  } catch (error) {
    if (mayBeDone(error) && !(await ask(isUsable(), refusalKey))) return undefined;
    throw toLinkFailure(error, refusalKey);
  }
};

const findInvitation = (token: string) => Meteor.call<{ userId: string } | undefined>('validToken', token);
const isResetLinkActive = (token: string) => Meteor.call<boolean>('isResetTokenActive', token);

export const findInvitedUser = async (token: string) => {
  const invited = await ask(findInvitation(token), 'UNKNOWN_ERROR');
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
  const account = await save(request, 'RESET_PASSWORD__EXPIRED', () => findInvitation(token));
  try {
    if (!account) throw new Error('The answer with the account got lost');
    await Dovralink.login(account.email, account.pwd, true, true);
    if (!Meteor.userId) throw new Error('The page of the single sign-on was closed');
  } catch {
    throw new LinkFailure('PASSWORD_SAVED_LOG_IN');
  }
};

export const checkResetLink = async (token: string) => {
  const isActive = await ask(isResetLinkActive(token), 'UNKNOWN_ERROR');
  if (!isActive) throw new LinkFailure('RESET_PASSWORD__EXPIRED');
};

export const replacePassword = async (token: string, password: string) => {
  await checkResetLink(token);
  await save(Dovralink.resetPassword(token, password), 'UNKNOWN_ERROR', () => isResetLinkActive(token));
};
