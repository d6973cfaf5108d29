import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { BrowserContextOptions, Page } from 'playwright-core';
import { workdayFrom } from '../building-server/building/days.mts';
import { idOf } from '../building-server/building/ids.mts';
import { addCamera, hideCode, showCode, showPicture } from './codeCamera.mts';
import {
  type Building,
  logIn,
  menu,
  openBuilding,
  openClient,
  openSignedIn,
  pageAddress,
  startIn,
  untilLastIn,
} from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const occupant = 'occupant@brightlane.test';
const notKnown = 'This code is not a resource code';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).last();
const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true }).last();

/** A device with a camera. Gives how often it has asked what a code stands for, too. */
const openDevice = async (options?: BrowserContextOptions) => {
  const page = await building.openDevice(options);
  await addCamera(page);
  const asked: string[] = [];
  page.on('request', (request) => {
    const code = /"operationName":"dataFromQrCode","variables":\{"code":"(\w+)"/.exec(request.postData() ?? '')?.[1];
    if (code) asked.push(code);
  });
  return { page, asked };
};

const signIn = async (email: string) => {
  const device = await openDevice();
  await device.page.goto(pageAddress);
  await logIn(device.page, email);
  await menu(device.page).waitFor();
  return device;
};

const openScanner = async (page: Page) => {
  await hideCode(page);
  await menu(page).click();
  await button(page, 'QR scan').click();
  await page.getByRole('radio', { name: 'QR scan' }).waitFor();
};

/** The scanner is open, and reads a sign. */
const scan = (page: Page, code: string) => showCode(page, `${pageAddress}qr/${code}`);

const goBack = async (page: Page, to: string) => {
  await button(page, 'Back').click();
  await heading(page, to).waitFor();
  await page.evaluate(() => history.back());
  await page.getByRole('tab', { name: 'Home', selected: true }).waitFor();
};

test('whoever checks in reads whether the code was that of their desk', async () => {
  const { page } = await signIn(occupant);
  await menu(page).click();
  await button(page, 'Reservation').click();
  await page.getByRole('tab', { name: 'My bookings' }).click();
  for (const [code, answer] of [
    ['R03', 'This code belongs to another resource'],
    ['R02', 'Check-in confirmed'],
  ] as const) {
    await hideCode(page);
    await button(page, 'Check-in').click();
    await page.getByRole('radio', { name: 'QR scan' }).waitFor();
    await scan(page, code);
    await page.getByText(answer).waitFor();
    await button(page, 'Close').click();
    await page.getByText(answer).waitFor({ state: 'detached' });
  }
});

test('a code leads to the check-in, a booking, a request or a choice, and the way back never to the camera', async () => {
  const { page } = await signIn(occupant);
  await openScanner(page);
  await scan(page, 'R03');
  await heading(page, 'Book').waitFor();
  await page.getByText('Desk 13').last().waitFor();
  await button(page, /^Start/).click();
  await page.getByLabel('Start').and(page.locator('input')).fill(workdayFrom(15));
  await button(page, 'Book').click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Ok' }).click();
  await button(page, 'View the booking').click();
  await heading(page, 'Booking details').waitFor();
  await goBack(page, 'Reservation');

  await openScanner(page);
  await scan(page, 'R02');
  await page.getByText('Check-in confirmed').waitFor();
  await button(page, 'Close').click();
  await page.getByText('Checked-in').last().waitFor();
  await goBack(page, 'Reservation');

  await openScanner(page);
  await scan(page, 'SM00');
  await heading(page, 'New request').waitFor();
  await button(page, /^Category/).click();
  await page.getByRole('radio', { name: 'Heating' }).click();
  await button(page, /^Exact location.*Kitchen/).waitFor();
  await goBack(page, 'My Requests');

  await openScanner(page);
  await scan(page, 'R022');
  await button(page, 'Create a new request').waitFor();
  await button(page, 'Book space').click();
  await heading(page, 'Book').waitFor();
  await page.getByText('Wheelhouse').last().waitFor();
  assert.deepEqual(building.faults, []);
});

test('a foreign code, an unknown one and one that finds no server are told, and the next one works at once', async () => {
  const { page, asked } = await signIn(occupant);
  await openScanner(page);
  await showCode(page, 'https://elsewhere.test/menu');
  await page.getByRole('alert').getByText(notKnown).waitFor();

  await page.route(/graphql/, (route) => route.abort());
  await scan(page, 'R03');
  await page.getByRole('alert').getByText(notKnown).waitFor({ state: 'detached' });
  await page.getByRole('alert').waitFor();
  await page.waitForTimeout(3000); // the code stays in the picture
  assert.deepEqual(asked, ['R03']);
  await page.unroute(/graphql/);

  await scan(page, 'R999');
  await page.getByText(notKnown).waitFor();
  await page.getByRole('tab', { name: 'Home', selected: true }).waitFor();
  await openScanner(page);
  await scan(page, 'R04');
  await page.getByText('Desk 14').last().waitFor();
});

test('a link with a code does the same before the sign-in, with the application closed, and open', async () => {
  const { page, asked } = await openDevice();
  await page.goto(`${pageAddress}qr/R03`);
  await logIn(page, occupant);
  await page.getByText('Desk 13').last().waitFor();
  await page.goto(`${pageAddress}qr/R04`);
  await page.getByText('Desk 14').last().waitFor();
  const open = (code: string) =>
    page.evaluate((detail) => window.dispatchEvent(new CustomEvent('link', { detail })), `${pageAddress}qr/${code}`);
  await open('R05');
  await page.getByText('Desk 15').last().waitFor();
  for (let time = 0; time < 2; time++) {
    await open('R999');
    await page.getByText(notKnown).waitFor();
    await page.getByRole('radio', { name: 'Code ID' }).click();
    await page.getByText(notKnown).waitFor({ state: 'detached' });
  }
  await page.getByRole('radio', { name: 'QR scan' }).click();
  await page.route(/graphql/, (route) => route.abort());
  await open('R06');
  await page.getByRole('alert').waitFor();
  await page.unroute(/graphql/);
  await open('R01');
  await button(page, 'Control comfort equipment').click();
  await heading(page, 'Lighthouse').waitFor();
  await button(page, 'Back').click();
  await heading(page, 'Schneider').waitFor();
  await page.evaluate(() => history.back());
  await heading(page, 'Reservation').waitFor();
  assert.deepEqual(asked, ['R03', 'R04', 'R05', 'R999', 'R999', 'R06', 'R01']);
});

test('a code of another building leads there', async () => {
  const { page } = await signIn('traveller@brightlane.test');
  await openScanner(page);
  await scan(page, 'R23');
  await page.getByText('Bureau 13').last().waitFor();
  // It may come over the form at any moment.
  await page.addLocatorHandler(page.getByText('Our privacy policy has changed'), () => button(page, 'Ok').click());
  await button(page, 'Back').click();
  await heading(page, 'Reservation').waitFor();
  await page.getByText('Quai Lumière').first().waitFor();
});

test('a link with a code says which building is meant, where all are selected', async () => {
  const portfolio = 'portfolio@brightlane.test';
  const page = await openSignedIn(building, portfolio);
  await menu(page).click();
  await page.getByRole('button', { name: /Canal Yard|Weaver Court/ }).click();
  await page.getByRole('button', { name: 'All Buildings' }).click();
  await untilLastIn(building, portfolio, null);
  await page.goto(`${pageAddress}qr/SM81`);
  await heading(page, 'New request').waitFor();
  await page.getByText('Canal Yard').last().waitFor();
});

test('a code on a table opens the page that switches the light, and closing it brings the camera back', async () => {
  const { page } = await signIn('everything@brightlane.test');
  await menu(page).click();
  await button(page, 'Remote').click();
  await page.getByText('Scan the QR code you can find on the table').waitFor();
  await showCode(page, 'Wi-Fi: ask at the reception');
  await page.waitForTimeout(2000);
  const table = await page.evaluate(async () => {
    const signs = new DOMParser().parseFromString(await (await fetch('/signs')).text(), 'text/html');
    return signs.querySelector('img[alt="Table in Lighthouse"]')?.getAttribute('src') ?? '';
  });
  await showPicture(page, table);
  const room = page.frameLocator('iframe');
  await room.getByText('The light is on').waitFor();
  await room.getByRole('button', { name: 'Switch it off' }).click();
  await room.getByText('The light is off').waitFor();
  await button(page, 'Close').click();
  await room.getByText('The light is off').waitFor();
});

test('without a camera the scanner says so, and takes a typed code', async () => {
  const page = await openSignedIn(building, occupant);
  await menu(page).click();
  await button(page, 'QR scan').click();
  await page.getByText('This device has no camera').waitFor();
  await page.getByLabel('Code ID').fill('R03');
  await page.getByLabel('Code ID').press('Enter');
  await page.getByText('Desk 13').last().waitFor();
});

test('a code of the other region opens there', async () => {
  await startIn(building, 'traveller@brightlane.test', idOf('Brightlane House'));
  await openClient(building, 'vlx');
  const { page, asked } = await openDevice();
  await page.goto(pageAddress);
  await page.getByLabel('Email').fill('traveller@brightlane.test');
  const provider = page.waitForEvent('popup');
  // The other region is signed in to in the background.
  const otherRegion = page.waitForEvent('websocket', (socket) => socket.url().includes('second'));
  await button(page, 'Log in').click();
  await (await provider).getByRole('button', { name: 'Sign in' }).click();
  await menu(page).waitFor();
  const signIn = await otherRegion;
  if (!signIn.isClosed()) await signIn.waitForEvent('close');
  await openScanner(page);
  await showCode(page, `${pageAddress.replace('brightlane', 'second')}qr/RB03`);
  await page.getByText('Desk 13').last().waitFor();
  await button(page, 'Back').click();
  await heading(page, 'Reservation').waitFor();
  await page.getByText('Harbour Tower').first().waitFor();
  assert.deepEqual(asked, ['RB03']);
});
