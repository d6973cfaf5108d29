// Each test file gets a building and a browser of its own. The page is built once, for one port; the browser is told
// to find that port's hosts at this file's building.
import { appendFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { availableParallelism } from 'node:os';
import { basename, join } from 'node:path';
import { afterEach } from 'node:test';
import type { BrowserContextOptions, Locator, Page, Request } from 'playwright-core';
import { connectDevice, type Device } from '../building-server/realtime/testDevice.mts';
import { startBuilding } from '../building-server/startBuilding.cjs';
import { findBrowser } from '../scripts/browser.mjs';
import { buildGallery, buildPage, testPort } from '../scripts/pages.mjs';
import { moveClock, startClock } from '../scripts/test/clock.cjs';
import { realTime, takeTurn } from '../scripts/turns.mjs';
import { isTest, lendDevices, openWithStored } from './devices.mts';

/** Not imported: Node would read all of it a second time, for the names of its exports. */
const { chromium }: typeof import('playwright-core') = createRequire(import.meta.url)('playwright-core');

export const pageAddress = `http://brightlane.localhost:${testPort}/`;

/** The whole run tests the sources of the moment when it began. */
const began = Number(process.env.TESTS_BEGAN) || realTime();
let page: Promise<string> | undefined;
let gallery: Promise<string> | undefined;
/** The folder of the application's page. */
export const findPage = () => {
  page ??= buildPage(testPort, began);
  return page;
};
const findGallery = () => {
  gallery ??= buildGallery(testPort, began);
  return gallery;
};

/** As many test files at a time as the machine has room for, whoever runs them. */
const filesAtOnce = Math.max(2, availableParallelism() - 1);
let turn: Promise<unknown> | undefined;

/** In milliseconds: with other tests beside it, a page may take much longer than it does for its user. */
const patience = 60_000;

/** With less motion: on a busy machine what still slides is pressed beside. */
const ordinary: BrowserContextOptions = {
  viewport: { width: 390, height: 844 },
  locale: 'en-GB',
  reducedMotion: 'reduce',
};

let areUncovered = false;
/**
 * Nobody writes into a field that is still covered: a sheet that is leaving would take the focus back, and the letters
 * with it. Every locator shares the one `fill`.
 */
const uncoverFields = (locator: Locator) => {
  if (areUncovered) return;
  areUncovered = true;
  const shared: Pick<Locator, 'click' | 'fill'> = Object.getPrototypeOf(locator);
  const { fill } = shared;
  shared.fill = async function (...given) {
    await this.click({ trial: true });
    await fill.apply(this as Locator, given);
  };
};

export interface Actor {
  userId: string;
  /** Calls a realtime method. */
  call: Device['call'];
  /** Sends a GraphQL operation, and gives its data. */
  ask<Data>(query: string, variables?: object): Promise<Data>;
}

/** How to start the buildings that are stopped: a test that fails meanwhile leaves them so to the next one. */
const stopped = new Set<() => Promise<void>>();
if (isTest) {
  afterEach(async () => {
    for (const start of stopped) await start();
  });
}

export interface Building {
  /** A new device: storage, cookies and cache of its own. Its page is still blank. */
  openDevice(options?: BrowserContextOptions): Promise<Page>;
  /** The application on a new device. */
  openPage(options?: BrowserContextOptions, path?: string): Promise<Page>;
  /** Opens the application on a device where this user has signed in before. */
  comeBack(page: Page, email: string, path?: string): Promise<void>;
  /** Somebody else, who needs no page. */
  actAs(email: string, password?: string): Promise<Actor>;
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
  appendFileSync(record, `${join(pageFolder, pathname)}\n`);
};

export const openBuilding = async (settings: Record<string, string> = {}): Promise<Building> => {
  const faults: string[] = [];
  const pageFolder = settings.PAGE ?? (await findPage());
  turn ??= takeTurn('browser', filesAtOnce).then(() => startClock());
  await turn;
  const server = await startBuilding({ PORT: String(testPort), ...settings, PAGE: pageFolder });
  const { port } = server;
  const start = async () => {
    stopped.delete(start);
    await server.start();
  };
  const browser = await chromium.launch({
    ...findBrowser(),
    args: [
      `--host-resolver-rules=MAP *:${testPort} 127.0.0.1:${port}`,
      '--disable-background-networking',
      '--disable-component-update',
      '--disable-sync',
      '--no-first-run',
      // Optimised code takes longer to make than so short a visit gains by it.
      ...(isTest ? ['--js-flags=--no-opt --no-maglev'] : []),
    ],
  });
  const others: Device[] = [];
  const makeDevice = async (options: BrowserContextOptions) => {
    const context = await browser.newContext({ ...ordinary, ...options });
    context.setDefaultTimeout(patience);
    context.on('request', (request) => noteScript(request, pageFolder));
    await context.addInitScript(moveClock, Number(process.env.CLOCK_DISTANCE));
    const page = await context.newPage();
    uncoverFields(page.locator('input'));
    page.on('pageerror', (error) => faults.push(error.message));
    page.on('console', (message) => message.type() === 'error' && faults.push(message.text()));
    return page;
  };
  const openDevice = lendDevices(makeDevice, faults);
  return {
    faults,
    start,
    async stop() {
      await server.stop();
      stopped.add(start);
    },
    async actAs(email, password) {
      const device = await connectDevice(port);
      others.push(device);
      const { id: userId, token } = await device.signIn(email, password);
      return {
        userId,
        call: device.call,
        async ask(query, variables) {
          const response = await fetch(`http://graphql.localhost:${port}/`, {
            method: 'POST',
            headers: { 'content-type': 'application/json', 'meteor-login-token': token },
            body: JSON.stringify({ query, variables }),
          });
          const { data, errors } = await response.json();
          if (errors) throw new Error(errors[0].message);
          return data;
        },
      };
    },
    openDevice,
    async openPage(options, path = '') {
      const page = await openDevice(options);
      await page.goto(pageAddress + path);
      return page;
    },
    async comeBack(page, email, path = '') {
      const client = await connectDevice(port);
      const { tokenExpires, ...login } = await client.signIn(email);
      await client.disconnect();
      const session = { ...login, tokenExpires: Number(tokenExpires), rememberMe: true };
      await openWithStored(page, pageAddress + path, { 'meteor.session.regularLogin': JSON.stringify(session) });
    },
    async close() {
      await browser.close();
      await Promise.all(others.map((device) => device.disconnect()));
      await server.stop();
    },
  };
};

/** Its page shows the shared components; the path tells which, as in "?Dates". */
export const openGallery = async () => openBuilding({ PAGE: await findGallery() });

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

/**
 * Presses the topmost of these. The screen that it covers may have such a button too, and a browser waits for the one
 * that it has found, even if that is covered by then: so they are looked for again.
 */
export const pressLast = async (buttons: Locator) => {
  const latest = Date.now() + patience;
  for (;;) {
    try {
      return await buttons.last().click({ timeout: 5000 });
    } catch (error) {
      if (String(error).includes('performing click action')) return; // only the browser's answer took too long
      if (Date.now() > latest) throw error;
    }
  }
};

/** Keeps pressing something until this choice has come up, and takes it. */
export const holdFor = async (choice: Locator, pressed: Locator) => {
  const { mouse } = pressed.page();
  await pressed.hover();
  await mouse.down();
  await choice.waitFor();
  await mouse.up();
  await choice.click();
};

/** For what no locator can wait for. */
export const waitUntil = async (isSo: () => Promise<boolean>, what: string) => {
  const latest = Date.now() + patience;
  while (!(await isSo())) {
    if (Date.now() > latest) throw new Error(`Still not so: ${what}`);
    await new Promise((resolve) => setTimeout(resolve, 50));
  }
};

/** Where it stands, once it has done so for a while: by the page's frames, which a busy machine draws more slowly. */
export const restingPlace = (element: Locator) =>
  element.evaluate(async (moving) => {
    let place = '';
    for (let frames = 0; frames < 20; frames++) {
      await new Promise(requestAnimationFrame);
      const former = place;
      place = JSON.stringify(moving.getBoundingClientRect());
      if (place !== former) frames = 0;
    }
    return place;
  });

/** Only who is signed in has a menu. */
export const menu = (page: Page) => page.getByRole('tab', { name: 'Menu' });

/** The application on a new device where this user has signed in before. */
export const openSignedIn = async (building: Building, email: string, path = '', options?: BrowserContextOptions) => {
  const page = await building.openDevice(options);
  await building.comeBack(page, email, path);
  return page;
};

/** This user's next sign-in leads to that building. */
export const startIn = async (building: Building, email: string, condoId: string) => {
  const actor = await building.actAs(email);
  await actor.call('updateLastKnownCondo', condoId);
  await actor.call('set-last-privacy-policy-read', condoId); // else the news about it may cover the menu
  return actor;
};

/** Waits until the server knows that the user's next session begins in that building, or with null in all of them. */
export const untilLastIn = async (building: Building, email: string, condoId: string | null) => {
  const { call } = await building.actAs(email);
  const isKnown = async () => (await call<{ lastCondoId: string | null }>('me')).lastCondoId === condoId;
  await waitUntil(isKnown, `${email} was last in ${condoId}`);
};

/** The application on a new device where this user has signed in before, in that building. */
export const openCondo = async (building: Building, email: string, condoId: string) => {
  await startIn(building, email, condoId);
  return openSignedIn(building, email);
};

/** Opens a module from the menu, by its key. */
export const openFromMenu = async (page: Page, key: string) => {
  await menu(page).click();
  await page.getByTestId(`${key}-sub-menu`).last().click();
};

/** A new device where this user has signed in before, and opens a service from the menu. */
export const openService = async (
  building: Building,
  email: string,
  service: string,
  options?: BrowserContextOptions,
) => {
  const page = await openSignedIn(building, email, '', options);
  await menu(page).click();
  await page.getByRole('button', { name: service, exact: true }).click();
  await page.getByRole('heading', { name: service, exact: true }).waitFor();
  return page;
};

/** A new device where this user has signed in before, and follows a link into the application. */
export const openLink = (building: Building, email: string, link: string) => openSignedIn(building, email, link);

/** Completes once the building knows where to send the notifications of whoever signs in on this page. */
export const untilRegistered = (page: Page) =>
  new Promise<void>((resolve) => {
    page.on('websocket', (socket) => {
      let registration = '';
      socket.on('framesent', ({ payload }) => {
        if (payload.includes('"registerUserPushNotification"')) registration = JSON.parse(`${payload}`).id;
      });
      socket.on('framereceived', ({ payload }) => {
        if (!registration || !payload.includes('"result"')) return;
        if (JSON.parse(`${payload}`).id === registration) resolve();
      });
    });
  });

/** A new device where this user has signed in before, once it gets notifications. */
export const awaitNotifications = async (building: Building, email: string) => {
  const page = await building.openDevice();
  const registered = untilRegistered(page);
  await building.comeBack(page, email);
  await registered;
  return page;
};

/** Closes the screen on top, and waits until it has gone: until then, another press would be for it, too. */
export const goBack = async (page: Page) => {
  const button = await page.getByRole('button', { name: 'Back', exact: true }).last().elementHandle();
  await button?.click();
  await button?.waitForElementState('hidden');
};

export const dot = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNkM+M9QDwADhgGAWjR9awAAAAABJRU5ErkJggg==',
  'base64',
);
/** Adds a photo to the form on top. */
export const addPhoto = async (page: Page, name: string, button = 'Add a photo') => {
  await page.getByRole('button', { name: button }).last().click();
  const choosing = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Choose from library' }).last().click();
  await (await choosing).setFiles({ name, mimeType: 'image/png', buffer: dot });
  await page.getByRole('listitem', { name }).waitFor();
};
