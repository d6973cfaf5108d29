// Exports pages for the browser. They are shared by everybody who works in this checkout: each export has a folder of
// its own, which nobody changes once it is complete.
import { spawnSync } from 'node:child_process';
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, statSync, utimesSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { digest, digestFiles, env, localSettings, root } from './prepare.mjs';
import { isRunning, realTime, takeTurn } from './turns.mjs';

/** The port in the addresses of the pages under test. Browsers are told where its hosts really are. */
export const testPort = 8090;

const bundleSources = [
  'src',
  'public',
  'index.ts',
  'app.config.ts',
  'babel.config.js',
  'metro.config.js',
  'package-lock.json',
];
export const pagesFolder = join(root, 'dist', 'pages');
const keptFor = 600_000;

/** Everything that the page depends on, in one digest. */
const readState = ({ sources, settings }) => {
  const given = Object.entries(process.env).filter(([variable]) => variable.startsWith('EXPO_PUBLIC_'));
  const files = Object.entries(digestFiles(sources)).filter(([file]) => !file.includes('.test.'));
  return digest(JSON.stringify([given, settings, files]));
};

/** A compressed copy beside each file that gets much smaller by it. */
const compress = (folder) => {
  for (const name of readdirSync(folder, { recursive: true })) {
    const file = join(folder, name);
    if (/\.(js|css|html|json|svg|ttf|wasm)$/.test(name)) writeFileSync(`${file}.gz`, gzipSync(readFileSync(file)));
  }
};

/** A folder's time tells when its page was last known to be that of the sources. */
const confirm = (folder, time) => utimesSync(folder, realTime() / 1000, time / 1000);

/** Keeps the page for as long as this process runs. */
const use = (folder) => {
  writeFileSync(join(folder, 'users', String(process.pid)), '');
  return join(folder, 'page');
};

const clearAway = (folder) => {
  const isUsed = readdirSync(join(folder, 'users')).some((processId) => isRunning(Number(processId)));
  if (!isUsed && realTime() - statSync(folder).mtimeMs > keptFor) rmSync(folder, { recursive: true, force: true });
};

const listComplete = ({ folder }) =>
  readdirSync(folder)
    .map((name) => join(folder, name))
    .filter((page) => existsSync(join(page, 'state')));

/** The page that holds every change made before `since`, if there is one. */
const findPage = (wanted, since) => {
  const recent = listComplete(wanted).find((folder) => statSync(folder).mtimeMs >= since);
  if (recent) return recent;
  const now = realTime();
  const state = readState(wanted);
  // Listed anew: to read all sources takes long enough for others to clear pages away.
  const current = listComplete(wanted).find((folder) => readFileSync(join(folder, 'state'), 'utf8') === state);
  if (current) confirm(current, now);
  return current;
};

const exportPage = (wanted) => {
  const began = realTime();
  const state = readState(wanted);
  const folder = join(wanted.folder, String(began));
  mkdirSync(join(folder, 'users'), { recursive: true });
  const output = use(folder);
  const { status, stdout, stderr } = spawnSync('expo', ['export', '-p', 'web', '--output-dir', output], {
    cwd: wanted.project,
    env: { ...env, ...wanted.settings, CI: '1' },
    encoding: 'utf8',
    maxBuffer: 100_000_000,
  });
  const isUnchanged = readState(wanted) === state;
  if (status !== 0) {
    rmSync(folder, { recursive: true, force: true });
    if (!isUnchanged) {
      console.log('It failed while somebody was writing: building it again');
      return exportPage(wanted);
    }
    console.error(`${stdout}${stderr}\nThe page can't be built`);
    process.exit(1);
  }
  compress(output);
  writeFileSync(join(folder, 'state'), isUnchanged ? state : 'between two states');
  confirm(folder, began);
  return folder;
};

const sharePage = async (name, wanted, since) => {
  mkdirSync(wanted.folder, { recursive: true });
  const present = findPage(wanted, since);
  if (present) return use(present);
  const endTurn = await takeTurn('page');
  let page = findPage(wanted, since);
  if (!page) {
    console.log(`Building ${name}`);
    page = exportPage(wanted);
    for (const other of readdirSync(wanted.folder)) clearAway(join(wanted.folder, other));
  }
  endTurn();
  return use(page);
};

const describe = (name, sources, port, project) => ({
  folder: join(pagesFolder, name),
  sources,
  settings: localSettings(port),
  project,
});

/** The application's page for one port, with every change made before `since`. */
export const buildPage = (port, since = realTime()) =>
  sharePage('the page', describe(String(port), bundleSources, port, root), since);

/** The page that shows the shared components to the browser tests. */
export const buildGallery = (port, since = realTime()) =>
  sharePage(
    'the gallery',
    describe(`gallery-${port}`, [...bundleSources, 'e2e/gallery'], port, join(root, 'e2e', 'gallery')),
    since,
  );
