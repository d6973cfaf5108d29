import { createHash } from 'node:crypto';
import { type Building, type Row, table } from './building.mts';
import { newId } from './ids.mts';
import { invited, type User, users } from './people.mts';
import { everybodysPassword, seal, unseal } from './seals.mts';

const tokenLife = 90 * 86_400_000;

export const digest = (password: string) => createHash('sha256').update(password).digest('hex');

/** How a user signs in; `_id` is the user's. */
interface Account extends Row {
  passwordDigest: string;
  /** False for someone invited who hasn't chosen a password yet. */
  isActivated: boolean;
}
export const accounts = table<Account>((building) =>
  building.list(users).map(({ _id, emails }) => ({
    _id,
    passwordDigest: digest(everybodysPassword),
    isActivated: emails[0]?.address !== invited,
  })),
);

export const hasPassword = (building: Building, userId: string, passwordDigest: string) =>
  building.get(accounts, userId)?.passwordDigest === passwordDigest;

export const setPassword = (building: Building, userId: string, passwordDigest: string) => {
  building.put(accounts, { _id: userId, passwordDigest, isActivated: true });
};

/** Tokens that were signed out before their time. */
const endedTokens = table();

export interface Session {
  user: User;
  token: string;
  tokenExpires: Date;
}

export const startSession = (building: Building, user: User): Session => {
  const tokenExpires = new Date(Date.now() + tokenLife);
  const content = { region: building.region, userId: user._id, expires: tokenExpires.getTime(), salt: newId() };
  return { user, token: seal(content), tokenExpires };
};

/** The session of a login token, as long as it is valid. */
export const findSession = (building: Building, token: string): Session | undefined => {
  const { region, userId, expires } = unseal(token) ?? {};
  const user = building.get(users, String(userId));
  const tokenExpires = new Date(Number(expires));
  const isValid = region === building.region && tokenExpires > new Date() && !building.get(endedTokens, token);
  return user && isValid ? { user, token, tokenExpires } : undefined;
};

export const endSession = (building: Building, token: string) => {
  building.put(endedTokens, { _id: token });
};
