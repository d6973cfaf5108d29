import { readList } from '~/core/storage';
import { getEnvironment } from '~/core/updates/stored';
import { deviceStorage } from '~/platform/storage';
import { Meteor } from '~/server/meteor';
import { Session } from '~/server/session/Session';
import { keptSessions, saveMeteorAccountSession } from './keptSessions';

/** An account stored on the device, to be used again without its password. */
export interface PortalSession {
  key: string;
  userId: string;
  username: string;
  email: string;
  role: string;
}

export const maximumPortalSessions = 5;

/** The account that was chosen last, until the next choice. */
let switchSessionKey: string | undefined;
export const getSwitchSessionKey = () => switchSessionKey;

const prefix = 'portal.sessions.';
/** Accounts of different update environments stay apart. */
const storageKey = (environment: string) => prefix + environment;

const isSession = (value: unknown): value is PortalSession => Boolean((value as PortalSession | null)?.key);

export const getPortalSessions = async (environment?: string) =>
  (await readList(storageKey(environment ?? (await getEnvironment())), isSession)) ?? [];

/** Under which names the sessions of all stored accounts are kept. */
export const getPortalSessionKeys = async () => {
  const lists = (await deviceStorage.getAllKeys()).filter((key) => key.startsWith(prefix));
  const sessions = await Promise.all(lists.map((key) => getPortalSessions(key.slice(prefix.length))));
  return sessions.flat().map(({ key }) => key);
};

const writePortalSessions = async (sessions: PortalSession[]) =>
  deviceStorage.setItem(storageKey(await getEnvironment()), JSON.stringify(sessions));

/** Forgets the account with its login. */
export const removePortalSession = async (key: string) => {
  await keptSessions.remove(key);
  const remaining = (await getPortalSessions()).filter((session) => session.key !== key);
  await writePortalSessions(remaining);
  return remaining;
};

/** Once its user has signed in, an account isn't stored for later any more. */
export const forgetPortalSessionOfUser = async () => removePortalSession(`${await getEnvironment()}.${Meteor.userId}`);

export const saveCurrentPortalSession = async () => {
  const { userId, user } = Meteor;
  if (!userId) throw new Error('USER_NOT_LOGGED');
  const key = `${await getEnvironment()}.${userId}`;
  const stored = await getPortalSessions();
  if (stored.some((session) => session.key === key)) throw new Error('ALREADY_EXISTS');
  if (stored.length >= maximumPortalSessions) throw new Error('MAXIMUM_SESSIONS_STORED');
  await saveMeteorAccountSession(key);
  const session = {
    key,
    userId,
    username: `${user.profile?.firstname ?? ''} ${user.profile?.lastname ?? ''}`,
    email: user.emails?.[0]?.address ?? '',
    role: user.role ?? '',
  };
  await writePortalSessions([...stored, session]);
};

/** Stores the account in use, so that another one can sign in. */
export const newPortalSession = async () => {
  await saveCurrentPortalSession();
  await Session.logout({ sessionSwitch: true, newSession: true });
  Meteor.reconnect();
};

export const switchPortalSession = async (key: string, saveCurrent = false) => {
  if (saveCurrent) await saveCurrentPortalSession();
  const stored = await getPortalSessions();
  if (!stored.some((session) => session.key === key)) throw new Error('SESSION_NOT_FOUND');
  switchSessionKey = key;
  await Session.logout({ sessionSwitch: true });
  Meteor.reconnect();
};
