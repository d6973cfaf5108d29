import { readJson } from '~/core/storage';
import { deviceStorage } from '~/platform/storage';
import { Meteor } from '../meteor';
import { registerSessionService } from '../session/services';

type KitName = 'stid' | 'lenel' | 'packId' | 'hid' | 'saltoKs';

interface Person {
  id: string;
  email?: string;
}
interface Known {
  /** Who signed in last: a phone that wakes up unseen has nobody signed in yet. */
  user?: Person;
  owners: Partial<Record<KitName, Person>>;
}

const key = 'KIT-OWNERS';

let known: Promise<Known> | undefined;
const read = () => {
  known ??= readJson<Known>(key).then((stored) => (stored?.owners ? stored : { owners: {} }));
  return known;
};

/** In another region a person has another id, but the same address. */
const isSame = (one: Person, other: Person) => one.id === other.id || (Boolean(one.email) && one.email === other.email);

const readUser = (): Person | undefined => {
  if (!Meteor.loaded) return undefined;
  const { _id: id, emails } = Meteor.user;
  return id ? { id, email: emails?.[0]?.address.toLowerCase() } : undefined;
};

const write = async (change: (before: Known) => Known) => {
  known = read().then(change);
  await deviceStorage.setItem(key, JSON.stringify(await known));
};

/**
 * The makers' kits keep their cards and keys after a logout. Nobody opens doors with those of the phone's former user:
 * for everybody else, a kit counts as not set up.
 */
export const isKitOfAnother = async (kit: KitName) => {
  const { user, owners } = await read();
  const current = readUser() ?? user;
  const owner = owners[kit];
  return Boolean(owner && current && !isSame(owner, current));
};

/** The user's own badge has taken the place of what the kit held. */
export const takeKit = (kit: KitName) =>
  write((before) => {
    const user = readUser();
    return user ? { ...before, owners: { ...before.owners, [kit]: user } } : before;
  });

/** While the program loads: `stop` ends a kit that still runs for its owner when somebody else signs in. */
export const stopForOthers = (kit: KitName, stop: () => unknown) =>
  registerSessionService({
    async init() {
      if (await isKitOfAnother(kit)) await stop();
    },
  });

registerSessionService({ init: () => write((before) => ({ ...before, user: readUser() ?? before.user })) });
