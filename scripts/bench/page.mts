// How soon the sign-in page stands after its address was opened, and how much comes with it.
import { globSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { chromium } from 'playwright-core';
import { startBuilding } from '../../building-server/startBuilding.cjs';
import { buildPage } from '../prepare.mjs';
import { median } from './median.mts';

const port = 8090;
const rounds = 9;

/** Counts the modules of the bundle, and those that run. */
const countModules = () => {
  type Define = (factory: (...args: unknown[]) => unknown, ...rest: unknown[]) => void;
  const counts = { known: 0, evaluated: 0 };
  let define: Define = () => undefined;
  Object.assign(globalThis, { counts });
  Object.defineProperty(globalThis, '__d', {
    get: () => define,
    set: (original: Define) => {
      define = (factory, ...rest) => {
        counts.known += 1;
        const counted = (...args: unknown[]) => {
          counts.evaluated += 1;
          return factory(...args);
        };
        original(counted, ...rest);
      };
    },
  });
};

const sizeOf = (folder: string, pattern: string) => {
  const files = globSync(pattern, { cwd: folder }).map((file) => statSync(join(folder, file)).size);
  return files.length === 0 ? 'not built' : `${(files.reduce((sum, size) => sum + size, 0) / 1e6).toFixed(1)} MB`;
};

export const measurePage = async () => {
  const folder = buildPage(port);
  const building = await startBuilding({ PORT: String(port), PAGE: folder });
  const browser = await chromium.launch({
    executablePath: process.env.CHROMIUM,
    args: [`--host-resolver-rules=MAP *:${port} 127.0.0.1:${building.port}`],
  });
  const open = async (isCounted = false) => {
    const context = await browser.newContext({ viewport: { width: 390, height: 844 }, locale: 'en-GB' });
    const page = await context.newPage();
    if (isCounted) await page.addInitScript(countModules);
    const start = performance.now();
    await page.goto(`http://brightlane.localhost:${port}/`, { waitUntil: 'commit' });
    await page.getByRole('button', { name: 'Log in' }).waitFor();
    const time = performance.now() - start;
    const { counts, whole, compressed } = await page.evaluate(() => {
      const files = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
      const scripts = files.filter(({ initiatorType }) => initiatorType === 'script');
      return {
        counts: (globalThis as { counts?: { known: number; evaluated: number } }).counts ?? { known: 0, evaluated: 0 },
        whole: scripts.reduce((sum, { decodedBodySize }) => sum + decodedBodySize, 0) / 1e6,
        compressed: scripts.reduce((sum, { encodedBodySize }) => sum + encodedBodySize, 0) / 1e6,
      };
    });
    await context.close();
    return { time, counts, whole, compressed };
  };

  const times: number[] = [];
  for (let round = 0; round < rounds; round++) times.push((await open()).time);
  const { counts, whole, compressed } = await open(true);
  await browser.close();
  await building.stop();
  return {
    'The sign-in page stands after': `${median(times).toFixed(0)} ms`,
    'Modules evaluated before it': `${counts.evaluated} of ${counts.known}`,
    'Scripts loaded before it': `${whole.toFixed(1)} MB (compressed ${compressed.toFixed(1)} MB)`,
    'Bundle for Android': sizeOf('dist/phones', '_expo/static/js/android/*'),
    'Bundle for iOS': sizeOf('dist/phones', '_expo/static/js/ios/*'),
  };
};
