// What a test file stands on: the files that it imports, near and far.
import { globSync, readFileSync, statSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { digest, root } from '../prepare.mjs';

const jestSettings = ['babel.config.js', 'jest.config.js', 'jest.setup.js', 'scripts/test/jestEnvironment.cjs'];
const clock = 'scripts/test/clock.cjs';
const endings = [
  '',
  ...['.ts', '.tsx', '.web.ts', '.web.tsx', '.json'].flatMap((ending) => [ending, `/index${ending}`]),
];
const imports = /(?:\bfrom|\bimport|\bimport\(|\brequire\()\s*'([^']+)'/g;

const isFile = (path: string) => statSync(join(root, path), { throwIfNoEntry: false })?.isFile() ?? false;

const importedBy = new Map<string, string[]>();
const findImports = (file: string) => {
  const known = importedBy.get(file);
  if (known) return known;
  const names = /\.[cm]?[jt]sx?$/.test(file)
    ? [...readFileSync(join(root, file), 'utf8').matchAll(imports)].map(([, name = '']) => name)
    : [];
  const found = names.flatMap((name) => {
    const path = name.startsWith('~/') ? join('src', name.slice(2)) : name.startsWith('.') && join(dirname(file), name);
    return path ? endings.map((ending) => path + ending).filter(isFile) : [];
  });
  importedBy.set(file, found);
  return found;
};

/** The local building finds its features by itself, so whoever opens it stands on all of it. */
const building = 'building-server/localBuilding.mts';
const opensBuilding = new Set([building, 'building-server/startBuilding.cjs']);
const wholeBuilding = () => [
  'src/graphql/schema.graphql',
  ...globSync('building-server/**/*', { cwd: root, exclude: ['**/*.test.mts', '**/*.md'] }).filter(isFile),
];

const digests = new Map<string, string>();
const digestOf = (file: string) => {
  const known = digests.get(file) ?? digest(readFileSync(join(root, file)));
  digests.set(file, known);
  return known;
};

/** One digest of all that the test file imports, or none when it also reads files that no import names. */
export const digestSources = (test: string) => {
  if (test.startsWith('src/') && readFileSync(join(root, test), 'utf8').includes("'node:fs'")) return;
  const seen = new Set([test]);
  for (const file of seen) {
    for (const imported of findImports(file)) seen.add(imported);
    if (opensBuilding.has(file)) for (const part of wholeBuilding()) seen.add(part);
  }
  const surroundings = ['package-lock.json', clock, ...(test.startsWith('src/') ? jestSettings : [])];
  return digest(JSON.stringify([process.env.TZ, process.env.NOW, [...surroundings, ...seen].sort().map(digestOf)]));
};
