import { toggleValue } from '~/core/values';
import type { RefundOffer } from '~/screens/Booking';
import { t } from '~/translations';

/** Something that refunded credits can be good for. */
export interface ResourceSelectOption {
  id: string;
  title: string;
  /** Of a group's member: the group, which stands for all of them. */
  allId?: string;
  /** Of a group with members: itself, then these. */
  childs?: ResourceSelectOption[];
}

const groups = ['print', 'all_mp', 'all_resource'];

/** The offer's list with its members under their groups. */
export const getResourceOptions = ({ resources = [] }: RefundOffer) => {
  const options: ResourceSelectOption[] = [];
  for (const { value, displayValue, indentLvl = 0 } of resources) {
    const group = options.at(-1);
    if (groups.includes(value.id)) {
      options.push({ id: value.id, title: t(displayValue) });
    } else if (group && indentLvl > 1) {
      group.childs ??= [{ id: group.id, title: group.title }];
      group.childs.push({ id: value.id, title: displayValue, allId: group.id });
    }
  }
  return options;
};

export const isChosen = (chosen: readonly string[], { id, allId }: ResourceSelectOption) =>
  chosen.includes(id) || (allId !== undefined && chosen.includes(allId));

/** A press on one of the options that stand together. */
export const selectResource = (
  level: readonly ResourceSelectOption[],
  chosen: readonly string[],
  { id, allId }: ResourceSelectOption,
) => {
  if (id === 'print' && !chosen.includes(id)) return [id];
  if (chosen.includes(id)) return toggleValue(chosen, id);
  const members = level.flatMap((option) => (option.allId ? option.id : []));
  if (allId && chosen.includes(allId)) {
    // All but this one.
    return [...new Set([...chosen.filter((other) => other !== allId), ...members.filter((other) => other !== id)])];
  }
  return [...(allId ? chosen : chosen.filter((other) => !members.includes(other))), id];
};

/** What is answered: print credits stand alone, and both groups together are "all". */
export const completeResources = (before: readonly string[], chosen: readonly string[]) => {
  if (chosen.includes('print') && chosen.length > 1) {
    return before.includes('print') ? chosen.filter((id) => id !== 'print') : ['print'];
  }
  const hasAll = chosen.includes('all_mp') && chosen.includes('all_resource');
  if (hasAll && !chosen.includes('all')) return ['all', 'all_mp', 'all_resource'];
  return hasAll ? [...chosen] : chosen.filter((id) => id !== 'all');
};

const names: Partial<Record<string, string>> = {
  print: 'COMPANIES__PRINT_CREDITS',
  all_mp: 'COMPANIES__ALL_MP',
  all_resource: 'COMPANIES__ALL_RESOURCES',
};

/** Nothing while nothing is chosen. */
export const nameResources = (chosen: readonly string[]) => {
  const [first = ''] = chosen;
  if (!first) return undefined;
  if (chosen.includes('all')) return t('COMPANIES__ALL_SERVICES');
  const name = chosen.length === 1 ? names[first] : undefined;
  return name ? t(name) : t('RESERVATION__X_SELECTED', { NUMBER: chosen.length });
};
