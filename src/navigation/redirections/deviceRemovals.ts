import { readJson } from '~/core/storage';
import { fetchInTime } from '~/platform/http/fetchInTime';
import { deviceStorage } from '~/platform/storage';
import { getFailureKind } from '~/server/failures';

export const removalsKey = 'push.removals';
/** In milliseconds: for how long a server is asked again that is at fault. */
const patience = 3_600_000;
const longestPause = 60_000;

/** When each address was first asked for. An earlier version kept the addresses alone. */
type Removals = Record<string, number>;
/** What the device could not keep holds until the end of this run. */
let unkept: Removals | undefined;
const read = async () => {
  const stored = unkept ?? (await readJson<Removals | string[]>(removalsKey)) ?? {};
  return Array.isArray(stored) ? listSince(Date.now(), stored) : stored;
};
const listSince = (time: number, addresses: string[]): Removals =>
  Object.fromEntries(addresses.map((address) => [address, time]));
const write = async (removals: Removals) => {
  try {
    await deviceStorage.setItem(removalsKey, JSON.stringify(removals));
    unkept = undefined;
  } catch (error) {
    console.warn('What the servers have to hear was not kept', error);
    unkept = removals;
  }
};

// A removal that is on its way must have arrived before the next user is registered under the same device id.
let latest: Promise<unknown> = Promise.resolve();
const inTurn = (step: () => Promise<unknown>) => {
  latest = latest.then(step).catch((error) => console.warn('This device was not removed', error));
  return latest;
};

/** Whether the server has decided. Without a network nobody has; one that is at fault may only be restarting. */
const isReceived = async (address: string, since: number) => {
  try {
    const { status } = await fetchInTime(address, { method: 'DELETE' });
    if (status >= 200 && status <= 299) return true;
    console.warn(`Notifications may still come to this device: ${status}`);
    return getFailureKind({ status }) === 'refused' || Date.now() > since + patience;
  } catch {
    return false;
  }
};

let failures = 0;
let timer: ReturnType<typeof setTimeout> | undefined;

const sendAll = async () => {
  clearTimeout(timer);
  const missed: Removals = {};
  for (const [address, since] of Object.entries(await read())) {
    if (!(await isReceived(address, since))) missed[address] = since;
  }
  await write(missed);
  failures = Object.keys(missed).length > 0 ? failures + 1 : 0;
  if (failures > 0) timer = setTimeout(deviceRemovals.sendAgain, Math.min(1000 * 2 ** failures, longestPause));
};

/** The requests that end a former user's notifications on this device, kept until a server has received them. */
export const deviceRemovals = {
  request: (addresses: string[]) =>
    inTurn(async () => {
      await write({ ...listSince(Date.now(), addresses), ...(await read()) });
      await sendAll();
    }),
  sendAgain: () => inTurn(sendAll),
  /** The next user is about to be registered on that server, which would take the removal for theirs. */
  cancel: (server: string) =>
    inTurn(async () => {
      const others = Object.entries(await read()).filter(([address]) => !address.startsWith(`${server}/`));
      await write(Object.fromEntries(others));
    }),
};
