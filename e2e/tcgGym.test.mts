import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { dayAfter } from '../building-server/building/days.mts';
import { idOf } from '../building-server/building/ids.mts';
import { type Building, openBuilding, openCondo, openFromMenu, waitUntil } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const [traveller, manager] = ['traveller', 'manager'].map((name) => `${name}@brightlane.test`);
const lyon = idOf('Quai Lumière');

const today = new Date().toLocaleDateString('sv', { timeZone: 'Europe/Paris' });
/** Late in the evening no class is left today. */
const tomorrow = dayAfter(today, 1);

const openGym = async (email = '') => {
  const page = await openCondo(building, email, lyon);
  await openFromMenu(page, 'tcg');
  return page;
};

/** Tomorrow's class of that hour, in the planning. */
const findClass = async (page: Page, hour: string) => {
  await page.getByRole('tab', { name: 'Schedule' }).click();
  const name = new Date(tomorrow).toLocaleDateString('en-GB', {
    day: 'numeric',
    month: 'long',
    year: 'numeric',
    timeZone: 'UTC',
  });
  if (new Date(tomorrow).getUTCDay() === 1) await page.getByRole('button', { name: 'Next week' }).click();
  await page.getByRole('radio', { name }).click();
  return page.getByTestId(`planning.class.${idOf(`tcg class ${tomorrow} ${hour} ${lyon}`)}`);
};

test('a class is booked once, shown among the booked ones, and cancelled', async () => {
  const page = await openGym(traveller);
  const member = await building.actAs(traveller ?? '');
  const ask = <Answer,>(method: string, ...details: unknown[]) =>
    member.call<Answer>(`gym.${method}`, 'tcgIntegration', lyon, ...details);
  const credits = async () => (await ask<{ credits: number }>('getUser')).credits;
  const before = await credits();

  const planned = await findClass(page, '13:15');
  await planned.click();
  await page.getByRole('button', { name: 'Book', exact: true }).last().click();
  await page.getByRole('button', { name: 'Confirm' }).dblclick();
  await planned.getByRole('img', { name: 'Booked' }).waitFor();
  assert.equal(await credits(), before - 1);

  await page.getByRole('tab', { name: 'Classes' }).click();
  await page.getByRole('heading', { name: 'Booked classes (2)' }).waitFor();
  await page
    .getByTestId('scroll-view-tcg-classes')
    .getByRole('button', { name: /^Cancel / })
    .first()
    .click();
  await page.getByRole('button', { name: 'Confirm' }).click();
  await page.getByRole('heading', { name: 'Booked classes (1)' }).waitFor();
  assert.equal(await credits(), before);
  assert.deepEqual(building.faults, []);
});

test('who comes too late for the last place is told so', async () => {
  const page = await openGym(traveller);
  const planned = await findClass(page, '12:15');
  await page.waitForTimeout(1000); // the list moves to the day
  // Pressed while the list still moves, the class covers it before the browser has told the end of that.
  await planned.evaluate(async (row: HTMLElement) => {
    row.closest('[data-testid="tcg-planning"]')?.scrollBy(0, 1);
    await new Promise((resolve) => setTimeout(resolve, 20));
    row.click();
  });
  await page.getByRole('button', { name: 'Book', exact: true }).last().click();

  const other = await building.actAs(manager ?? '');
  await other.call('gym.createBooking', 'tcgIntegration', lyon, idOf(`tcg class ${tomorrow} 12:15 ${lyon}`));

  await page.getByRole('button', { name: 'Confirm' }).click();
  await page.getByText('This class is full').waitFor();
  await planned.click(); // back in the planning, where it can be looked at again
  assert.deepEqual(building.faults, []);
});

test('the planning shows what was chosen elsewhere, from the selected day on', async () => {
  const page = await openGym(traveller);
  const planning = page.getByTestId('tcg-planning');
  const planned = await findClass(page, '13:15');
  const [name = ''] = (await planned.innerText()).split('\n');
  await page.getByRole('tab', { name: 'Classes' }).click();
  await page.getByRole('button', { name: /Discover your gym/ }).click();
  await page.getByRole('button', { name, exact: true }).click();
  await page.getByRole('heading', { name, exact: true }).waitFor();
  await page.getByRole('button', { name: 'See the schedule' }).last().click();
  await waitUntil(async () => {
    const shown = await planning.getByRole('button').allInnerTexts();
    return `${[...new Set(shown.map((text) => text.split('\n')[0]))]}` === name;
  }, 'nothing else is shown');
  await waitUntil(async () => {
    const { y = 0 } = (await planned.boundingBox()) ?? {};
    return y > 200 && y < 400;
  }, 'the day begins at the top');

  await page.getByRole('button', { name: 'Filter by' }).last().click();
  await page.getByRole('button', { name: 'Reset' }).click();
  await page.getByRole('button', { name: 'Apply' }).click();
  // Whoever scrolls chooses a day, and whoever searches doesn't.
  const chosenDay = () => page.getByRole('radio', { checked: true }).last().getAttribute('aria-label');
  const day = await chosenDay();
  await page.getByTestId('search-bar-id').last().fill(name.toUpperCase().slice(0, 6));
  await planned.waitFor();
  await page.waitForTimeout(1000);
  assert.equal(await chosenDay(), day);
  await page.getByTestId('search-bar-id').last().fill(''); // few are found at the end of a month
  await planning.hover();
  await waitUntil(async () => {
    await page.mouse.wheel(0, 100);
    return (await chosenDay()) !== day;
  }, 'another day is chosen');
  await page.getByTestId('search-bar-id').last().fill('no such class');
  await page.getByText('No classes found').waitFor();
  assert.deepEqual(building.faults, []);
});
