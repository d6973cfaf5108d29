// Each test file gets a building and a browser of its own. The page is built once, for one port; the browser is told
// to find that port's hosts at this file's building.
import { appendFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { type BrowserContextOptions, chromium, type Page, type Request } from 'playwright-core';
import { startBuilding } from '../building-server/startBuilding.cjs';

const pagePort = process.env.PORT ?? '8090';
export const pageAddress = `http://brightlane.localhost:${pagePort}/`;

export interface Building {
  /** A new device: storage, cookies and cache of its own. */
  openPage(options?: BrowserContextOptions, path?: string): Promise<Page>;
  /** What the pages wrote to the console as errors, and what they threw. */
  faults: string[];
  stop(): Promise<void>;
  start(): Promise<void>;
  close(): Promise<void>;
}

/** Notes which scripts of which exported page a test file stands on: only their changes can break it. */
const noteScript = (request: Request, pageFolder: string) => {
  const { pathname } = new URL(request.url());
  if (!process.env.SEEN_SCRIPTS || !pathname.startsWith('/_expo/static/js/web/')) return;
  const record = join(process.env.SEEN_SCRIPTS, basename(process.argv[1] ?? ''));
  appendFileSync(record, `${basename(pageFolder)}/${basename(pathname)}\n`);
};

export const openBuilding = async (settings: Record<string, string> = {}): Promise<Building> => {
  const faults: string[] = [];
  const { port, start, stop } = await startBuilding({ PORT: pagePort, ...settings });
  const browser = await chromium.launch({
    executablePath: process.env.CHROMIUM,
    args: [
      `--host-resolver-rules=MAP *:${pagePort} 127.0.0.1:${port}`,
      '--disable-background-networking',
      '--disable-component-update',
      '--disable-sync',
      '--no-first-run',
    ],
  });
  return {
    faults,
    start,
    stop,
    async openPage(options, path = '') {
      const context = await browser.newContext({ viewport: { width: 390, height: 844 }, locale: 'en-GB', ...options });
      context.on('request', (request) => noteScript(request, settings.PAGE ?? process.env.PAGE ?? ''));
      const page = await context.newPage();
      page.on('pageerror', (error) => faults.push(error.message));
      page.on('console', (message) => message.type() === 'error' && faults.push(message.text()));
      await page.goto(pageAddress + path);
      return page;
    },
    async close() {
      await browser.close();
      await stop();
    },
  };
};

/** Its page shows the shared components; the path tells which, as in "?Dates". */
export const openGallery = () => openBuilding({ PAGE: process.env.GALLERY ?? '' });

/** A new device with the application of a client whose people sign in that way. */
export const openClient = async (building: Building, way: string) => {
  const page = await building.openPage();
  await page.goto(pageAddress.replace('brightlane', 'idp'));
  await page.getByRole('button', { name: way, exact: true }).click();
  await page.locator('button[disabled]', { hasText: way }).waitFor();
  await page.goto(pageAddress);
  return page;
};

export const fillLogin = async (page: Page, email: string, password = 'building') => {
  await page.getByLabel('Email').fill(email);
  await page.getByLabel('Password', { exact: true }).fill(password);
};

/** From the first screen. */
export const logIn = async (page: Page, email: string, password?: string) => {
  await page.getByRole('button', { name: 'Log in' }).click();
  await fillLogin(page, email, password);
  await page.getByLabel('Password', { exact: true }).press('Enter');
};

/** Only who is signed in has a menu. */
export const menu = (page: Page) => page.getByRole('tab', { name: 'Menu' });
