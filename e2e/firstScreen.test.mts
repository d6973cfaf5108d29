import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { type Building, openBuilding } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

/**
 * Runs in the page before its scripts: wraps the function by which the bundle defines its modules, and counts until the
 * first button stands there. What loads from then on is for the next screens.
 */
const countModules = () => {
  type Define = (factory: (...args: unknown[]) => unknown, ...rest: unknown[]) => void;
  const count = { evaluated: 0, size: 0 };
  let evaluated = 0;
  const observer = new MutationObserver(() => {
    if (!document.querySelector('button')) return;
    observer.disconnect();
    const files = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    const scripts = files.filter(({ initiatorType }) => initiatorType === 'script');
    count.evaluated = evaluated;
    count.size = scripts.reduce((sum, { encodedBodySize }) => sum + encodedBodySize, 0) / 1000;
  });
  observer.observe(document, { childList: true, subtree: true });
  Object.assign(globalThis, { count });
  let define: Define;
  Object.defineProperty(globalThis, '__d', {
    get: () => define,
    set: (original: Define) => {
      define = (factory, ...rest) =>
        original(
          (...args) => {
            evaluated += 1;
            return factory(...args);
          },
          ...rest,
        );
    },
  });
};

test('the first screen opens without an error, and without most of the application', async (context) => {
  const page = await building.openPage();
  await page.addInitScript(countModules);
  await page.reload();
  await page.getByRole('button', { name: 'Log in' }).waitFor();
  const { evaluated, size } = await page.evaluate(
    () => (globalThis as unknown as { count: { evaluated: number; size: number } }).count,
  );
  context.diagnostic(`${evaluated} modules evaluated and ${size.toFixed(0)} kB of scripts loaded for the first screen`);
  assert.ok(evaluated > 0 && evaluated < 1200);
  assert.ok(size > 0 && size < 1100);
  assert.deepEqual(building.faults, []);
});
