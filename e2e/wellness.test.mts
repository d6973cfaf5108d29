import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { dayAfter, today } from '../building-server/building/days.mts';
import { idOf } from '../building-server/building/ids.mts';
import { type Building, logIn, openBuilding, openFromMenu, openSignedIn } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const email = 'everything@brightlane.test';
const condoId = idOf('Showcase House');
const wellness = 2;

interface GymClass {
  classEventId: string;
  name: string;
  startHour: string;
  attendingLimit: number;
  booked: number;
  isBooked: boolean;
}

/** The next classes of an activity, from tomorrow on, that the user can book. */
const findBookable = async (activityId: string) => {
  const { call } = await building.actAs(email);
  const tomorrow = dayAfter(today(), 1);
  const method = 'GYM-get-club-classes-by-activity';
  const days = await call<{ data: GymClass[] }[]>(method, wellness, condoId, activityId, tomorrow, '', true);
  const found = days
    .flatMap(({ data }) => data)
    .filter(({ isBooked, booked, attendingLimit }) => !isBooked && booked < attendingLimit);
  return { call, found };
};

/** How its card begins. */
const nameOf = ({ name, startHour }: GymClass) => {
  const [year, month, day] = startHour.slice(0, 10).split('-');
  return new RegExp(`^${name}.*${day}/${month}/${year}.*${startHour.slice(11, 16)}`);
};

test('a class is searched for, booked and cancelled, and Back leads to My Day', async () => {
  const { call, found } = await findBookable('pilates');
  const [first, second] = found;
  assert.ok(first && second);
  const page = await building.openPage();
  const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true });
  await logIn(page, email);
  await page.getByRole('tab', { name: 'My day' }).click();
  await button('Gym').nth(1).click();

  const stretching = button(/^Après-ski stretch/).first();
  const pilates = button(/^Pilates/).first();
  // Each day leaves out one activity.
  const others = button(/^(Gentle yoga|Indoor cycling|Boxing for beginners)/).first();
  await others.waitFor();
  const search = page.getByTestId('search-bar-id').first();
  await search.fill('APRES-SKI');
  await others.waitFor({ state: 'detached' });
  await stretching.waitFor();
  await search.fill('');
  await button('Select an activity').click();
  await page.getByRole('radio', { name: /^Pilates/ }).click();
  await stretching.waitFor({ state: 'detached' });
  await pilates.waitFor();

  await button(nameOf(first)).click();
  await call('GYM-post-booking', wellness, condoId, first.classEventId);
  await button('Book').click();
  await page.getByText('You have already booked this class.').waitFor();
  await button('Back').last().click();
  await button(nameOf(first)).filter({ hasText: 'BOOKED' }).waitFor();

  await button(nameOf(second)).click();
  await button('Book').dblclick();
  await page.getByRole('alertdialog', { name: 'Booking confirmed' }).getByRole('button').click();
  await page.getByTestId('gym-bookings-tab').click();
  await button(nameOf(second)).click();
  await button('Cancel reservation').click();
  await button('Cancel the booking').click();
  await button('Cancel reservation').waitFor({ state: 'detached' });
  await button(nameOf(first)).waitFor();
  assert.equal(await button(nameOf(second)).count(), 0, 'cancelled');

  await button('Back').last().click();
  await button('Gym').nth(1).waitFor();
  assert.deepEqual(building.faults, []);
});

test('a day that is chosen comes into view, however far down the schedule was', async () => {
  const page = await openSignedIn(building, email);
  await openFromMenu(page, 'welness');
  const days = page.getByRole('heading', { name: /, \d+ \w+ \d{4}$/ });
  const today = page.getByText((await days.first().textContent()) ?? '');
  await today.hover();
  await page.mouse.wheel(0, 5000);
  await today.waitFor({ state: 'detached' });
  await page.getByRole('button', { name: 'Select a date' }).click();
  await page.getByRole('radio', { checked: true }).click();
  await today.waitFor();
  assert.deepEqual(building.faults, []);
});

test('a past class is rated, and shows its stars', async () => {
  const page = await openSignedIn(building, email);
  await openFromMenu(page, 'welness');
  await page.getByTestId('gym-bookings-tab').click();
  await page.getByRole('button', { name: 'History', exact: true }).click();

  const waiting = page.getByRole('button', { name: /PENDING RATING/ });
  await waiting.first().waitFor();
  const count = await waiting.count();
  await waiting.first().click();
  await page.getByRole('radio', { name: 'Your rating (2/5)' }).click();
  await page.getByRole('button', { name: 'Submit' }).click();
  await page.getByLabel('Your rating (2/5)').and(page.getByRole('img')).waitFor();
  assert.equal(await waiting.count(), count - 1);
  assert.deepEqual(building.faults, []);
});
