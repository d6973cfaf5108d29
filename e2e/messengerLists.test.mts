import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Locator, Page } from 'playwright-core';
import { idOf } from '../building-server/building/ids.mts';
import { requestDetailId, requestTypeId } from '../building-server/building/requests/requestTypes.mts';
import { giveRole } from './giveRole.mts';
import { type Building, holdFor, menu, openBuilding, openService, pressLast, waitUntil } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const condoId = idOf('Brightlane House');

const openMessages = (name: string) => openService(building, `${name}@brightlane.test`, 'Messages');
const row = (page: Page, text: RegExp) => page.getByRole('button', { name: text });
const message = (page: Page, text: string) => page.getByRole('article').getByText(text, { exact: true });
const press = (page: Page, name: string) => pressLast(page.getByRole('button', { name, exact: true }));
const goBack = (page: Page) => press(page, 'Back');
const send = async (page: Page, text: string) => {
  await page.getByPlaceholder('Write a message').fill(text);
  await press(page, 'Send');
  await message(page, text).waitFor();
};
const choosePerson = async (page: Page, name: string, list = 'Recipients') => {
  await page.getByRole('heading', { name: list, exact: true }).waitFor();
  await page.getByPlaceholder('Search').last().fill(name);
  const person = page.getByRole('checkbox', { name });
  // What the search finds may take the place of the row while it is pressed.
  await waitUntil(async () => {
    if (await person.isChecked()) return true;
    await person.click();
    return false;
  }, `${name} is chosen`);
  await press(page, 'Done');
};
const awaitAbove = (upper: Locator, lower: Locator) =>
  waitUntil(async () => {
    const [high, low] = await Promise.all([upper.boundingBox(), lower.boundingBox()]);
    return Boolean(high && low && high.y < low.y);
  }, 'the conversation with the last message is on top');
const awaitTint = (locator: Locator, isTinted: boolean) =>
  waitUntil(
    async () => {
      const colour = await locator.evaluate((element) => getComputedStyle(element).backgroundColor);
      return (colour !== 'rgba(0, 0, 0, 0)') === isTinted;
    },
    `the row is ${isTinted ? 'tinted' : 'plain'}`,
  );

test('a neighbour who is written to sees it on top; picked again, they have the same conversation', async () => {
  const [writer, reader] = await Promise.all([openMessages('occupant'), openMessages('amir.haddad')]);
  await press(writer, 'Create a new conversation');
  await choosePerson(writer, 'Amir Haddad');
  await send(writer, 'Which song is it?');

  const news = row(reader, /^Olivia Bennett.*Which song is it/);
  await news.waitFor();
  await awaitAbove(news, row(reader, /Dinner on the terrace/));
  await awaitTint(news, true);
  await news.click();
  await message(reader, 'Which song is it?').waitFor();
  await goBack(reader);
  await awaitTint(news, false);

  const { call } = await building.actAs('adaeze.okonkwo@brightlane.test');
  await call(
    'addComment',
    await call('checkResidentRoomExist', [idOf('occupant@brightlane.test')], condoId),
    'Hats!',
    [],
  );
  await goBack(writer);
  await awaitAbove(row(writer, /^Adaeze Okonkwo.*Hats!/), row(writer, /Amir Haddad/));
  await press(writer, 'Create a new conversation');
  await choosePerson(writer, 'Amir Haddad');
  await message(writer, 'Which song is it?').waitFor();
});

test('whoever hides from the messenger is no longer offered there', async () => {
  const page = await openMessages('occupant');
  await press(page, 'Create a new conversation');
  await page.getByRole('heading', { name: 'Recipients', exact: true }).waitFor();
  const search = async (name: string) => {
    await page.getByPlaceholder('Search').last().fill(name);
    await page.getByRole('checkbox', { name }).waitFor();
  };
  await search('Daniel Osei');
  const { call } = await building.actAs('daniel.osei@brightlane.test');
  await call('changeMyResidentPreferences', condoId, { messagerie: false });
  await search('Emma Hughes');
  await page.getByPlaceholder('Search').last().fill('Daniel Osei');
  await page.getByRole('checkbox', { name: 'Emma Hughes' }).waitFor({ state: 'detached' });
  await page.getByText('No results').first().waitFor();
  assert.equal(await page.getByRole('checkbox', { name: 'Daniel Osei' }).count(), 0);
});

test('whoever leaves the form for the managers still has them chosen, and their request opens as a conversation', async () => {
  const page = await openMessages('chidi.eze');
  await press(page, 'Create a new conversation');
  const managers = page.getByRole('checkbox', { name: /Managers/ });
  await managers.click();
  const openForm = async () => {
    await press(page, 'Next');
    await page.getByRole('radio', { name: 'Question' }).waitFor();
  };
  await openForm();
  await goBack(page);
  await page.getByRole('heading', { name: 'Recipients' }).waitFor();
  assert.ok(await managers.isChecked());
  await openForm();
  for (const choice of ['Question', 'Normal']) await page.getByRole('radio', { name: choice }).click();
  await page.getByRole('button', { name: 'Detail' }).last().click();
  await page.getByText('Parcels', { exact: true }).last().click();
  await page.getByLabel("Problem's details").fill('Who sends me so many lemons?');
  await press(page, 'Send the request');
  await press(page, 'Accept');
  await message(page, 'Who sends me so many lemons?').waitFor();
  await goBack(page);
  await row(page, /Managers.*Chidi: Parcels/).waitFor();
});

test('a group gets a name, which all of it see', async () => {
  const [naming, other] = await Promise.all([openMessages('occupant'), openMessages('giulia.bianchi')]);
  await row(naming, /Giulia Bianchi, Daniel Osei/).click();
  await press(naming, 'More options');
  await press(naming, 'Rename conversation');
  await naming.getByPlaceholder('Enter a name').fill('  Music committee ');
  await press(naming, 'Done');
  await naming.getByText('Music committee').last().waitFor();
  await row(other, /Music committee/).waitFor();
});

test('a search that finds nothing offers a new conversation, and the building greets everybody', async () => {
  const page = await openMessages('occupant');
  await page.getByPlaceholder('Search').fill('c++ (');
  await page.getByText('No results').waitFor();
  await press(page, 'Create a new conversation');
  await page.getByRole('heading', { name: 'Recipients' }).waitFor();
  await press(page, 'Close');
  await page.getByPlaceholder('Search').fill('WELCOME');
  await row(page, /Welcome to Brightlane House/).click();
  await page.getByText('Welcome! Here you can write').waitFor();
  assert.deepEqual(building.faults, []);
});

test('whoever may write to nobody any more finds the messages closed, until they may again', async () => {
  const page = await openMessages('amir.haddad');
  const add = page.getByRole('button', { name: 'Create a new conversation' });
  await add.waitFor();
  await giveRole(building, 'amir.haddad@brightlane.test', 'assistant');
  await page.getByRole('heading', { name: 'Restricted access' }).waitFor();
  assert.equal(await add.count(), 0);
  await giveRole(building, 'amir.haddad@brightlane.test', 'occupant');
  await add.waitFor();
  assert.deepEqual(building.faults, []);
});

test('managers find a request, answer, archive it with another, and have it back with the next message', async () => {
  const page = await openMessages('manager');
  const managementTab = page.getByRole('tab', { name: /^Management/ });
  const countUnread = async () => Number((await managementTab.innerText()).match(/\d+/)?.[0] ?? 0);
  await waitUntil(async () => (await countUnread()) > 0, 'some requests are unread');
  const before = await countUnread();

  const { call } = await building.actAs('occupant@brightlane.test');
  const request = await call('addMessageGestionnaire', {
    condoId,
    message: 'My parcel hums',
    files: [],
    type: requestTypeId(condoId, 'question'),
    details: requestDetailId('parcels'),
  });
  const news = row(page, /Olivia Bennett.*Question: Parcels/);
  await news.waitFor();
  await waitUntil(async () => (await countUnread()) === before + 1, 'the badge counts the request');
  await news.click();
  await message(page, 'My parcel hums').waitFor();
  await send(page, 'It is a metronome, we looked.');
  await goBack(page);
  await waitUntil(async () => (await countUnread()) === before, 'a request that was opened counts no more');

  await holdFor(page.getByRole('checkbox', { name: /Amir Haddad/ }), news);
  await press(page, 'Archive');
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
  await news.waitFor({ state: 'hidden' });
  await page.getByRole('tab', { name: 'Archived' }).click();
  await row(page, /Amir Haddad.*Shared rooms/).waitFor();
  await news.waitFor();
  assert.equal(await news.count(), 1);

  await call('addComment', request, 'It has stopped.', []);
  await news.waitFor({ state: 'hidden' });
  await managementTab.click();
  await news.waitFor();
  assert.deepEqual(building.faults, []);
});

test('a manager of all buildings chooses one, and writes for the management and privately', async () => {
  const page = await openMessages('portfolio');
  await menu(page).click();
  await page.getByRole('button', { name: 'Canal Yard', exact: true }).click();
  await page.getByText('All Buildings').last().click();
  await page.getByRole('tab', { name: 'Messages' }).click();
  await page.getByRole('tab', { name: 'Private' }).click();
  await page.getByText('Select a building first to see its private messages.').waitFor();

  const begin = async (kind: string) => {
    await press(page, 'Create a new');
    await press(page, kind);
    await page.getByRole('heading', { name: 'New message' }).waitFor();
  };
  const choose = async (field: string, option: string) => {
    await row(page, new RegExp(`^${field}`)).click();
    await page.getByText(option, { exact: true }).last().click();
  };
  const addPerson = async (name: string) => {
    await press(page, 'Add participants');
    await choosePerson(page, name, 'Select');
  };
  const sendButton = page.getByRole('button', { name: 'Send', exact: true }).last();

  await begin('Management message');
  assert.ok(await page.getByRole('button', { name: 'Add participants' }).isDisabled());
  await page.getByPlaceholder('Write a message').fill('The gate is being oiled.');
  await choose('Building', '2 - Canal Yard');
  await addPerson('Chidi Eze');
  await choose('Type', 'Question');
  assert.ok(await sendButton.isDisabled());
  await choose('Detail', 'Works');
  await sendButton.click();
  await message(page, 'The gate is being oiled.').waitFor();
  await page.getByText('Question: Works').last().waitFor();
  await goBack(page);
  await page.getByRole('tab', { name: 'Management' }).click();
  await row(page, /Question: Works.*Chidi Eze/s).waitFor();

  await begin('Private message');
  await addPerson('Priya Raman');
  await page.getByPlaceholder('Write a message').fill('Thank you for the oil.');
  await sendButton.click();
  await message(page, 'Thank you for the oil.').waitFor();
  await goBack(page);
  await page.getByRole('tab', { name: 'Private' }).click();
  await row(page, /Priya Raman.*Thank you for the oil/).waitFor();
  assert.deepEqual(building.faults, []);
});
