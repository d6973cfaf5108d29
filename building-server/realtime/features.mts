import { globSync } from 'node:fs';
import { join } from 'node:path';
import type { Feature } from './feature.mts';

const folder = join(import.meta.dirname, 'features');
const files = globSync('*.mts', { cwd: folder, exclude: ['*.test.mts'] });
const features: Feature[] = await Promise.all(files.map(async (file) => (await import(join(folder, file))).default));

const collect = <T,>(records: (Record<string, T> | undefined)[]) => {
  const all = new Map<string, T>();
  for (const [name, answer] of records.flatMap((record) => Object.entries(record ?? {}))) {
    if (all.has(name)) throw new Error(`Two features offer ${name}`);
    all.set(name, answer);
  }
  return all;
};

export const methods = collect(features.map((feature) => feature.methods));
export const publications = collect(features.map((feature) => feature.publications));
export const alwaysPublished = features.flatMap((feature) => feature.always ?? []);
