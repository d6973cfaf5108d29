export const joinInterests = (interests: readonly string[]) => interests.join(',');

export const readInterests = (stored?: string | null) => (stored ? stored.split(',') : []);

export const addInterests = (interests: readonly string[], words: readonly string[]) => [
  ...new Set([...interests, ...words.map((word) => word.trim()).filter(Boolean)]),
];

/** Each separator ends an interest; what comes after the last one is still being typed. */
export const takeInterests = (interests: readonly string[], typed: string) => {
  const words = typed.split(/[,;\n]/);
  const rest = words.pop() ?? '';
  return { interests: addInterests(interests, words), rest: words.length > 0 ? rest.trimStart() : rest };
};
