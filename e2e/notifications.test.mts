import { after, before, test } from 'node:test';
import { idOf } from '../building-server/building/ids.mts';
import { type Building, logIn, menu, openBuilding, pageAddress, untilRegistered } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const occupant = 'occupant@brightlane.test';

const write = async (message: string) => {
  const { call } = await building.actAs('traveller@brightlane.test');
  const condoId = idOf('Brightlane House');
  await call('addMessage', { target: 'occupant', condoId, message, files: [], destinataires: [idOf(occupant)] });
};

test('a notification comes to the browser, open or closed, and a press opens what it names', async () => {
  const page = await building.openPage();
  const registered = untilRegistered(page);
  await logIn(page, occupant);
  await registered;
  await write('Coffee at ten?');
  await page.getByRole('button', { name: 'Brightlane House Théo Marchetti: Coffee at ten?' }).click();
  await page.getByRole('heading', { name: 'Occupant' }).waitFor();

  await page.goto('about:blank');
  await write('Or at eleven?');
  await page.goto(pageAddress);
  await page.getByText('Or at eleven?').waitFor();
});

test('a notification that stands at a logout goes with the login', async () => {
  const page = await building.openPage();
  const registered = untilRegistered(page);
  await logIn(page, occupant);
  await registered;
  await menu(page).click();
  await page.getByRole('button', { name: 'Olivia Bennett' }).click();
  const logOut = page.getByRole('button', { name: 'Log out' });
  await logOut.waitFor();
  // Nobody sees the page, so the notification would stand for ever.
  await page.evaluate(() => Object.defineProperty(document, 'hidden', { value: true }));
  await write('Lunch at one?');
  const notification = page.getByRole('button', { name: /Lunch at one/ });
  await notification.waitFor();
  await logOut.click();
  await notification.waitFor({ state: 'detached' });
  await page.getByRole('button', { name: 'Log in' }).waitFor();
});
