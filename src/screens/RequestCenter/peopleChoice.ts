import type { UserListQuery } from '~/graphql/generated/schema';

/** Those who may do something with tickets. */
export const whoMay = (right: 'create' | 'manageTickets' | 'see') => ({ right: { module: 'requestCenter', right } });

/** Those to whom tickets can be handed on. */
export const assignees: Omit<UserListQuery, 'text'> = { role: 'manager', ...whoMay('manageTickets') };

/** Stands for every user of the building. */
export const everybody = 'all';

/** The choice after somebody was pressed. Where only one can be chosen, and while everybody is, they replace the others. */
export const pressUser = (chosen: readonly string[], id: string, isMultiple = false) => {
  if (chosen.includes(id)) return chosen.filter((other) => other !== id);
  const isAlone = !isMultiple || id === everybody || chosen.includes(everybody);
  return isAlone ? [id] : [...chosen, id];
};
