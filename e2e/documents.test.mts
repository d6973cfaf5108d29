import assert from 'node:assert/strict';
import { globSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { test } from 'node:test';
import { findPage } from './harness.mts';

const namesIn = (folder: string, files: string, pattern: RegExp) =>
  globSync(files, { cwd: folder })
    .flatMap((file) => [...readFileSync(join(folder, file), 'utf8').matchAll(pattern)])
    .map(([, name]) => name)
    .sort();

test('the page holds each GraphQL fragment once, however many documents carry it', async () => {
  const written = namesIn('src/graphql/documents', '**/*.graphql', /^fragment (\w+)/gm);
  const bundled = namesIn(await findPage(), '**/*.js', /\bfragment\)\(['"](\w+)['"]/g);
  assert.deepEqual(bundled, written);
});
