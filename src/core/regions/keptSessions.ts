import { readJson } from '~/core/storage';
import { deviceStorage } from '~/platform/storage';
import { Meteor } from '~/server/meteor';
import type { MeteorSession } from '~/server/meteor/types';

const prefix = 'meteor.session.';

/** The name of the session of the login in use; the others are named by their region or by their portal account. */
export const regularLogin = 'regularLogin';

/** The login sessions on the device. They hold credentials. */
export const keptSessions = {
  async read(name: string) {
    const session = await readJson<MeteorSession>(prefix + name);
    return session?.token ? session : undefined;
  },
  /** A session without a login must not take the place of one that can still be resumed. */
  async write(name: string, session: MeteorSession) {
    if (name && session.token) await deviceStorage.setItem(prefix + name, JSON.stringify(session));
  },
  remove: (...names: string[]) => deviceStorage.multiRemove(names.map((name) => prefix + name)),
  async removeAllBut(...names: string[]) {
    const kept = names.map((name) => prefix + name);
    const all = (await deviceStorage.getAllKeys()).filter((key) => key.startsWith(prefix));
    await deviceStorage.multiRemove(all.filter((key) => !kept.includes(key)));
  },
};

/** The login that this page keeps for the next start. In a browser, another page may have put a later one in its place. */
let ownToken: string | null | undefined;
const isLater = (session: Partial<MeteorSession> | null | undefined) =>
  Boolean(session?.token) && session?.token !== ownToken;

export const saveMeteorAccountSession = async (name: string) => {
  const { sessionData } = Meteor;
  if (name === regularLogin && sessionData.token) ownToken = sessionData.token;
  await keptSessions.write(name, sessionData);
};

/** Hands a kept session to the realtime client, which can then resume it; false when there is none. */
export const setSwitchSession = async (name: string) => {
  const session = await keptSessions.read(name);
  if (session) Meteor.setAccountSession(session);
  if (session && name === regularLogin) ownToken = session.token;
  return session !== undefined;
};

/** The login of whoever has signed in since on another page. */
export const findLaterLogin = async () => {
  const kept = await keptSessions.read(regularLogin);
  return isLater(kept) ? kept : undefined;
};

/** Removes this page's login from the device; gives false when a later one is there, which stays. */
export const dropLogin = () =>
  deviceStorage.removeItemIf(prefix + regularLogin, (text) => {
    try {
      return !isLater(JSON.parse(text ?? 'null'));
    } catch {
      return true;
    }
  });
