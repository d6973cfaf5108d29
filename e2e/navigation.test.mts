/*
 * Walks through the application in browser pages: tabs and menu by role and building, the Back
 * button, keyboard focus, a lost network, and screens opened by links and notifications. The tests
 * share one building, so a change to an account lasts beyond the test that makes it. Typically
 * signIn opens a page and logs in, the menu or an event sent through tell leads to a screen, and
 * headings show where the page has got to.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { idOf } from '../building-server/building/ids.mts';
import { giveRole } from './giveRole.mts';
import {
  type Building,
  logIn,
  menu,
  openBuilding,
  openCondo,
  openFromMenu,
  pageAddress,
  restingPlace,
  untilLastIn,
  waitUntil,
} from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const fillIn = async (page: Page, email: string, firstTitle?: string) => {
  await logIn(page, email);
  // A screen may stand before the tabs, as Join buildings does; its heading is then the sign that
  // the login is through.
  await (firstTitle ? title(page, firstTitle) : page.getByRole('tab').first()).waitFor();
};

const signIn = async (email: string) => {
  const page = await building.openPage();
  await fillIn(page, email);
  return page;
};

/**
 * Both sides are joined with commas, as in Home,My day,Messages,Menu, so order and number count as
 * well as names. It polls, because the tabs may change a while after the step that causes it.
 */
const untilTabsAre = (page: Page, ...names: string[]) =>
  waitUntil(async () => `${await page.getByRole('tab').allInnerTexts()}` === `${names}`, `the tabs are ${names}`);

const openMenu = (page: Page) => menu(page).click();
const title = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });

test('each role has its tabs, and its services in the menu', async () => {
  for (const [email, service] of [
    ['occupant@brightlane.test', 'Directory'],
    ['manager@brightlane.test', 'Managers'],
  ] as const) {
    const page = await signIn(email);
    await untilTabsAre(page, 'Home', 'My day', 'Messages', 'Menu');
    assert.equal(await page.getByRole('tab', { selected: true }).innerText(), 'Home');
    await openMenu(page);
    await page.getByRole('searchbox').fill(service.toUpperCase());
    await page.getByRole('button', { name: service, exact: true }).click();
    await title(page, service).waitFor();
    await page.getByRole('tab', { name: 'Menu', selected: true }).waitFor(); // the service may have tabs of its own
  }
});

test('a title stands in the middle, beside a lone button and beside two', async () => {
  const page = await signIn('everything@brightlane.test');
  const isInTheMiddle = async (name: string) => {
    const { x, width } = JSON.parse(await restingPlace(title(page, name).last()));
    const { width: room } = page.viewportSize() ?? assert.fail();
    // Compares the two centres, with less than two pixels to spare: in a room of 390, a title 60
    // wide has to begin between 163 and 167, both excluded.
    assert.ok(Math.abs(x + width / 2 - room / 2) < 2, `${name} begins at ${x}`);
  };
  await openFromMenu(page, 'tcg');
  await page.getByRole('tab', { name: 'Schedule' }).waitFor();
  await isInTheMiddle('Gym');
  await page.goto(`${pageAddress}profile/buildings`);
  await title(page, 'Building').waitFor();
  await isInTheMiddle('Building');
});

test('the tabs and the menu of both roles follow what the building offers', async () => {
  const everything = ['Home', 'My day', 'Messages', 'Menu'];
  const occupant = await signIn('everything@brightlane.test');
  await openMenu(occupant);
  await occupant.getByRole('button', { name: 'Commuting' }).waitFor();
  await untilTabsAre(occupant, ...everything);

  const manager = await signIn('manager@brightlane.test');
  await openMenu(manager);
  const service = manager.getByRole('button', { name: 'Commuting' });
  // The rows are a chain: the second starts in the building where the first ended, so they can't
  // be reordered.
  for (const [from, to, tabs] of [
    ['Brightlane House', 'Showcase House', everything],
    ['Showcase House', 'Canal Yard', ['Overview', 'Reservation', 'Messages', 'Menu']],
  ] as const) {
    await manager.getByRole('button', { name: from }).click();
    await manager.getByRole('button', { name: to }).click();
    // Canal Yard has no Commuting, so there the button must go, while at Showcase House it must
    // show.
    await service.waitFor({ state: to === 'Canal Yard' ? 'detached' : 'visible' });
    await untilTabsAre(manager, ...tabs);
  }
});

test('another building is chosen from the menu, has its own services, and is there again after a restart', async () => {
  const page = await signIn('traveller@brightlane.test');
  await openMenu(page);
  await page.getByRole('button', { name: 'Brightlane House' }).click();
  await title(page, 'Select a building').waitFor();
  await page.getByRole('button', { name: 'Quai Lumière Lyon, France' }).waitFor();
  await page.getByRole('searchbox').fill('canal yard');
  await page.getByRole('button', { name: /Quai Lumière/ }).waitFor({ state: 'detached' });
  await page.getByRole('button', { name: /Canal Yard/ }).click();
  await page.getByRole('button', { name: 'Canal Yard' }).waitFor();
  await untilTabsAre(page, 'Home', 'Reservation', 'Messages', 'Menu');
  await page.getByRole('button', { name: 'Forum' }).waitFor({ state: 'detached' });
  // The reload must not come before the choice has been recorded, or the former building could
  // return.
  await untilLastIn(building, 'traveller@brightlane.test', canal);
  await page.reload();
  await openMenu(page);
  await page.getByRole('button', { name: 'Canal Yard' }).waitFor();
});

test('a right taken away leaves the open menu at once', async () => {
  const page = await signIn('occupant@brightlane.test');
  await openMenu(page);
  const forum = page.getByRole('button', { name: 'Forum', exact: true });
  await forum.waitFor();
  // The role changes from outside while the menu is open; nothing is reloaded, so the menu has to
  // follow by itself.
  await giveRole(building, 'occupant@brightlane.test', 'reception');
  await forum.waitFor({ state: 'detached' });
  await page.getByRole('button', { name: 'Guests', exact: true }).waitFor();
  // The role is given back for later tests too, which open the Forum as the same occupant in the
  // same building.
  await giveRole(building, 'occupant@brightlane.test', 'occupant');
  await forum.waitFor();
});

test('the Back button closes one screen after the other', async () => {
  const page = await building.openPage();
  await page.getByRole('button', { name: 'Create an account' }).click();
  await title(page, 'Sign up').waitFor();
  // A locator is looked up anew at each use, and by role it passes over what is hidden from
  // assistive technology; a covered button thus counts as zero though it may still be in the
  // document.
  const below = page.getByRole('button', { name: 'Create an account' });
  assert.equal(await below.count(), 0, 'what a modal covers is out of reach');
  await page.goBack();
  await page.getByRole('button', { name: 'Log in' }).click();
  await page.getByLabel('Email').waitFor();
  await page.goBack();
  await page.getByRole('button', { name: 'Create an account' }).waitFor();
  await page.waitForTimeout(150); // the same screen isn't opened twice by a double tap
  await page.getByRole('button', { name: 'Log in' }).click();
  await page.getByRole('button', { name: 'Back' }).click();
  await page.getByRole('button', { name: 'Create an account' }).waitFor();
  // History moves asynchronously: a goBack sent too early could be spent on the step of the screen
  // just closed.
  await page.waitForFunction(() => !history.state?.step); // the browser's history has followed
  await page.goBack();
  assert.notEqual(page.url(), pageAddress, 'from the first screen it leaves the application');
});

test('the second half of a double tap leaves alone what a busy device draws late', async () => {
  const page = await building.openPage();
  await page.getByRole('button', { name: 'Log in' }).waitFor();
  // Not awaited here: the observer has to be watching before the button is clicked, and the
  // promise settles only after that click.
  const tapped = page.evaluate(
    () =>
      new Promise((resolve) => {
        const appearance = new MutationObserver(() => {
          const back = document.querySelector('[aria-label="Back"]');
          if (!back) return;
          appearance.disconnect();
          // Blocks the page's main thread for half a second, before the new screen can be painted,
          // so the second tap comes late after the first.
          for (const drawn = performance.now() + 500; performance.now() < drawn; );
          // A detail of 2 marks the second click of a pair. dispatchEvent gives false when a
          // listener called preventDefault on a cancelable event, which is the result expected
          // below.
          resolve(back.dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true, detail: 2 })));
        });
        appearance.observe(document.body, { childList: true, subtree: true });
      }),
  );
  await page.getByRole('button', { name: 'Log in' }).click();
  assert.equal(await tapped, false, 'the tap was taken away');
});

test('the Back button leads through the tabs before it leaves the application', async () => {
  const page = await signIn('occupant@brightlane.test');
  await openMenu(page);
  // The two clicks must open the Forum just once, or a single goBack wouldn't be enough to reach
  // the menu.
  await page.getByRole('button', { name: 'Forum', exact: true }).dblclick();
  await title(page, 'Forum').waitFor();
  await page.goBack();
  await title(page, 'Menu').waitFor();
  await page.goBack();
  await page.getByRole('tab', { name: 'Home', selected: true }).waitFor();
  await page.goBack();
  assert.notEqual(page.url(), pageAddress);
});

test('the Back button closes what lies over a screen before the screen itself', async () => {
  const page = await openCondo(building, 'manager@brightlane.test', idOf('Brightlane House'));
  await openFromMenu(page, 'forum');
  await page.getByText('Posted on').first().click();
  const options = page.getByRole('button', { name: 'Post options' });
  await options.click();
  await page.getByRole('dialog').getByText('Delete').waitFor();
  // One step back takes away the dialog alone; the post beneath stays, as its options are pressed
  // again next.
  await page.goBack();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await options.click();
  await page.getByRole('button', { name: 'Delete' }).click();
  await page.getByRole('alertdialog').waitFor();
  await page.goBack();
  await page.getByRole('alertdialog').waitFor({ state: 'detached' });
  // Focus has to come back to the button from which the alert was reached by way of the dialog.
  await page.locator('[aria-label="Post options"]:focus').waitFor();
  await page.goBack();
  await title(page, 'Forum').waitFor();

  await page.getByRole('button', { name: 'Create a post' }).click();
  await page.getByRole('dialog').waitFor();
  // A link that arrives while a dialog is open must close it and leave no step of it behind: going
  // back leads from the profile to the Forum and then to the menu, with no stop in between.
  await tell(page, 'link', `${pageAddress}profile`);
  await title(page, 'My profile').waitFor();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await page.goBack();
  await title(page, 'Forum').waitFor();
  await page.goBack();
  await title(page, 'Menu').waitFor();
});

test('the keyboard goes on in a new screen, and where it was once that is closed', async () => {
  const page = await signIn('occupant@brightlane.test');
  await openMenu(page);
  const condo = page.getByRole('button', { name: 'Brightlane House' });
  // Opened by key rather than click, so focus starts on this button and can be looked for there at
  // the end.
  await condo.press('Enter');
  const heading = title(page, 'Select a building');
  await heading.waitFor();
  assert.ok(await heading.evaluate((element) => element === document.activeElement));
  await page.keyboard.press('Tab');
  assert.ok(await page.getByRole('searchbox').evaluate((element) => element === document.activeElement));
  await page.goBack();
  await condo.and(page.locator(':focus')).waitFor();
});

test('a lost network covers the screen until it is back, and keeps what was typed', async () => {
  const page = await signIn('occupant@brightlane.test');
  await openMenu(page);
  await page.getByRole('searchbox').fill('badge');
  await page.context().setOffline(true);
  await page.getByText('No connection').waitFor();
  assert.equal(await page.getByRole('searchbox').count(), 0);
  await page.context().setOffline(false);
  // inputValue waits for the box to return, so no wait is needed before it; an empty box would
  // mean that the typed text was lost with the connection.
  assert.equal(await page.getByRole('searchbox').inputValue(), 'badge');
});

test('a link opens its screen, for those who sign in first too', async () => {
  const page = await building.openPage();
  await page.goto(`${pageAddress}forum/personal`);
  await fillIn(page, 'occupant@brightlane.test');
  await title(page, 'Forum').waitFor();

  // The list was never visited, yet Back must lead to it, so the link has to lay it beneath the
  // contact.
  await page.goto(`${pageAddress}emergency-contacts/C1`);
  await title(page, 'Useful contact').waitFor();
  await page.getByRole('button', { name: 'Back' }).click();
  await title(page, 'Useful contacts').waitFor();
});

test('a link into the profile opens it first', async () => {
  const page = await building.openPage();
  await page.goto(`${pageAddress}profile/documents`);
  await fillIn(page, 'occupant@brightlane.test');
  await title(page, 'Documents').waitFor();
  // The link named the documents, but My profile must stand beneath them, and the tabs beneath
  // that.
  await page.getByRole('button', { name: 'Back' }).click();
  await title(page, 'My profile').waitFor();
  await page.getByRole('button', { name: 'Close' }).click();
  await page.getByRole('tab', { name: 'Home' }).waitFor();
});

/** Occupants of three buildings. */
const [aiko, ana] = ['aiko.yamamoto@brightlane.test', 'ana.sofia.gutierrez@brightlane.test'] as const;
const canal = idOf('Canal Yard');

/** What a phone tells the running application. */
const tell = (page: Page, event: 'link' | 'push', detail: unknown) =>
  page.evaluate(([name, given]) => window.dispatchEvent(new CustomEvent(name, { detail: given })), [
    event,
    detail,
  ] as const);

const pressed = (data: object) => ({ data, isOpened: true });

test('a link finds the open application, and selects its building if it is one of the user', async () => {
  const page = await signIn(aiko);
  const follow = (path: string) => tell(page, 'link', pageAddress + path);
  const condo = page.getByRole('banner').getByText('Canal Yard');
  await follow(`incidents/toValidate?condoId=${canal}`);
  await title(page, 'Incidents').waitFor();
  await condo.waitFor();
  // An id that isn't one of the user's buildings must neither stop the link nor change the
  // building.
  await follow('emergency-contacts/C1?condoId=unknown');
  await title(page, 'Useful contact').waitFor();
  await condo.waitFor();
  await follow('nowhere');
  // A path without a screen gives nothing to wait for, so a second is left in which a wrong turn
  // would show.
  await page.waitForTimeout(1000);
  await title(page, 'Useful contact').waitFor();
});

test('a pressed notification finds the open application', async () => {
  const page = await signIn('occupant@brightlane.test');
  await tell(page, 'push', pressed({ type: 'usefulDocs', postId: 'D1', condoId: 'unknown' }));
  await page.getByRole('button', { name: 'Back' }).first().click();
  await title(page, 'Useful documents').waitFor();
  // Nothing is awaited after this one; the next notification shows that the application still
  // answers.
  await tell(page, 'push', pressed({ type: 'test_pn' }));
  await tell(page, 'push', pressed({ type: 'mobileKeys' }));
  await page.getByRole('button', { name: 'Close' }).waitFor();
});

test('a notification that starts the application opens its screen, after the sign-in if need be', async () => {
  const page = await building.openPage();
  // An init script runs on every load from now on, so the notification is sent again at the second
  // reload, when the user is signed in already. The page was loaded before the script was added,
  // hence the first reload.
  await page.addInitScript(
    (detail) => window.addEventListener('load', () => window.dispatchEvent(new CustomEvent('push', { detail }))),
    pressed({ type: 'incidents', condoId: canal }),
  );
  await page.reload();
  await fillIn(page, ana);
  await title(page, 'Incidents').waitFor();
  await page.getByRole('banner').getByText('Canal Yard').waitFor();
  await page.reload();
  await title(page, 'Incidents').waitFor();
});

test('somebody who may join further buildings is asked once, and goes on in the one that was joined', async () => {
  const page = await building.openPage();
  await fillIn(page, 'colleague@brightlane.test', 'Join buildings');
  await page.getByRole('checkbox', { name: 'Canal Yard' }).click();
  // The building alone isn't enough: Confirm stays disabled until a company is chosen as well.
  assert.ok(await page.getByRole('button', { name: 'Confirm' }).isDisabled());
  await page.getByRole('button', { name: 'Company' }).click();
  await page.getByText('Pixelgarten').click();
  await page.getByRole('button', { name: 'Confirm' }).click();
  await openMenu(page);
  await page.getByRole('button', { name: 'Canal Yard' }).waitFor();
});

test('a wide window shows the page in a frame of a phone', async () => {
  const page = await building.openPage({ viewport: { width: 1280, height: 900 } });
  const frame = page.frameLocator('iframe');
  await frame.getByRole('button', { name: 'Log in' }).waitFor();
  const box = await page.locator('iframe').boundingBox();
  assert.deepEqual([box?.width, box?.height], [390, 844]);
  // A locator on the page doesn't look into frames, so zero means that the outer page has no
  // application root of its own.
  assert.equal(await page.locator('#root').count(), 0);
});
