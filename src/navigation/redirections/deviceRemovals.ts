import { readJson } from '~/core/storage';
import { fetchInTime } from '~/platform/http/fetchInTime';
import { deviceStorage } from '~/platform/storage';

export const removalsKey = 'push.removals';
const read = async () => (await readJson<string[]>(removalsKey)) ?? [];
const write = (addresses: string[]) => deviceStorage.setItem(removalsKey, JSON.stringify(addresses));

// A removal that is on its way must have arrived before the next user is registered under the same device id.
let latest: Promise<unknown> = Promise.resolve();
const inTurn = (step: () => Promise<unknown>) => {
  latest = latest.then(step).catch((error) => console.warn('This device was not removed', error));
  return latest;
};

/** Whether a server has decided; without a network nobody has. */
const isReceived = async (address: string) => {
  try {
    const { status } = await fetchInTime(address, { method: 'DELETE' });
    if (status < 200 || status > 299) console.warn(`Notifications may still come to this device: ${status}`);
    return true;
  } catch {
    return false;
  }
};

const sendAll = async () => {
  const missed: string[] = [];
  for (const address of await read()) if (!(await isReceived(address))) missed.push(address);
  await write(missed);
};

/** The requests that end a former user's notifications on this device, kept until a server has received them. */
export const deviceRemovals = {
  request: (addresses: string[]) =>
    inTurn(async () => {
      await write([...new Set([...(await read()), ...addresses])]);
      await sendAll();
    }),
  sendAgain: () => inTurn(sendAll),
  /** The next user is about to be registered on that server, which would take the removal for theirs. */
  cancel: (server: string) =>
    inTurn(async () => write((await read()).filter((address) => !address.startsWith(`${server}/`)))),
};
