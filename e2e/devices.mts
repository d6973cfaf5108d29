// Most of what a page costs is to read and compile the application's scripts, and a page that has loaded them before
// still has them. So a device that a test has done with is emptied, and the next test gets it as a new one.
import { afterEach, beforeEach } from 'node:test';
import { setTimeout as sleep } from 'node:timers/promises';
import type { BrowserContext, BrowserContextOptions, CDPSession, Page } from 'playwright-core';

interface Device {
  page: Page;
  context: BrowserContext;
  tools: CDPSession;
  /** All that may have stored something. */
  origins: Set<string>;
  /** Take back what a test has changed. */
  undoings: (() => Promise<unknown>)[];
  /** Something can't be taken back. */
  isSpent: boolean;
}
const devices = new WeakMap<Page, Device>();

type Owner = Record<string, (...given: unknown[]) => unknown>;
type WayBack = (result: Owner, owner: Owner, given: unknown[]) => unknown;
const dispose: WayBack = (result) => result.dispose?.();

/** What would stay when the page loads anew, and how it is taken back. */
const lasting: Record<string, WayBack | undefined> = {
  addInitScript: dispose,
  exposeFunction: dispose,
  newCDPSession: (session) => session.detach?.(),
  newPage: (page) => page.close?.(),
  on: (_, owner, given) => owner.off?.(...given),
  route: dispose,
  // There is no way back, or nobody needed it yet.
  grantPermissions: undefined,
  routeWebSocket: undefined,
  setOffline: undefined,
  setViewportSize: undefined,
  // The clock's.
  install: undefined,
  setFixedTime: undefined,
};

const noteChanges = (device: Device) => {
  for (const owner of [device.page, device.context, device.page.clock] as unknown as Owner[]) {
    for (const [name, takeBack] of Object.entries(lasting)) {
      const original = owner[name];
      if (!original) continue;
      owner[name] = (...given) => {
        const result = original.apply(owner, given);
        if (takeBack) device.undoings.push(async () => takeBack((await result) as Owner, owner, given));
        else device.isSpent = true;
        return result;
      };
    }
  }
};

const describe = async (page: Page) => {
  const context = page.context();
  const origins = new Set<string>();
  context.on('request', (request) => {
    if (request.isNavigationRequest()) origins.add(new URL(request.url()).origin);
  });
  const tools = await context.newCDPSession(page);
  const device: Device = { page, context, tools, origins, undoings: [], isSpent: false };
  devices.set(page, device);
  noteChanges(device);
  return device;
};

/** In milliseconds. */
const longestLeave = 10_000;

/**
 * Says how busy the pages are of which one can't be left: one that loops takes a processor for itself, one whose browser
 * waits takes none. The browser is asked, since a page that hangs doesn't answer.
 */
const tellLoad = async (page: Page) => {
  const browser = await page.context().browser()?.newBrowserCDPSession();
  const readTimes = async () => {
    const { processInfo = [] } = (await browser?.send('SystemInfo.getProcessInfo')) ?? {};
    return new Map(processInfo.flatMap(({ type, id, cpuTime }) => (type === 'renderer' ? [[id, cpuTime]] : [])));
  };
  const before = await readTimes();
  await sleep(1000);
  const times = [...(await readTimes())].map(([id, time]) => {
    const latest = time - (before.get(id) ?? 0);
    return `process ${id}: ${time.toFixed(1)} s, of which ${latest.toFixed(2)} in the last second`;
  });
  await browser?.detach();
  console.log(`${page.url()} can't be left. Processor time of the pages:\n${times.join('\n')}`);
};

const leave = async (page: Page) => {
  try {
    await page.goto('about:blank', { timeout: longestLeave });
  } catch (error) {
    await tellLoad(page).catch((reason) => console.log('Nor does the browser say how busy it is:', reason));
    throw error;
  }
};

/** Fails for one that can't be used again. (The application keeps nothing in the tab's own storage, which would stay.) */
const empty = async ({ page, context, tools, origins, undoings, isSpent }: Device) => {
  if (isSpent) throw new Error('Spent');
  await leave(page);
  for (const undo of undoings.splice(0)) await undo();
  if (context.pages().length > 1) throw new Error('It has opened further pages');
  await context.clearCookies();
  for (const origin of origins) await tools.send('Storage.clearDataForOrigin', { origin, storageTypes: 'all' });
  await tools.send('Page.resetNavigationHistory');
};

/** Opens an address on a device that keeps these texts already. */
export const openWithStored = async (page: Page, address: string, stored: Record<string, string>) => {
  await page.addInitScript((items) => {
    for (const [key, text] of Object.entries(items)) localStorage.setItem(key, text);
  }, stored);
  await page.goto(address);
  await devices.get(page)?.undoings.pop()?.();
};

/** Whoever measures opens buildings, too. */
export const isTest = Boolean(process.argv[1]?.endsWith('.test.mts'));
let ends: (() => Promise<void>)[] = [];
/** Those of the running test. */
const lent = new Set<Device>();

/** In milliseconds, without the wait for a turn. */
const longestTest = 120_000;

/**
 * Playwright waits for ever for a script in a page that has frozen. Once its device is closed, the call that waits fails,
 * and its stack says where that was.
 */
const endHangingTest = () => {
  const addresses = [...lent].map(({ page }) => page.url());
  console.log(`A test takes longer than ${longestTest / 1000} s. Its pages: ${addresses.join(' ')}`);
  for (const { context } of lent) void context.close();
};

if (isTest) {
  let hanging: ReturnType<typeof setTimeout>;
  beforeEach(() => {
    hanging = setTimeout(endHangingTest, longestTest);
  });
  afterEach(async () => {
    clearTimeout(hanging);
    lent.clear();
    const due = ends;
    ends = [];
    await Promise.all(due.map((end) => end()));
  });
}

/** Gives devices that `create` makes, each until the test has ended. */
export const lendDevices = (create: (options: BrowserContextOptions) => Promise<Page>, faults: string[]) => {
  /** By their options. */
  const idle: Record<string, Device[]> = {};
  return async (options: BrowserContextOptions = {}) => {
    idle[JSON.stringify(options)] ??= [];
    const alike = idle[JSON.stringify(options)] ?? [];
    const device = alike.pop() ?? (await describe(await create(options)));
    lent.add(device);
    ends.push(async () => {
      const told = faults.length;
      await empty(device).then(
        () => alike.push(device),
        () => device.context.close(),
      );
      faults.length = told; // what a page says when it is left
    });
    return device.page;
  };
};
