// Each runs test files and gives those that failed. A whole run leaves out those that still hold.
import { spawnSync } from 'node:child_process';
import { existsSync, globSync, mkdtempSync, readFileSync, rmSync, statSync } from 'node:fs';
import { availableParallelism, freemem, tmpdir } from 'node:os';
import { basename, join, relative, sep } from 'node:path';
import { Readable } from 'node:stream';
import { run } from 'node:test';
import { spec, type TestEvent } from 'node:test/reporters';
import { inspect } from 'node:util';
import { findBrowser } from '../browser.mjs';
import { buildGallery, buildPage, pagesFolder, testPort } from '../pages.mjs';
import { digest, digestFiles, env, root } from '../prepare.mjs';
import { forget, recall, remember } from './passed.mts';
import { digestSources } from './sources.mts';

/** What a worker of Jest needs, with room to spare. */
const workerMemory = 1.5e9;

/** In milliseconds, with the wait for its turn. A test that hangs fails, and the others go on. */
const longestTest = 600_000;

const findDue = (kind: string, tests: string[], isDue: (test: string) => boolean) => {
  const due = tests.filter(isDue);
  if (due.length < tests.length)
    console.log(`${kind}: ${tests.length - due.length} of ${tests.length} files still hold`);
  return due;
};

/** Prints why a test has failed beside its ✖, too: Node's report keeps the reasons to its end. */
const tellReasons = async function* (events: AsyncIterable<TestEvent>) {
  for await (const event of events) {
    yield event;
    if (event.type !== 'test:fail') continue;
    const { error } = event.data.details;
    const hasOwnReason = !('failureType' in error) || error.failureType !== 'subtestsFailed';
    if (hasOwnReason) yield { type: 'test:stderr', data: { message: `${inspect(error.cause ?? error)}\n` } };
  }
};

/** Runs test files of Node, and gives the names of those that passed. */
const runWithNode = async (tests: string[]) => {
  const passed = new Set<string>();
  const sizeOf = (file: string) => statSync(file).size;
  const files = tests.map((test) => join(root, test));
  const events = run({
    files: files.sort((one, other) => sizeOf(other) - sizeOf(one)), // the longest shall not be left over at the end
    concurrency: true,
    timeout: longestTest,
    execArgv: ['--require', join(root, 'scripts/test/startClock.cjs')],
  });
  events.on('test:summary', ({ file, success }) => {
    if (file && success) passed.add(relative(root, file));
  });
  for await (const line of Readable.from(tellReasons(events)).compose(spec)) process.stdout.write(line);
  return passed;
};

/** Runs test files of Jest, and gives the names of those that passed. */
const runWithJest = (tests: string[]) => {
  const folder = mkdtempSync(join(tmpdir(), 'dovra-tests-'));
  const report = join(folder, 'report.json');
  const workers = Math.min(availableParallelism() - 1, Math.floor(freemem() / workerMemory));
  const options = [`--maxWorkers=${Math.max(1, workers)}`, '--json', `--outputFile=${report}`, '--runTestsByPath'];
  spawnSync('jest', [...options, ...tests], { cwd: root, env, stdio: ['inherit', 'ignore', 'inherit'] });
  const results: { name: string; status: string }[] = existsSync(report)
    ? JSON.parse(readFileSync(report, 'utf8')).testResults
    : [];
  rmSync(folder, { recursive: true });
  return new Set(results.filter(({ status }) => status === 'passed').map(({ name }) => relative(root, name)));
};
type RunFiles = (tests: string[]) => Set<string> | Promise<Set<string>>;

/** For tests that stand on nothing but what they import. */
const runImporting = (kind: string, runFiles: RunFiles) => async (tests: string[], isWhole: boolean) => {
  const sources = new Map(tests.map((test) => [test, digestSources(test)]));
  const due = isWhole
    ? findDue(kind, tests, (test) => !sources.get(test) || recall(test) !== sources.get(test))
    : tests;
  if (due.length === 0) return [];
  const passed = await runFiles(due);
  for (const test of due) {
    if (passed.has(test)) remember(test, sources.get(test) ?? '');
    else forget(test);
  }
  return due.filter((test) => !passed.has(test));
};

export const runUnitTests = runImporting('Unit tests', runWithJest);
export const runBuildingTests = runImporting("The building's tests", runWithNode);

/** A script is known by its page and its name, without the digests by which scripts name each other. */
const withoutDigests = (text: string) => text.replace(/-[0-9a-f]{32}(?=\.js)/g, '');
const nameScript = (file: string) => withoutDigests(`${relative(pagesFolder, file).split(sep)[0]}/${basename(file)}`);
const digestScript = (file: string) => digest(withoutDigests(readFileSync(file, 'utf8')));

interface BrowserNote {
  sources: string;
  /** The scripts that its pages loaded, each with its digest. */
  scripts: Record<string, string>;
}

/** More files than that don't fail by chance. */
const mostUnlucky = 2;

/**
 * A whole run ends with another try for the odd file that failed: on a busy machine a browser may freeze by itself. What
 * then passes is named, since a fault that shows now and then looks just like that.
 */
const runAgain = async (failed: string[]) => {
  if (failed.length === 0 || failed.length > mostUnlucky) return [];
  const passed = [...(await runWithNode(failed))];
  if (passed.length > 0) console.log(`\nPassed only at the second try: ${passed.join(' ')}\n`);
  return passed;
};

/** A browser test file stands on the scripts that its pages load, and on what it imports itself. */
export const runBrowserTests = async (tests: string[], isWhole: boolean) => {
  findBrowser(); // installs one, where there is none
  const surroundings = digest(JSON.stringify(digestFiles(['public', 'e2e/gallery/public'])));
  const sources = new Map(tests.map((test) => [test, surroundings + digestSources(test)]));
  let due = tests;
  if (isWhole) {
    const pages = [await buildPage(testPort), await buildGallery(testPort)];
    const files = pages.flatMap((page) => globSync(join(page, '_expo/static/js/web/*.js')));
    const present = new Map(files.map((file) => [nameScript(file), digestScript(file)]));
    due = findDue('Browser tests', tests, (test) => {
      const note: BrowserNote | undefined = recall(test);
      const scripts = Object.entries(note?.scripts ?? {});
      const isSame = scripts.length > 0 && scripts.every(([script, seen]) => present.get(script) === seen);
      return !isSame || note?.sources !== sources.get(test);
    });
  }
  if (due.length === 0) return [];
  const folder = mkdtempSync(join(tmpdir(), 'dovra-scripts-'));
  process.env.SEEN_SCRIPTS = folder;
  const passed = await runWithNode(due);
  if (isWhole) for (const test of await runAgain(due.filter((test) => !passed.has(test)))) passed.add(test);
  for (const test of due) {
    const record = join(folder, basename(test));
    const seen = existsSync(record) ? readFileSync(record, 'utf8').split('\n').filter(Boolean) : [];
    const scripts = Object.fromEntries([...new Set(seen)].map((file) => [nameScript(file), digestScript(file)]));
    if (passed.has(test)) remember(test, { sources: sources.get(test) ?? '', scripts } satisfies BrowserNote);
    else forget(test);
  }
  rmSync(folder, { recursive: true });
  return due.filter((test) => !passed.has(test));
};
