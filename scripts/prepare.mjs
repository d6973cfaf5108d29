// Runs on the machine's own Node (20 or later) before anything is installed: no imports outside node:*.
import { spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { copyFileSync, existsSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { takeTurn } from './turns.mjs';

export const root = join(import.meta.dirname, '..');

export const env = {
  ...process.env,
  PATH: join(root, 'node_modules', '.bin') + delimiter + process.env.PATH,
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
  EXPO_NO_DOTENV: '1',
  NODE_COMPILE_CACHE: join(root, '.cache', 'compiled'),
};

/** The build settings of an application that talks to the local building on this port. */
export const localSettings = (port) => ({
  EXPO_PUBLIC_BUILD: 'local',
  EXPO_PUBLIC_DOMAIN: `localhost:${port}`,
  EXPO_PUBLIC_WEB_HOST: `brightlane.localhost:${port}`,
  EXPO_PUBLIC_MAP_VIEWER_URL: `http://maps.localhost:${port}`,
  EXPO_PUBLIC_MAP_HASH: 'b0123456789abcdef0123456789abcdef01234567',
  EXPO_PUBLIC_MAPPED_IN_URL: `http://maps.localhost:${port}`,
  EXPO_PUBLIC_CAPTCHA_KEY: 'local',
  EXPO_PUBLIC_CAPTCHA_PAGE: `http://brightlane.localhost:${port}`,
  EXPO_PUBLIC_CAPTCHA_SCRIPT: `http://brightlane.localhost:${port}/captcha.js`,
  EXPO_PUBLIC_VEVEVID_ADDRESS: `http://partners.localhost:${port}/vevevid`,
  EXPO_PUBLIC_VEVEVID_TOKEN_LINK: `http://partners.localhost:${port}/vevevid`,
  EXPO_PUBLIC_EXALT_PICTURES: `http://partners.localhost:${port}`,
  EXPO_PUBLIC_FOODI_ORDER_LINK: `http://partners.localhost:${port}/application/foodi`,
  EXPO_PUBLIC_FOODI_TOP_UP_LINK: `http://partners.localhost:${port}/application/foodi`,
  EXPO_PUBLIC_FOODI_STORE_PAGE: `http://partners.localhost:${port}/store/foodi`,
});

export const run = (command, args, extra = {}, cwd = root) => {
  const { status } = spawnSync(command, args, { cwd, env: { ...env, ...extra }, stdio: 'inherit' });
  if (status !== 0) {
    console.error(`${command} ${args.join(' ')} failed`);
    process.exit(status ?? 1);
  }
};

export const digest = (content) => createHash('sha256').update(content).digest('hex');

/** The digest of each file below these paths. */
export const digestFiles = (paths) => {
  const files = paths.flatMap((path) =>
    statSync(join(root, path)).isDirectory()
      ? readdirSync(join(root, path), { recursive: true }).map((name) => join(path, name))
      : [path],
  );
  return Object.fromEntries(
    files
      .filter((file) => statSync(join(root, file), { throwIfNoEntry: false })?.isFile())
      .map((file) => [file, digest(readFileSync(join(root, file)))]),
  );
};

/** Browsers read codes with this file of a package, which the page fetches from beside itself. */
const provideCodeReader = () => {
  const file = join(root, 'public', 'zxing_reader.wasm');
  const source = join(root, 'node_modules', 'zxing-wasm', 'dist', 'reader', 'zxing_reader.wasm');
  const isCurrent = existsSync(file) && digest(readFileSync(file)) === digest(readFileSync(source));
  if (!isCurrent) copyFileSync(source, file);
};

const installPackages = async () => {
  const stamp = join(root, 'node_modules', '.installed');
  const readLock = () => digest(readFileSync(join(root, 'package-lock.json')));
  const isInstalled = () => existsSync(stamp) && readFileSync(stamp, 'utf8') === readLock();
  if (isInstalled()) return;
  const endTurn = await takeTurn('install');
  if (!isInstalled()) {
    console.log('Installing packages');
    run('npm', [existsSync(stamp) ? 'install' : 'ci', '--prefer-offline']);
    writeFileSync(stamp, readLock());
  }
  endTurn();
};

/** Installs from nothing (about a minute), or only what a changed lock file asks for (seconds). */
export const install = async () => {
  await installPackages();
  provideCodeReader();
};
