import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { idOf } from '../building-server/building/ids.mts';
import { type Building, logIn, menu, openBuilding, pageAddress, startIn } from './harness.mts';
import { reportIncident, yard } from './reportIncident.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

/** A device that doesn't hear the first answer to this method or operation, though the server does what it says. */
const openDeaf = async (email: string, name: string) => {
  const page = await building.openDevice();
  const sent: string[] = [];
  await page.routeWebSocket(/websocket/, (socket) => {
    const server = socket.connectToServer();
    socket.onMessage((text) => {
      server.send(text);
      if (!`${text}`.includes(`"${name}"`)) return;
      sent.push(name);
      if (sent.length > 1) return;
      server.onMessage(() => {});
      setTimeout(() => socket.close(), 300);
    });
  });
  page.on('request', (request) => request.postData()?.includes(`"operationName":"${name}"`) && sent.push(name));
  await page.addInitScript((operation) => {
    const { fetch } = window;
    let isLost = false;
    window.fetch = async (address, options) => {
      const answer = await fetch(address, options);
      if (isLost || !`${options?.body}`.includes(operation)) return answer;
      isLost = true;
      throw new TypeError('Failed to fetch');
    };
  }, `"operationName":"${name}"`);
  await page.goto(pageAddress);
  await logIn(page, `${email}@brightlane.test`);
  const question = page.getByRole('heading', { name: 'Join buildings' }); // it may cover the menu at once
  await menu(page).or(question).first().waitFor();
  return { page, sent };
};

const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).last().click();
const open = async (page: Page, service: string) => {
  await menu(page).click();
  await press(page, service);
  await page.getByRole('heading', { name: service, exact: true }).waitFor();
};
const write = async (page: Page, label: string, text: string) => {
  await press(page, new RegExp(`^${label}`));
  const field = page.getByTestId('description-screen-textbox');
  await field.fill(text);
  await page.getByTestId('done-button-id').last().click();
  await field.waitFor({ state: 'detached' });
};
const pick = async (page: Page, ...names: string[]) => {
  for (const name of names) await page.getByRole('radio', { name, exact: true }).click();
};

interface Case {
  email: string;
  method: string;
  /** Fills the form and sends it. */
  send(page: Page): Promise<unknown>;
  /** What the user sees after a success. */
  result(page: Page): Promise<unknown>;
}
const see = (name: string) => (page: Page) => page.getByRole('heading', { name, exact: true }).last().waitFor();

const cases: Record<string, Case> = {
  'an ad': {
    email: 'occupant',
    method: 'module-classifieds-create-ad',
    async send(page) {
      await open(page, 'Classified ads');
      await page.getByTestId('new-ad-button').click();
      await page.getByTestId('ad-title-textbox').fill('Espresso machine');
      await write(page, 'Description', 'Two cups at a time');
      await page.getByTestId('post-new-ad-button').click();
    },
    result: (page) => page.getByTestId('ad-price-label').waitFor(),
  },
  'a forum post': {
    email: 'occupant',
    method: 'createForumPost',
    async send(page) {
      await open(page, 'Forum');
      await page.getByTestId('new-forum-post-button').click();
      await press(page, 'Post');
      await write(page, 'Your post', 'Whose bicycle is this?');
      await page.getByTestId('post-button').click();
    },
    result: (page) => page.getByPlaceholder('Write a comment').waitFor(),
  },
  'a post of the feed': {
    email: 'occupant',
    method: 'createKesuPost',
    async send(page) {
      await page.getByTestId('feed.create').click();
      await page.frameLocator('iframe').getByRole('textbox').click();
      await page.keyboard.type('The pump is back');
      await page.getByTestId('done-button-id').click();
    },
    result: (page) =>
      page
        .getByTestId(/^post\.\w{10,}/)
        .first()
        .getByText('The pump is back')
        .waitFor(),
  },
  'a comment on a post': {
    email: 'occupant',
    method: 'addComment',
    async send(page) {
      await page.getByText('strawberry cake').click();
      await page.getByPlaceholder('Write a comment').fill('It was delicious');
      await press(page, 'Send');
    },
    result: (page) => page.getByRole('article').getByText('It was delicious').waitFor(),
  },
  'a comment on an ad': {
    email: 'occupant',
    method: 'replyClassified',
    async send(page) {
      await open(page, 'Classified ads');
      await page.getByTestId('ads-title-label').first().click();
      await page.getByTestId('comment-textbox').fill('Is it still there?');
      await page.getByTestId('new-comment-button').click();
    },
    result: (page) => page.getByText('Is it still there?').and(page.locator(':not(textarea)')).waitFor(),
  },
  'an event': {
    email: 'manager',
    method: 'module-actu-create-post',
    async send(page) {
      await open(page, 'Events');
      await press(page, 'Add an event');
      await page.getByLabel('Title').fill('Choir');
      await write(page, 'Description', 'Everybody can sing');
      await page.getByTestId('post-button-id').click();
    },
    result: see('Event details'),
  },
  news: {
    email: 'manager',
    method: 'module-actu-create-post',
    async send(page) {
      await open(page, 'News');
      await page.getByTestId('plus-button-id').click();
      await page.getByLabel('Title').fill('Snow on the roof');
      await write(page, 'Description', 'Please keep off the terrace');
      await page.getByTestId('post-button-id').click();
    },
    result: see('Snow on the roof'),
  },
  'a request': {
    email: 'occupant',
    method: 'CreateRequestTicket',
    async send(page) {
      await open(page, 'My Requests');
      await press(page, 'New request');
      await press(page, /^Category/);
      await pick(page, 'Lighting');
      await page.getByLabel('Title').fill('It flickers');
      await press(page, 'Submit');
    },
    result: (page) => page.getByRole('button', { name: 'It flickers' }).waitFor(),
  },
  'an incident': {
    email: 'student',
    method: 'incident-create',
    async send(page) {
      await open(page, 'Incidents');
      await press(page, 'Report an incident');
      await pick(page, 'Incident', 'Water', 'Urgent', 'My room');
      await page.getByLabel('Short description').fill('Wet carpet');
      await page.getByLabel("Problem's details").fill('Since this morning');
      await pick(page, 'No');
      await press(page, 'Send the request');
      await press(page, 'Accept');
    },
    result: see('Incident details'),
  },
  'a decision about an incident': {
    email: 'manager',
    method: 'validIncident',
    async send(page) {
      const id = await reportIncident(await building.actAs('traveller@brightlane.test'), 'Dripping pipe');
      const link = `${pageAddress}incidents/detail/${id}?condoId=${yard}`;
      await page.evaluate((detail) => dispatchEvent(new CustomEvent('link', { detail })), link);
      await press(page, 'Validate');
      await see('Validated incident')(page);
      await press(page, 'Validate');
    },
    result: (page) => page.getByRole('button', { name: 'Add a note' }).waitFor(),
  },
  'what is in the cart of the Circles': {
    email: 'everything',
    method: 'externalCart.validate',
    async send(page) {
      const { call } = await building.actAs('everything@brightlane.test');
      await call('externalCart.add', 'circlesIntegration', idOf('Showcase House'), 'CAKE', 1, null);
      await page.evaluate((detail) => dispatchEvent(new CustomEvent('link', { detail })), `${pageAddress}circles/cart`);
      await page.getByRole('checkbox').click();
      await press(page, 'Pay');
    },
    async result(page) {
      await page.getByRole('tab', { name: 'My orders', selected: true }).waitFor();
      await page.getByRole('button', { name: /£38\.00.*PENDING/s }).waitFor();
    },
  },
  'a free service': {
    email: 'occupant',
    method: 'saveItemToBasket',
    async send(page) {
      await open(page, 'Marketplace');
      await page.getByText('Breakfast at your desk').waitFor();
      await page.getByPlaceholder('Search').fill('umbrella');
      await page.getByText('Breakfast at your desk').waitFor({ state: 'detached' });
      await press(page, /^Borrow an umbrella/);
      await press(page, 'Validate');
    },
    result: see('Order details'),
  },
  'a basket that credits cover': {
    email: 'coordinator',
    method: 'validateFreePaidBakset',
    async send(page) {
      await open(page, 'Marketplace');
      await press(page, /^Honey from our roof/);
      await page.getByRole('checkbox', { name: /^Pay with available credits/ }).click();
      await press(page, 'Add to basket');
      await press(page, 'Confirm and pay');
      await press(page, "I've read and agree");
    },
    result: (page) => page.getByText('Thank you for your purchase').waitFor(),
  },
  'the choice of a further building': {
    email: 'colleague',
    method: 'SetBuildingsFromSignupDomains',
    async send(page) {
      await page.getByRole('checkbox', { name: 'Canal Yard' }).click();
      await press(page, /^Company/);
      await page.getByText('Pixelgarten').click();
      await press(page, 'Confirm');
    },
    async result(page) {
      await page.getByRole('heading', { name: 'Join buildings' }).waitFor({ state: 'detached' });
      await menu(page).click();
      await page.getByRole('button', { name: 'Canal Yard' }).waitFor();
    },
  },
};

for (const [name, { email, method, send, result }] of Object.entries(cases)) {
  test(`${name} whose answer gets lost is there once, and its author goes on as after a success`, async () => {
    if (email === 'manager') await startIn(building, 'manager@brightlane.test', idOf('Quai Lumière'));
    const { page, sent } = await openDeaf(email, method);
    await send(page);
    await result(page);
    assert.equal(await page.getByRole('alertdialog').count(), 0);
    assert.deepEqual(sent, [method]);
  });
}
