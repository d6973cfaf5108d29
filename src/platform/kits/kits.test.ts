/*
 * Takes one finder through its three results in turn: nothing, the simulation, then the native
 * module. The steps depend on each other, as the permission and NativeModules are shared state.
 */
import { NativeModules } from 'react-native';
import { allowSimulations, kitOf } from '.';

const findKit = kitOf<{ open: (door: string) => void }, string>({
  android: 'DoorKit',
  ios: 'DoorKit',
  channel: 'DoorEvents',
  simulate: async () => (tell) => ({ open: (door) => tell(`${door} is open`) }),
});

test('a kit is the phone’s own, else its simulation where that is allowed, else missing', async () => {
  expect(await findKit()).toBeUndefined();
  allowSimulations();
  const kit = await findKit();
  const heard: string[] = [];
  const stop = kit?.listen((event) => heard.push(event));
  // This second lookup must reach the same simulation, or the listener added through the first
  // would hear nothing.
  (await findKit())?.calls.open('The gate');
  stop?.();
  kit?.calls.open('The garage');
  expect(heard).toEqual(['The gate is open']);

  const calls = { open: jest.fn(), addListener: jest.fn(), removeListeners: jest.fn() };
  NativeModules.DoorKit = calls;
  expect((await findKit())?.calls).toBe(calls);
});
