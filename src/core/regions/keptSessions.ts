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

export const saveMeteorAccountSession = (name: string) => keptSessions.write(name, Meteor.sessionData);

/** Hands a kept session to the realtime client, which can then resume it; false when there is none. */
export const setSwitchSession = async (name: string) => {
  const session = await keptSessions.read(name);
  if (session) Meteor.setAccountSession(session);
  return session !== undefined;
};
