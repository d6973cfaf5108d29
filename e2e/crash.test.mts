/*
 * Breaks the running application on purpose and checks how it recovers: one uncaught error
 * restarts it with a notice, repeated ones end in a screen that offers a retry, and an error that
 * React gets over by itself changes nothing. Each test opens a fresh page of the shared building
 * and throws inside it.
 */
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
  // Waits for the load before the error is thrown, as the restart could otherwise be over too soon
  // to be noticed.
  const restart = page.waitForEvent('load');
  await page.evaluate(() => {
    // Thrown from a timer, the error is uncaught in the page; thrown directly, it would merely
    // reject `evaluate`.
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
  page.on('request', (request) => {
    if (request.isNavigationRequest()) starts += 1;
  });
  // An init script runs again at each load, so the restarted application crashes too.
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
  // The reload and one restart; a third start would mean that it goes round in circles.
  assert.equal(starts, 2);
  await page.getByRole('button', { name: 'Close' }).click();
  await page.getByRole('button', { name: 'Log in' }).click();
  await page.getByLabel('Email').waitFor();
});

test('an error from which React recovers by drawing again disturbs nobody', async () => {
  const page = await building.openPage();
  const told: string[] = [];
  page.on('pageerror', ({ message }) => told.push(message));
  const email = page.getByLabel('Email');
  // What is thrown in a drawing that something newer interrupts, React forgets.
  while (told.length === 0) {
    await page.getByRole('button', { name: 'Log in' }).click();
    await email.waitFor();
    await page.getByRole('button', { name: 'Back' }).click(); // from now on the screen needn't be loaded
    await email.waitFor({ state: 'detached' });
    await page.evaluate(() => {
      const { trim } = String.prototype;
      // Once, while the sign-in screen is drawn: it trims the address that it was given.
      String.prototype.trim = function () {
        // The call stack tells whether the sign-in screen is asking; other callers get the real
        // result.
        if (!new Error().stack?.includes('/SigninScreen')) return trim.call(this);
        // Put back before the throw, so that the second drawing succeeds.
        String.prototype.trim = trim;
        throw new Error('out of order');
      };
    });
    await page.getByRole('button', { name: 'Log in' }).click();
    await email.fill('still here');
    await page.waitForTimeout(1000); // until a restart would have begun
    assert.equal(await email.inputValue(), 'still here');
    // Nothing was reported, so the error was lost with an interrupted drawing: go back and set the
    // trap again.
    if (told.length === 0) await page.getByRole('button', { name: 'Back' }).click();
  }
  assert.match(told[0] ?? '', /React/);
});
