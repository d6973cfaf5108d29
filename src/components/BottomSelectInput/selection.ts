import { matchesSearch } from '../matchesSearch';
import type { SheetOption } from './types';

/** What the sheet works with, for one value and for several. */
export const toList = <Value>(value: unknown, isMultiple = false): readonly Value[] => {
  if (value === undefined || (isMultiple && value === null)) return [];
  return isMultiple ? (value as readonly Value[]) : [value as Value];
};

export const findChosen = <Value>(options: readonly SheetOption<Value>[], chosen: readonly Value[]) =>
  options.filter(({ value }) => chosen.includes(value));

interface ListRules<Value> {
  typed: string;
  /** Listed before the others. */
  first?: readonly Value[];
}

export const getShownOptions = <Value>(
  options: readonly SheetOption<Value>[],
  { typed, first = [] }: ListRules<Value>,
) => {
  const isFirst = ({ value }: SheetOption<Value>) => first.includes(value);
  const sorted = [...options.filter(isFirst), ...options.filter((option) => !isFirst(option))];
  return sorted.filter(({ label }) => matchesSearch(label, typed));
};
