import { globSync } from 'node:fs';
import { join } from 'node:path';

/** What the files of a folder offer, each as its default export. */
export const readFeatures = <Feature,>(folder: string): Promise<Feature[]> =>
  Promise.all(
    globSync('*.mts', { cwd: folder, exclude: ['*.test.mts'] }).map(
      async (file) => (await import(join(folder, file))).default,
    ),
  );

/** The offers of all features by their names. */
export const collect = <T,>(records: (Record<string, T> | undefined)[]) => {
  const all = new Map<string, T>();
  for (const [name, answer] of records.flatMap((record) => Object.entries(record ?? {}))) {
    if (all.has(name)) throw new Error(`Two features offer ${name}`);
    all.set(name, answer);
  }
  return all;
};
