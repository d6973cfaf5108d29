import { type Building, table } from './building.mts';
import { newId } from './ids.mts';
import { seal, unseal } from './seals.mts';

/** Proofs that have made an account, which is what they are good for, once. */
const usedProofs = table();

/** What the widget gives to somebody who is no robot. */
export const proveHumanity = () => seal({ isHuman: true, salt: newId() });

export const isHuman = (building: Building, proof: string) =>
  unseal(proof)?.isHuman === true && !building.get(usedProofs, proof);

export const useUpProof = (building: Building, proof: string) => void building.put(usedProofs, { _id: proof });
