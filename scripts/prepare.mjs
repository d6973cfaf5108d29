// Runs on the machine's own Node (20 or later) before anything is installed: no imports outside node:*.
import { spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { gzipSync } from 'node:zlib';

export const root = join(import.meta.dirname, '..');

export const env = {
  ...process.env,
  PATH: join(root, 'node_modules', '.bin') + delimiter + process.env.PATH,
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
  EXPO_NO_DOTENV: '1',
};

/** The build settings of an application that talks to the local building on this port. */
export const localSettings = (port) => ({
  EXPO_PUBLIC_BUILD: 'local',
  EXPO_PUBLIC_DOMAIN: `localhost:${port}`,
  EXPO_PUBLIC_WEB_HOST: `brightlane.localhost:${port}`,
});

export const run = (command, args, extra = {}, cwd = root) => {
  const { status } = spawnSync(command, args, { cwd, env: { ...env, ...extra }, stdio: 'inherit' });
  if (status !== 0) {
    console.error(`${command} ${args.join(' ')} failed`);
    process.exit(status ?? 1);
  }
};

export const digest = (content) => createHash('sha256').update(content).digest('hex');

const isStamped = (stamp, value) => existsSync(stamp) && readFileSync(stamp, 'utf8') === value;

/** Installs from nothing (about a minute), or only what a changed lock file asks for (seconds). */
export const install = () => {
  const lock = () => digest(readFileSync(join(root, 'package-lock.json')));
  const stamp = join(root, 'node_modules', '.installed');
  if (isStamped(stamp, lock())) return;
  run('npm', [existsSync(stamp) ? 'install' : 'ci', '--prefer-offline']);
  writeFileSync(stamp, lock());
};

const newestChange = (path) => {
  const stats = statSync(path);
  if (!stats.isDirectory()) return stats.mtimeMs;
  return Math.max(stats.mtimeMs, ...readdirSync(path).map((name) => newestChange(join(path, name))));
};

const bundleSources = [
  'src',
  'public',
  'index.ts',
  'app.config.ts',
  'babel.config.js',
  'metro.config.js',
  'package-lock.json',
];

/** A compressed copy beside each file that gets much smaller by it. */
const compress = (folder) => {
  for (const name of readdirSync(folder, { recursive: true })) {
    const file = join(folder, name);
    if (/\.(js|css|html|json|svg|ttf|wasm)$/.test(name)) writeFileSync(`${file}.gz`, gzipSync(readFileSync(file)));
  }
};

/** Exports a page into a folder of its own, unless nothing has changed since the last time. */
const exportPage = (name, sources, settings, project = root) => {
  const output = join(root, 'dist', name);
  const state = JSON.stringify([settings, Math.max(...sources.map((source) => newestChange(join(root, source))))]);
  const stamp = join(root, '.cache', `page-${name}`);
  if (!isStamped(stamp, state) || !existsSync(join(output, 'index.html'))) {
    run('expo', ['export', '-p', 'web', '--output-dir', output], { ...settings, CI: '1' }, project);
    compress(output);
    mkdirSync(join(root, '.cache'), { recursive: true });
    writeFileSync(stamp, state);
  }
  return output;
};

/** The application's page for one port. */
export const buildPage = (port) => exportPage(String(port), bundleSources, localSettings(port));

/** The page that shows the shared components to the browser tests. */
export const buildGallery = (port) =>
  exportPage(`gallery-${port}`, [...bundleSources, 'e2e/gallery'], localSettings(port), join(root, 'e2e', 'gallery'));
