import { globSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { buildSchema } from 'graphql';
import type { Feature } from './feature.mts';

const root = join(import.meta.dirname, '../..');
export const schema = buildSchema(readFileSync(join(root, 'src/graphql/schema.graphql'), 'utf8'));

const folder = join(import.meta.dirname, 'features');
const features: Feature[] = await Promise.all(
  globSync('*.mts', { cwd: folder }).map(async (file) => (await import(join(folder, file))).default),
);

/** The answer to each root field of the schema. */
export const answers: Feature = {};
for (const [field, one] of features.flatMap((feature) => Object.entries(feature))) {
  if (answers[field]) throw new Error(`Two features answer ${field}`);
  answers[field] = one;
}
