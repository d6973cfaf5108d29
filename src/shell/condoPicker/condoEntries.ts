import { matchesSearch } from '~/components/matchesSearch';
import type { CondoId } from '~/core/buildings';
import type { CondoDocument } from '~/server/meteor/documents';

/** A building to choose; all buildings at once have no id. */
export type CondoEntry = Pick<CondoDocument, 'name' | 'info'> & { _id: string | null };

/** Up to so many buildings are found at a glance, in the order of their names. */
const shortList = 5;

/** By name; where there are many, the ones chosen last come first. */
export const orderCondos = (
  condos: CondoDocument[],
  recentIds: string[],
  getName: (condo: CondoDocument) => string,
): CondoDocument[] => {
  const byName = [...condos].sort((a, b) => getName(a).localeCompare(getName(b)));
  if (condos.length <= shortList) return byName;
  const recent = [...new Set(recentIds)].flatMap((id) => condos.filter((condo) => condo._id === id));
  return [...recent, ...byName.filter((condo) => !recent.includes(condo))];
};

/** The selected building and the ones chosen before it, as many as are found at a glance. */
export const pickLatest = (recentIds: string[], selectedId: CondoId) =>
  [...new Set(selectedId ? [selectedId, ...recentIds] : recentIds)].slice(0, shortList);

/** Sums over all buildings make sense in one currency only. */
export const allCondoHasSameCurrency = (condos: CondoDocument[]) =>
  condos.length > 0 && condos.every(({ currency }) => currency === condos[0]?.currency);

export const searchCondos = (entries: CondoEntry[], query: string, getTexts: (entry: CondoEntry) => string[]) =>
  entries.filter((entry) => getTexts(entry).some((text) => matchesSearch(text, query)));

/** The building's number and name. */
export const getNumberedName = ({ name, info }: Pick<CondoDocument, 'name' | 'info'>) => {
  const number = String(info?.id ?? -1);
  return number === '-1' ? name : `${number} - ${name}`;
};
