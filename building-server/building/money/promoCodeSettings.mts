import type { Building } from '../building.mts';
import { newId } from '../ids.mts';
import { Refusal } from '../refusal.mts';
import { type PromoCode, promoCodes } from './credits.mts';

type Fields = { [K in keyof PromoCode]?: PromoCode[K] | null | string };
type Draft = Omit<Fields, 'name' | 'active'> & { name: string; active: boolean };

const isComplete = ({
  name,
  forResources,
  discount,
  discountType,
  validUntil,
  limitActive,
  limit,
  limitValue,
}: Draft) =>
  name !== '' &&
  !!forResources?.length &&
  Number(discount) > 0 &&
  !!discountType &&
  validUntil instanceof Date &&
  (!limitActive || (Number(limit) > 0 && !!limitValue));

/**
 * Replaces all codes of a building. One that is changed keeps its id, and so what was used of it; what the building
 * doesn't know of a code is kept with it.
 */
export const savePromoCodes = (building: Building, condoId: string, drafts: Draft[]) => {
  const names = drafts.map(({ name }) => name).filter(Boolean);
  if (new Set(names).size < names.length) throw new Refusal('BAD_REQUEST', 'Two codes have the same name');
  if (!drafts.every((draft) => !draft.active || isComplete(draft)))
    throw new Refusal('BAD_REQUEST', 'A code isn’t complete');
  const before = building.list(promoCodes).filter((code) => code.condoId === condoId);
  const saved = drafts.map((draft) => {
    const known = before.find(({ _id }) => _id === draft._id);
    return { ...draft, _id: known?._id ?? newId(), condoId } as PromoCode;
  });
  const kept = new Set(saved.map(({ _id }) => _id));
  for (const { _id } of before) if (!kept.has(_id)) building.remove(promoCodes, _id);
  for (const code of saved) building.put(promoCodes, code);
};
