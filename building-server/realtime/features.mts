/*
 * Loads the features from their folder once, on import, and gathers their methods, their
 * publications and what is always published.
 */
import { join } from 'node:path';
import { collect, readFeatures } from '../readFeatures.mts';
import type { Feature } from './feature.mts';

/**
 * Modules that import this one wait until the features are loaded.
 */
const features = await readFeatures<Feature>(join(import.meta.dirname, 'features'));

export const methods = collect(features.map((feature) => feature.methods));
export const publications = collect(features.map((feature) => feature.publications));
export const alwaysPublished = features.flatMap((feature) => feature.always ?? []);
