// Remembers what a green run has seen, so that the next run repeats only what a change can have broken.
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { digest, root, run } from './prepare.mjs';

const memory = (name) => join(root, '.cache', `passed-${name}.json`);
// CI proves everything anew.
const recall = (name) =>
  !process.env.CI && existsSync(memory(name)) ? JSON.parse(readFileSync(memory(name), 'utf8')) : undefined;
const remember = (name, value) => {
  mkdirSync(join(root, '.cache'), { recursive: true });
  writeFileSync(memory(name), JSON.stringify(value));
};

/** The digest of each file below these paths. */
const digestFiles = (paths) => {
  const files = paths.flatMap((path) =>
    statSync(join(root, path)).isDirectory()
      ? readdirSync(join(root, path), { recursive: true }).map((name) => join(path, name))
      : [path],
  );
  return Object.fromEntries(
    files
      .filter((file) => statSync(join(root, file)).isFile())
      .map((file) => [file, digest(readFileSync(join(root, file)))]),
  );
};

/** One digest for all of them. */
const digestTogether = (paths) => digest(JSON.stringify(digestFiles(paths)));

/** Runs Jest on the tests that depend on a source changed since they passed. */
export const runUnitTests = () => {
  const state = {
    surroundings: digestTogether([
      'building-server',
      'jest.config.js',
      'jest.setup.js',
      'babel.config.js',
      'package-lock.json',
    ]),
    sources: digestFiles(['src']),
  };
  const passed = recall('unit');
  const isSameElsewhere =
    passed?.surroundings === state.surroundings && Object.keys(passed.sources).every((file) => file in state.sources);
  if (!isSameElsewhere) run('jest', []);
  else {
    const changed = Object.keys(state.sources).filter((file) => state.sources[file] !== passed.sources[file]);
    if (changed.length > 0) run('jest', ['--passWithNoTests', '--findRelatedTests', ...changed]);
    else console.log('Unit tests: nothing has changed since they passed');
  }
  remember('unit', state);
};

/** The scripts of the exported pages by name. Each names the others with their digests: these don't count. */
const digestScripts = (pages) =>
  Object.fromEntries(
    pages.flatMap((page) => {
      const folder = join(page, '_expo/static/js/web');
      const names = readdirSync(folder).filter((name) => name.endsWith('.js'));
      return names.map((name) => [
        `${basename(page)}/${withoutDigest(name)}`,
        digest(withoutDigest(readFileSync(join(folder, name), 'utf8'))),
      ]);
    }),
  );
const withoutDigest = (text) => text.replace(/-[0-9a-f]{32}(?=\.js)/g, '');

/** Runs the browser tests whose pages load a script changed since they passed. */
export const runBrowserTests = (settings) => {
  const state = {
    surroundings: digestTogether(['building-server', 'e2e/harness.mts', 'package-lock.json']),
    scripts: digestScripts([settings.PAGE, settings.GALLERY]),
  };
  const passed = recall('browser') ?? {};
  const seenFolder = join(root, '.cache', 'seen-scripts');
  const tests = digestFiles(['e2e']);
  const names = Object.keys(tests).filter((file) => file.endsWith('.test.mts'));
  const due = names.filter((file) => {
    const before = passed[file];
    return !(
      before?.surroundings === state.surroundings &&
      before.test === tests[file] &&
      before.scripts.length > 0 &&
      before.scripts.every(([script, seen]) => state.scripts[script] === seen)
    );
  });
  if (due.length < names.length) {
    console.log(`Browser tests: ${names.length - due.length} of ${names.length} files still hold`);
  }
  if (due.length === 0) return;
  rmSync(seenFolder, { recursive: true, force: true });
  mkdirSync(seenFolder, { recursive: true });
  run('node', ['--test', ...due], { ...settings, SEEN_SCRIPTS: seenFolder });
  for (const file of due) {
    const record = join(seenFolder, basename(file));
    const seen = existsSync(record) ? readFileSync(record, 'utf8').split('\n').filter(Boolean) : [];
    const scripts = [...new Set(seen.map(withoutDigest))].map((script) => [script, state.scripts[script]]);
    passed[file] = { surroundings: state.surroundings, test: tests[file], scripts };
  }
  remember('browser', passed);
};
