/** Stands for every user of the building. */
export const everybody = 'all';

/** The choice after somebody was pressed. Where only one can be chosen, and while everybody is, they replace the others. */
export const pressUser = (chosen: readonly string[], id: string, isMultiple = false) => {
  if (chosen.includes(id)) return chosen.filter((other) => other !== id);
  const isAlone = !isMultiple || id === everybody || chosen.includes(everybody);
  return isAlone ? [id] : [...chosen, id];
};
