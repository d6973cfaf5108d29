import type { SelectOption } from '~/components/selectOptions';

/** What choosing an entry answers: its id, or all of it when it has none. */
export const getAnswer = (option: SelectOption) => (option._id === null || option._id === '' ? option : option._id);

/** Ids from a server may be numbers where the opener holds texts. */
export const includesOption = (ids: readonly unknown[], { _id }: SelectOption) =>
  ids.some((id) => String(id) === String(_id));

/** The chosen ids once an entry was pressed, in the order of the entries; ids without an entry drop out. */
export const toggleOption = (options: readonly SelectOption[], chosen: readonly unknown[], pressed: SelectOption) =>
  options.filter((option) => includesOption(chosen, option) !== (option === pressed)).map(({ _id }) => _id);

/** Numbers by their size; of texts, capital letters come before the small ones. */
export const sortByLabel = <Option extends { label: string | number }>(options: readonly Option[]) =>
  [...options].sort((one, other) => Number(one.label > other.label) - Number(one.label < other.label));

/** "Everyone" and the groups exclude each other. */
export const toggleGroup = (chosen: readonly string[], pressed: string, everyone: string) => {
  if (pressed === everyone) return [everyone];
  const groups = chosen.filter((id) => id !== everyone);
  return groups.includes(pressed) ? groups.filter((id) => id !== pressed) : [pressed, ...groups];
};
