import type { MeteorUser } from '../meteor/types';

let user: MeteorUser = {};
const person = (_id: string, address: string): MeteorUser => ({ _id, emails: [{ address }] });
const olivia = person('1', 'olivia@brightlane.test');
const oliviaElsewhere = person('2', 'Olivia@brightlane.test');
const theo = person('3', 'theo@brightlane.test');

/** What stays on the phone when the program ends. */
const stored = new Map<string, string>();
const deviceStorage = {
  getItem: async (key: string) => stored.get(key) ?? null,
  setItem: async (key: string, value: string) => void stored.set(key, value),
};

/** The program starts, and nobody has signed in yet. */
const start = () => {
  jest.resetModules();
  user = {};
  const Meteor = {
    loaded: true,
    get user() {
      return user;
    },
  };
  jest.doMock('../meteor', () => ({ Meteor }));
  jest.doMock('~/platform/storage', () => ({ deviceStorage }));
  const owners: typeof import('.') = require('.');
  const services: typeof import('../session/services') = require('../session/services');
  return {
    ...owners,
    async signIn(next: MeteorUser) {
      user = next;
      services.startSessionServices();
      await new Promise(setImmediate);
    },
  };
};

test('a badge is its owner’s in every region, and nobody else’s until they activate one of their own', async () => {
  const first = start();
  await first.signIn(olivia);
  expect(await first.isKitOfAnother('stid')).toBe(false);
  await first.takeKit('stid');
  await first.takeKit('hid');
  await first.signIn(oliviaElsewhere);
  expect(await first.isKitOfAnother('stid')).toBe(false);

  const second = start();
  const stop = jest.fn();
  second.stopForOthers('stid', stop);
  await second.signIn(olivia);
  expect(stop).not.toHaveBeenCalled();
  await second.signIn(theo);
  expect(stop).toHaveBeenCalledTimes(1);

  const wokenUp = start();
  expect(await wokenUp.isKitOfAnother('stid')).toBe(true);
  await wokenUp.signIn(theo);
  await wokenUp.takeKit('stid');
  expect(await wokenUp.isKitOfAnother('stid')).toBe(false);
  expect(await wokenUp.isKitOfAnother('hid')).toBe(true);
});

test('where the device no longer tells whose the kits are, they are nobody else’s', async () => {
  stored.set('KIT-OWNERS', '[]');
  expect(await start().isKitOfAnother('stid')).toBe(false);
});
