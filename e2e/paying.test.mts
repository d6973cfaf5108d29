import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { workdayFrom } from '../building-server/building/days.mts';
import { idOf } from '../building-server/building/ids.mts';
import { type Building, logIn, menu, openBuilding, openService, openSignedIn, pageAddress } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const house = idOf('Brightlane House');
const [occupant, coordinator] = ['occupant', 'coordinator'].map((name) => `${name}@brightlane.test`) as [
  string,
  string,
];

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });

const signIn = async (email: string) => {
  const page = await openSignedIn(building, email);
  await menu(page).waitFor();
  return page;
};

const acceptTerms = (page: Page) => button(page, "I've read and agree").click();

const payWith = async (page: Page, card: 'Visa' | 'Mastercard') => {
  const frame = page.frameLocator('iframe');
  await frame.getByRole('radio', { name: card }).check();
  await frame.getByRole('button', { name: /^Pay/ }).click();
};

/** Books a room for an hour and a price, and comes to its checkout. */
const bookRoom = async (page: Page, title: string, hour: number) => {
  const day = workdayFrom(19);
  const resourceId = idOf(`resource Lighthouse ${house}`);
  const times = { startDate: `${day}T${hour}:00`, endDate: `${day}T${hour + 1}:00` };
  await page.evaluate(
    ([data, { startDate, endDate }]) => {
      const dates = { startDate: new Date(startDate), endDate: new Date(endDate) };
      window.dispatchEvent(new CustomEvent('push', { detail: { isOpened: true, data: { ...data, ...dates } } }));
    },
    [{ type: 'reservations', path: 'form', resourceId, condoId: house }, times] as const,
  );
  await button(page, /^Title/).click();
  await page.getByLabel('Title', { exact: true }).fill(title);
  await page.keyboard.press('Tab');
  await button(page, 'Confirm').click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Ok' }).click();
  await page.getByRole('heading', { name: 'Read & agree' }).waitFor();
};

interface Booked {
  title: string;
  paid: boolean;
}
const findBooking = async (email: string, title: string) => {
  const { call } = await building.actAs(email);
  const bookings = (await call('get-book-list-upcoming', house, null)) as Booked[];
  return bookings.filter((booking) => booking.title === title);
};

test('a booking is paid after a refused card, and its receipt leads to the confirmation', async () => {
  const page = await signIn(occupant);
  await bookRoom(page, 'Paid at last', 14);
  await acceptTerms(page);
  await payWith(page, 'Mastercard');
  await page.getByRole('alert').first().waitFor();
  assert.equal(await page.getByText('Thank you for your purchase').count(), 0);
  await payWith(page, 'Visa');
  await page.getByText('Thank you for your purchase').waitFor();
  await page.getByText('Lighthouse (1 hours)').waitFor();
  await page.getByText('Balance to pay').waitFor({ state: 'detached' });
  await button(page, 'Close').click();
  await page.getByText('View the booking').waitFor();
  const bookings = await findBooking(occupant, 'Paid at last');
  assert.deepEqual(
    bookings.map(({ paid }) => paid),
    [true],
  );
  assert.deepEqual(building.faults, []);
});

test('whoever leaves the payment of a booking is asked, and comes to the confirmation', async () => {
  const page = await signIn(occupant);
  await bookRoom(page, 'Left unpaid', 11);
  await acceptTerms(page);
  await payWith(page, 'Mastercard');
  await page.getByRole('alert').first().waitFor();
  await button(page, 'Back').click();
  const question = page.getByRole('alertdialog', { name: 'Payment missing' });
  await question.getByRole('button', { name: 'Continue' }).click();
  await page.frameLocator('iframe').getByRole('button', { name: /^Pay/ }).waitFor();
  await button(page, 'Back').click();
  await question.getByRole('button', { name: 'Cancel' }).click();
  await page.getByRole('status').getByText('Pending payment').waitFor();
  await page.getByText('View the booking').waitFor();
  const [booking] = await findBooking(occupant, 'Left unpaid');
  assert.equal(booking?.paid, false);
});

// Baskets

const order = {
  ...{ pick_up: false, drop_off: false, delivered_by_staff: false, picked_up_by_staff: false, special_request: '' },
  ...{ quantity: '1', day_selected: null, time_slot: '', promoCode: null, filesId: [] as string[] },
  ...{ useCredits: false, useCompanyTab: false, usePersoCredits: false },
  ...{
    use_recurring_service: false,
    recurring_frequency: '',
    recurring_frequency_nb: 1,
    recurring_days: [] as string[],
  },
  ...{ recurring_end_date: '', recurring_month: '' },
};

const serviceId = (title: string) => idOf(`service ${title} ${house}`);

/** Puts a line into somebody's basket, as the order form does; gives its id. */
const putIntoBasket = async (email: string, title: string, choice: Partial<Record<keyof typeof order, unknown>>) => {
  const { call } = await building.actAs(email);
  return `${await call('saveItemToBasket', serviceId(title), house, { ...order, ...choice }, null, false)}`;
};

const openBasket = async (email: string) => {
  const page = await openService(building, email, 'Marketplace');
  await button(page, 'Basket').click();
  await page.getByRole('heading', { name: 'Basket', exact: true }).waitFor();
  return page;
};

/** The day of the week of a service, as baskets write it. */
const nextDay = (weekday: number) => {
  const day = new Date(Date.now() + 14 * 86_400_000);
  day.setUTCDate(day.getUTCDate() + ((weekday - day.getUTCDay() + 7) % 7));
  return day.toISOString().slice(0, 10).split('-').reverse().join('/');
};

test('what is paid on site is booked first, then the rest is paid', async () => {
  await putIntoBasket(occupant, 'Honey from our roof', { pick_up: true, quantity: '2', promoCode: 'WELCOME10' });
  const visit = { day_selected: nextDay(3), time_slot: '10:00' };
  await putIntoBasket(occupant, 'Bicycle service', { drop_off: true, ...visit });
  const page = await openBasket(occupant);
  await page.getByText('Payment location: Bicycle room').waitFor();
  assert.equal(await page.getByText('Code WELCOME10').count(), 0);
  await button(page, 'Confirm and book').click();
  assert.equal(await page.getByText('Balance to pay').count(), 0);
  await acceptTerms(page);
  await page.getByText('Thank you for your booking').waitFor();
  await button(page, 'Close').last().click();

  await page.getByText('Code WELCOME10').waitFor();
  await page.getByText('£10.80').waitFor();
  await button(page, 'Confirm and pay').click();
  await acceptTerms(page);
  await payWith(page, 'Mastercard');
  await page.getByRole('alert').first().waitFor();
  assert.equal(await page.getByText('Thank you for your purchase').count(), 0);
  await payWith(page, 'Visa');
  await page.getByText('Thank you for your purchase').waitFor();
  await button(page, 'Close').last().click();
  await page.getByRole('heading', { name: 'Basket', exact: true }).waitFor({ state: 'detached' });
});

test('a basket of what is paid on site closes with its receipt, and the orders come into view', async () => {
  const visit = { day_selected: nextDay(3), time_slot: '11:00' };
  await putIntoBasket(coordinator, 'Bicycle service', { drop_off: true, ...visit });
  const page = await openBasket(coordinator);
  await button(page, 'Confirm and book').click();
  await acceptTerms(page);
  await page.getByText('Thank you for your booking').waitFor();
  await button(page, 'Close').last().click();
  await page.getByRole('tab', { name: 'My orders', selected: true }).waitFor();
  await page.getByRole('heading', { name: 'Basket', exact: true }).waitFor({ state: 'detached' });
});

test('an order that credits cover needs no payment page', async () => {
  await putIntoBasket(coordinator, 'Honey from our roof', { pick_up: true, useCredits: true });
  const page = await openBasket(coordinator);
  await page.getByText('- £6.00').waitFor();
  await button(page, 'Confirm and pay').click();
  await acceptTerms(page);
  await page.getByText('Thank you for your purchase').waitFor();
  assert.equal(await page.locator('iframe').count(), 0);
});

test('who leaves the checkout while it confirms is told of the order, and keeps the screen beneath', async () => {
  await putIntoBasket(coordinator, 'Honey from our roof', { pick_up: true, useCredits: true });
  const page = await building.openDevice();
  const [asked, told] = [Promise.withResolvers<void>(), Promise.withResolvers<void>()];
  await page.routeWebSocket(/websocket/, (socket) => {
    const server = socket.connectToServer();
    let heldId: string;
    socket.onMessage((text) => {
      server.send(text);
      const { method, id } = JSON.parse(`${text}`);
      if (method !== 'validateFreePaidBakset') return;
      heldId = id;
      asked.resolve();
    });
    server.onMessage(async (text) => {
      const { msg, id } = JSON.parse(`${text}`);
      if (msg === 'result' && id === heldId) await told.promise;
      socket.send(text);
    });
  });
  await page.goto(pageAddress);
  await logIn(page, coordinator);
  await menu(page).click();
  await button(page, 'Marketplace').click();
  await button(page, 'Basket').click();
  await button(page, 'Confirm and pay').click();
  await acceptTerms(page);
  await asked.promise;
  await button(page, 'Close').last().click();
  await page.getByRole('heading', { name: 'Read & agree' }).waitFor({ state: 'detached' });
  told.resolve();
  await page.getByText('Thank you for your purchase').waitFor();
  await button(page, 'Close').last().click();
  await page.getByText('Thank you for your purchase').waitFor({ state: 'detached' });
  await page.getByText('Your basket is empty').waitFor();
});

test('the last one goes to whoever pays first, and the other reads so and takes it out of the basket', async () => {
  const monitor = { delivered_by_staff: true };
  await putIntoBasket(occupant, 'Second-hand monitor', monitor);
  const page = await openBasket(occupant);
  await page.getByText('£45.00').first().waitFor();

  const lineId = await putIntoBasket(coordinator, 'Second-hand monitor', monitor);
  const { call } = await building.actAs(coordinator);
  const { marketBaskedId: basketId } = (await call('getRecurringReservation', lineId)) as { marketBaskedId: string };
  const token = await call('generate-user-token', house, 'payment', { basketId, amount: 45 });
  const status = await page.evaluate(async (query) => {
    const body = new URLSearchParams({ card: 'accepted' });
    return (await fetch(`/payment-process/mobile-view?${query}`, { method: 'POST', body })).status;
  }, `condo=${house}&usertoken=${token}`);
  assert.equal(status, 200);

  await button(page, 'Confirm and pay').click();
  await acceptTerms(page);
  await page.getByText('There are not enough items in stock').waitFor();
  await button(page, 'Close').last().click();
  await button(page, 'Delete Second-hand monitor').dblclick();
  await page.getByText('Your basket is empty').waitFor();
});
