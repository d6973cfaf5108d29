/*
 * Reads the schema and all features while the module loads. The top-level `await` makes importers
 * wait, so they find `answers` complete, and a schema that can't be read or parsed fails the
 * import.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { buildSchema } from 'graphql';
import { collect, readFeatures } from '../readFeatures.mts';
import type { Feature } from './feature.mts';

const root = join(import.meta.dirname, '../..');
export const schema = buildSchema(readFileSync(join(root, 'src/graphql/schema.graphql'), 'utf8'));

const features = await readFeatures<Feature>(join(import.meta.dirname, 'features'));

/** The answer to each root field of the schema. */
export const answers: Feature = Object.fromEntries(collect(features));
