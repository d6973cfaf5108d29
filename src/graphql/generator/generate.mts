// Writes the typed documents and hooks of `generated/` from the schema and the documents beside it. With `--check` it
// writes nothing and fails when a file isn't current.
import { globSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { root, sources } from './definitions.mts';
import { documentName, modules } from './modules.mts';
import { schemaTypes } from './types.mts';

const valuesOf = (text: string) => [...text.matchAll(/^export const (\w+)/gm)].map(([, name]) => name).join(', ');

// The names are spelt out, so that a subject is evaluated only when one of its documents is used.
const index = [...modules].flatMap(([subject, text]) => [
  `export { ${valuesOf(text)} } from './${subject}';`,
  `export type * from './${subject}';`,
]);
const documentsBySource = sources.map(({ definitions }) => {
  const names = definitions.map((definition) => `documents.${documentName(definition)}`);
  return `  [${names.join(', ')}],`;
});

const texts: Record<string, string> = {
  ...Object.fromEntries(modules),
  schema: schemaTypes().join('\n\n'),
  index: [...index, `export type * from './schema';`].join('\n'),
  sources: [`import * as documents from '.';`, '', 'export const sources = [', ...documentsBySource, '];'].join('\n'),
};
const header = '// Made by `npm run graphql` from the schema and the documents: change those.';
const files = new Map(Object.entries(texts).map(([name, text]) => [`${name}.ts`, `${header}\n${text}\n`]));

const folder = join(root, 'generated');
if (process.argv.includes('--check')) {
  const present = globSync('*', { cwd: folder });
  const isCurrent = (file: string) => files.get(file) === readFileSync(join(folder, file), 'utf8');
  if (present.length !== files.size || !present.every(isCurrent)) {
    console.error('src/graphql/generated is not current: run `npm run graphql`.');
    process.exit(1);
  }
} else {
  rmSync(folder, { recursive: true, force: true });
  mkdirSync(folder);
  for (const [file, text] of files) writeFileSync(join(folder, file), text);
}
