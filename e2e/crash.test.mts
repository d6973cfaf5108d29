import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { type Building, openBuilding } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const crashNotice = (page: Page) => page.getByRole('alertdialog').getByText('The app stopped unexpectedly');

test('after an uncaught error the application starts again, and says what happened', async () => {
  const page = await building.openPage();
  await page.getByRole('button', { name: 'Log in' }).waitFor();
  const restart = page.waitForEvent('load');
  await page.evaluate(() => {
    setTimeout(() => {
      throw new Error('out of order');
    });
  });
  await restart;
  await crashNotice(page).waitFor();
  await page.getByRole('button', { name: 'OK' }).click();
  await page.getByRole('button', { name: 'Log in' }).click();
  await page.getByLabel('Email').waitFor();
});

test('when it crashes at every start, it stops restarting and can still be used', async () => {
  const page = await building.openPage();
  let starts = 0;
  page.on('load', () => {
    starts += 1;
  });
  await page.addInitScript(() => {
    const { fetch } = window;
    window.fetch = (...request) => {
      if (String(request[0]).includes('client-data')) {
        setTimeout(() => {
          throw new Error('out of order');
        });
      }
      return fetch(...request);
    };
  });
  await page.reload();
  await page.getByRole('button', { name: 'Retry' }).waitFor();
  assert.equal(starts, 2);
  await page.getByRole('button', { name: 'Close' }).click();
  await page.getByRole('button', { name: 'Log in' }).click();
  await page.getByLabel('Email').waitFor();
});
