import { type Row, table } from './building.mts';
import { seal, unseal } from './seals.mts';

export const waysToSignIn = ['password', 'okta', 'azure', 'saml', 'vlx'] as const;
export type WayToSignIn = (typeof waysToSignIn)[number];

/** How the client company signs its people in: one row. */
export const clientSettings = table<Row & { signIn: WayToSignIn }>(() => [{ _id: 'client', signIn: 'password' }]);

/** What an identity provider gives to someone who signed in there; good in every region. */
export const proveIdentity = (address: string) => seal(Buffer.from(address).toString('base64url'));

export const readIdentity = (proof: string) => {
  const address = unseal(proof);
  return address === undefined ? undefined : Buffer.from(address, 'base64url').toString();
};
