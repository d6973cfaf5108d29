import { type Row, table } from './building.mts';
import { seal, unseal } from './seals.mts';

/** How the client company signs its people in: one row. */
export const clientSettings = table<Row & { signIn: string }>(() => [{ _id: 'client', signIn: 'password' }]);

/** What an identity provider gives for someone who signed in there; good in every region. */
export const proveIdentity = (address: string) => seal({ provenAddress: address });
export const readIdentity = (proof: string) => unseal(proof)?.provenAddress as string | undefined;

/** What the provider's page sends back with the user, to be exchanged for the proof. */
export const createCode = (address: string, challenge: string | null) => seal({ codeFor: address, challenge });
export const readCode = (code: string) => {
  const { codeFor, challenge } = unseal(code) ?? {};
  return codeFor ? { address: String(codeFor), challenge } : undefined;
};
