// How soon the first page and, for who is signed in, the first screen stand, and how much comes with them.
import { globSync, statSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { fillLogin, logIn, menu, openBuilding, pageAddress } from '../../e2e/harness.mts';
import { median } from './median.mts';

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

/** Opens the application again and again, until this stands. */
const measureOpenings = async (openPage: () => Promise<Page>, isOpen: (page: Page) => Promise<void>) => {
  const times: number[] = [];
  for (let round = 0; round < rounds; round++) {
    const page = await openPage();
    const start = performance.now();
    await page.goto(pageAddress, { waitUntil: 'commit' });
    await isOpen(page);
    times.push(performance.now() - start);
  }
  return `${median(times).toFixed(0)} ms`;
};

const weighScripts = async (page: Page) => {
  await page.addInitScript(countModules);
  await page.goto(pageAddress);
  await waitForLogin(page);
  return page.evaluate(() => {
    const files = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    const scripts = files.filter(({ initiatorType }) => initiatorType === 'script');
    return {
      counts: (globalThis as { counts?: { known: number; evaluated: number } }).counts ?? { known: 0, evaluated: 0 },
      whole: scripts.reduce((sum, { decodedBodySize }) => sum + decodedBodySize, 0) / 1e6,
      compressed: scripts.reduce((sum, { encodedBodySize }) => sum + encodedBodySize, 0) / 1e6,
    };
  });
};
const waitForPost = (page: Page) =>
  page
    .getByTestId(/^post\.\w{10,}/)
    .first()
    .waitFor();

/** Signs in on new devices, from the press of the key that sends the password. */
const measureLogins = async (openPage: () => Promise<Page>, email: string) => {
  const times: number[] = [];
  for (let round = 0; round < rounds; round++) {
    const page = await openPage();
    await page.getByRole('button', { name: 'Log in' }).click();
    await fillLogin(page, email);
    const start = performance.now();
    await page.getByLabel('Password', { exact: true }).press('Enter');
    await waitForPost(page);
    times.push(performance.now() - start);
    await page.close();
  }
  return `${median(times).toFixed(0)} ms`;
};
const waitForLogin = (page: Page) => page.getByRole('button', { name: 'Log in' }).waitFor();

export const measurePage = async () => {
  const building = await openBuilding();
  const signIn = await measureOpenings(building.openDevice, waitForLogin);
  const { counts, whole, compressed } = await weighScripts(await building.openDevice());
  const email = 'occupant@brightlane.test';
  const occupant = await building.openPage();
  await logIn(occupant, email);
  await menu(occupant).waitFor();
  const home = await measureOpenings(
    async () => occupant,
    (page) => menu(page).waitFor(),
  );
  const firstPost = await measureOpenings(async () => occupant, waitForPost);
  const postAfterLogin = await measureLogins(building.openPage, email);
  await building.close();
  return {
    'The sign-in page stands after': signIn,
    'Signed in: the first screen stands after': home,
    'Signed in: the first post stands after': firstPost,
    'The first post stands, after the password was sent': postAfterLogin,
    'Modules evaluated before the sign-in page': `${counts.evaluated} of ${counts.known}`,
    'Scripts loaded before it': `${whole.toFixed(1)} MB (compressed ${compressed.toFixed(1)} MB)`,
    'Bundle for Android': sizeOf('dist/phones', '_expo/static/js/android/*'),
    'Bundle for iOS': sizeOf('dist/phones', '_expo/static/js/ios/*'),
  };
};
