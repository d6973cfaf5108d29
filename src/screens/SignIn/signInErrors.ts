import type { ServerError } from '~/server/meteor/types';

/** The kind of a failed sign-in; any other text is the key of its own message. */
export type SignInError = string;

const refusals = [
  'MS__ERROR_OCCUPANT_ACCOUNT',
  'Incorrect password',
  'User not found',
  'Your account is not activated yet',
];

export const getPasswordError = (error: unknown): SignInError =>
  refusals.includes((error as ServerError | undefined)?.reason ?? '') ? 'LOGIN_ERROR' : 'UNKNOWN_ERROR';

const oneMessage = ['LOGIN_ERROR', 'UNKNOWN_ERROR', 'BAD_EMAIL', 'ACCOUNT_NOT_ACTIVE'];

/** One message for all refusals: which part was wrong helps those who guess. */
export const getMessageKey = (error: SignInError) => (oneMessage.includes(error) ? 'LOGIN_ERROR' : error);

/** The field to mark as wrong. */
export const getWrongField = (error: SignInError | undefined) => {
  if (error === 'LOGIN_ERROR') return 'password';
  return error === 'BAD_EMAIL' ? 'email' : undefined;
};
