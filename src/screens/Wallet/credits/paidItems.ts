import { t } from '~/translations';

/** What credits or a code are for: a room, a service, or everything of a kind by one of the ids of `groupLabels`. */
export interface PaidReference {
  id: string;
  type?: string;
}

export interface PaidResourceOption<Reference extends PaidReference = PaidReference> {
  value: Reference;
  displayValue: string;
}

/** Leaves out what doesn't say which room or service it is. */
export const dropUnknown = (options: readonly (PaidResourceOption | null)[] | null) =>
  (options ?? []).filter((option): option is PaidResourceOption => Boolean(option?.value?.id));

const groupLabels: Partial<Record<string, string>> = {
  all: 'COMPANIES__ALL_SERVICES',
  all_mp: 'COMPANIES__ALL_MP',
  all_resource: 'COMPANIES__ALL_RESOURCES',
};
const typeLabels: Partial<Record<string, string>> = {
  resource: 'RESERVATION__RESOURCE',
  marketPlace: 'MARKET_PLACE',
};

export const isGroup = ({ id }: PaidReference) => Object.hasOwn(groupLabels, id);

export const getItemLabel = ({ value: { id }, displayValue }: PaidResourceOption) => {
  const group = groupLabels[id];
  return group ? t(group) : displayValue;
};

export const getTypeLabel = ({ type = '' }: PaidReference) => {
  const label = typeLabels[type];
  return label ? t(label) : '';
};

/** Sums up a choice: its group, if that says it all, or how many entries it has. */
export const getScopeLabel = (references: readonly PaidReference[]) => {
  const group = references.find(isGroup)?.id;
  const has = (type: string) => references.some((reference) => reference.type === type);
  const saysAll =
    group === 'all' || (group === 'all_mp' && !has('resource')) || (group === 'all_resource' && !has('marketPlace'));
  return saysAll ? t(groupLabels[group] ?? '') : t('RESERVATION__X_SELECTED', { NUMBER: references.length });
};

const kinds = [
  { type: 'marketPlace', group: 'all_mp' },
  { type: 'resource', group: 'all_resource' },
] as const;

const findKind = ({ id, type }: PaidReference) => kinds.find((kind) => kind.group === id || kind.type === type);

/** A group stands for all of its members. */
export const isChosen = (chosen: readonly string[], item: PaidReference) => {
  const group = findKind(item)?.group;
  return chosen.includes(item.id) || chosen.includes('all') || (group !== undefined && chosen.includes(group));
};

interface Choice {
  items: readonly PaidReference[];
  chosen: readonly string[];
  /** Groups don't follow their members, nor members a group that is taken back. */
  noAutoSelected?: boolean;
}

/** The chosen ids after a press on an item. */
export const toggleItem = ({ items, chosen, noAutoSelected }: Choice, item: PaidReference): string[] => {
  const { id } = item;
  const kind = findKind(item);
  const membersOf = (type?: string) => items.filter((other) => other.type === type).map((other) => other.id);
  const members = kind ? membersOf(kind.type) : [];

  if (isChosen(chosen, item)) {
    if (id === 'all') return [];
    const gone = [id, ...(kind ? ['all', kind.group] : []), ...(id === kind?.group && !noAutoSelected ? members : [])];
    return chosen.filter((other) => !gone.includes(other));
  }

  const isLastOne = !noAutoSelected && members.every((member) => member === id || chosen.includes(member));
  const completed = kind && (id === kind.group || isLastOne) ? kind.group : undefined;
  const isOtherComplete = kinds.some(({ group }) => group !== completed && chosen.includes(group));
  if (id === 'all' || (completed && isOtherComplete)) {
    return [...kinds.flatMap(({ type }) => membersOf(type)), ...Object.keys(groupLabels)];
  }
  if (completed) return [...chosen.filter((other) => !members.includes(other)), ...members, completed];
  return [...chosen, id];
};
