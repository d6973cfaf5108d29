import { useEffect } from 'react';
import { Linking } from 'react-native';
import { deviceStorage } from '../storage';

let tellLink = (_address: string) => {};

/** Those of this run. */
const given = new Set<string>();

/** Those that came to the running program, since the application's window was last taken away. */
const heard = new Set<string>();

const noteKey = 'LINKS-OPENED';

/** To be called before a restart: the phone gives the next run the starting link of this one again. */
export const noteLinks = async () => {
  if (given.size > 0) await deviceStorage.setItem(noteKey, [...given].join('\n'));
};

/** What a restart has noted counts once: the user may follow the same link again. */
const takeNote = async () => {
  const note = await deviceStorage.getItem(noteKey);
  if (note !== null) await deviceStorage.removeItem(noteKey);
  return note?.split('\n') ?? [];
};

/** Gives the link with which the phone has opened the application, if any. */
const readStartingLink = async () => {
  const [note, address] = await Promise.all([takeNote(), Linking.getInitialURL().catch(() => null)]);
  if (!address) return;
  given.add(address);
  if (!note.includes(address) && !heard.has(address)) tellLink(address);
};

/** Gives the link that the application was opened with, if any, and every later one. */
export const watchLinks = (onLink: (address: string) => void) => {
  tellLink = onLink;
  void readStartingLink();
  Linking.addEventListener('url', ({ url }) => {
    given.add(url);
    heard.add(url);
    onLink(url);
  });
};

let hadWindow = false;

/** For what draws the application: Android may make a new window while the program goes on, and for another link. */
export const useLinkOfWindow = () =>
  useEffect(() => {
    if (hadWindow) void readStartingLink();
    hadWindow = true;
    return () => heard.clear();
  }, []);
