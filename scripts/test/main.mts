// `npm test`: everything that is checked. `npm test <names>`: only the test files that these paths name.
import { spawn } from 'node:child_process';
import { globSync } from 'node:fs';
import { matchesGlob, relative, resolve } from 'node:path';
import { env, root, run } from '../prepare.mjs';
import { takeTurn } from '../turns.mjs';
import { runBrowserTests, runBuildingTests, runUnitTests } from './runners.mts';

/**
 * Both steps start from the root, so `./src/App.test.tsx` becomes `src/App.test.tsx`, the form in
 * which the glob below lists the files.
 */
const names = process.argv.slice(2).map((name) => relative(root, resolve(root, name)));
const isNamed = (file: string, name: string) => file === name || file.startsWith(`${name}/`) || matchesGlob(file, name);

process.env.TESTS_BEGAN = String(Date.now());
const files = globSync('{src,building-server,e2e}/**/*.test.{ts,tsx,mts}', { cwd: root }).sort();
/**
 * A name that matches no test file stops the run here; otherwise it would choose nothing and the
 * run would end as a success.
 */
const unknown = names.filter((name) => !files.some((file) => isNamed(file, name)));
if (unknown.length > 0) {
  console.error(`No tests there: ${unknown.join(', ')}`);
  process.exit(1);
}

const isWhole = names.length === 0;
// The function that `takeTurn` gives is not kept, so the turn lasts until this process ends or its
// ticket is an hour old.
if (isWhole) {
  // One after another: the next run finds what this one has proved.
  await takeTurn('whole run');
  run('tsc', ['--noEmit']);
  run('biome', ['check', '--error-on-warnings', '.']);
  run('node', ['scripts/checkRooms.mts']);
  run('node', ['src/graphql/generator/generate.mts', '--check']);
  run('node', ['--disable-warning=MODULE_TYPELESS_PACKAGE_JSON', 'scripts/checkDescriptors.mts']);
  // Not awaited: the pages are built while the unit tests already run.
  spawn('node', ['scripts/test/pages.mts'], { cwd: root, env, stdio: 'inherit' });
}
const failed: string[] = [];
for (const [folder, runTests] of [
  ['src/', runUnitTests],
  ['building-server/', runBuildingTests],
  ['e2e/', runBrowserTests],
] as const) {
  const tests = files.filter((file) => file.startsWith(folder));
  const chosen = isWhole ? tests : tests.filter((file) => names.some((name) => isNamed(file, name)));
  // The kinds run one after another, and failures are only collected, so a failed unit test
  // doesn't keep the browser tests from running.
  if (chosen.length > 0) failed.push(...(await runTests(chosen, isWhole)));
}
if (failed.length > 0) {
  console.error(`\nFailed. To run them again: npm test ${failed.join(' ')}`);
  process.exit(1);
}
