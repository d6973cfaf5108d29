/*
 * Plays a phone that gets its credentials by waiting. Set-up stores an id and a time, and later
 * questions compare that time with the clock, so no timer runs and the wait goes on across a
 * reload.
 */
import type { HidCalls } from './hid';
import { openMemory } from './simulatedMemory';
import { listenToTester } from './testers';

/** In milliseconds after the set-up. */
const idTime = 2000;
const keyTime = 5000;

interface Held {
  deviceId: string;
  setUpAt: number;
}
const memory = openMemory<Held | null>('hid', null);

/** What the phone has, once so much time has passed since its set-up. */
const readAfter = async (time: number) => {
  const held = await memory.read();
  return held && Date.now() - held.setUpAt >= time ? held : undefined;
};

const readKeys = async () => {
  const held = await readAfter(keyTime);
  return held ? [{ name: 'Mobile access card', label: `No. ${held.deviceId}`, cardNumber: held.deviceId }] : [];
};

export const simulateHid = (): HidCalls => {
  listenToTester(async ({ kind }) => {
    if (kind === 'empty') await memory.write(null);
  });
  return {
    initilization: async () => undefined,
    startSdk: async () => undefined,
    // Setting up again replaces the id, the last eight digits of the clock, and starts both waits
    // anew.
    setupEndpoint: () => memory.write({ deviceId: String(Date.now()).slice(-8), setUpAt: Date.now() }),
    isEndpointSetup: async () => Boolean(await readAfter(idTime)),
    // Gives 0 as long as there is no id to tell.
    cacheSeosId: async () => (await readAfter(idTime))?.deviceId ?? 0,
    getKeysFromSeos: readKeys,
    refreshKeyView: readKeys,
  };
};
