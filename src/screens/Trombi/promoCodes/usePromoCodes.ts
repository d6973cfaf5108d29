import { useCallback, useLayoutEffect, useState } from 'react';
import { useLoadable } from '~/core/hooks';
import { createListMerger } from '~/core/values/merge';
import { canBeSaved, createPromoCode } from './promoCodeRules';
import { loadPromoCodes, type PromoPack, readPromoCodes, savePromoCodes } from './promoCodesService';

/** A code that is being edited; its key stays the same, wherever it stands in the list. */
export interface EditedCode {
  key: string;
  code: PromoPack;
}

/** Somebody else's unit would make another price of the user's number. */
const worth = ['discount', 'discountType'] as const;

const createCodesMerger = (opened: readonly PromoPack[]) => {
  const ids = opened.map(({ _id }) => _id);
  /** The names of codes that earlier presses have added: only the server gives them ids. */
  const added = new Set<string>();
  const keyOf = ({ _id, name }: PromoPack) => (_id && (ids.includes(_id) || !added.has(name)) ? _id : name);
  const merge = createListMerger(opened, keyOf, worth);
  return (drafts: readonly PromoPack[], now: readonly PromoPack[]) => {
    // Unfinished codes may have no name. Those of earlier presses can't be told apart, and are added anew.
    const merged = merge(
      drafts,
      now.filter((code) => !code._id || keyOf(code) !== ''),
    );
    for (const { _id, name } of drafts) if (!_id) added.add(name);
    return merged;
  };
};

/** What the form begins with, and once others' codes leave something to correct, with what it goes on. */
const startForm = (promoPacks: readonly PromoPack[], shown = promoPacks) => ({
  promoPacks,
  codes: shown.map((code, place): EditedCode => ({ key: `${place}`, code })),
  merge: createCodesMerger(promoPacks),
});

/** The codes of a building as the manager changes them, until they are saved or loaded anew. */
export const usePromoCodes = (condoId: string) => {
  const stored = useLoadable(async () => {
    const { resources, promoPacks } = await loadPromoCodes(condoId);
    return { resources, ...startForm(promoPacks) };
  }, [condoId]);
  const [codes, setCodes] = useState<readonly EditedCode[]>([]);
  const storedCodes = stored.data?.codes;
  useLayoutEffect(() => setCodes(storedCodes ?? []), [storedCodes]);

  const change = useCallback(
    (key: string, changes: Partial<PromoPack>) =>
      setCodes((current) =>
        current.map((edited) => (edited.key === key ? { key, code: { ...edited.code, ...changes } } : edited)),
      ),
    [],
  );
  const remove = useCallback(
    (key: string) => setCodes((current) => current.filter((edited) => edited.key !== key)),
    [],
  );
  const add = () => setCodes([...codes, { key: `new ${Date.now()}`, code: createPromoCode(condoId) }]);

  const drafts = codes.map(({ code }) => code);

  /** Gives false when the codes of others, which are shown then, leave something to correct. */
  const save = async () => {
    const promoPacks = await readPromoCodes(condoId);
    const merged = stored.data?.merge(drafts, promoPacks) ?? drafts;
    if (!canBeSaved(merged, promoPacks)) {
      stored.mutate(startForm(promoPacks, merged));
      return false;
    }
    await savePromoCodes(merged, condoId);
    return true;
  };
  return {
    stored,
    codes,
    drafts,
    /** The last stored code can be deleted too, and nothing be saved in its place. */
    hasCodes: codes.length > 0 || Boolean(storedCodes?.length),
    isValid: canBeSaved(drafts, stored.data?.promoPacks),
    change,
    remove,
    add,
    save,
  };
};
